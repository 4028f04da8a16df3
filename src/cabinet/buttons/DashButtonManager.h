#pragma once

#include <map>

#include "cabinet/buttons/DashButton.h"
#include "integration/IDashButtonManager.h"

namespace Pelzo {

/// The list of the dash's buttons, and the judge of which layer may drive each. It works while the dash is switched
/// off, so a game keeps what it holds through a full screen.
class DashButtonManager : public Component, public IDashButtonManager {
 public:
  static void Describe(Description<DashButtonManager>& d);

  /// With the name of a button that has gone back to the cabinet.
  Event<const std::string&> DefaultBehaviorRestored;
  /// With the name of a button that another layer has taken.
  Event<const std::string&> DefaultBehaviorRemoved;

  void AddButton(DashButton& button) override;
  void RemoveButton(LayerId layer, DashButton& button) override;

  std::vector<DashButton*> GetButtons(const DashButtonId& id) const override;
  /// Those of them that are of a class.
  template <class Kind>
  std::vector<Kind*> GetButtonsAs(const DashButtonId& id) const {
    std::vector<Kind*> found;
    for (DashButton* button : GetButtons(id)) {
      if (auto* ofKind = dynamic_cast<Kind*>(button)) found.push_back(ofKind);
    }
    return found;
  }
  bool ButtonIsAvailable(LayerId layer, const DashButtonId& id) const override;

  void SetButtonEnabled(LayerId layer, const DashButtonId& id, bool enable) override;
  void GuardButton(LayerId layer, const DashButtonId& id, bool on) override;
  void ControlButton(LayerId layer, const DashButtonId& id, bool enable) override;
  void ReleaseButton(LayerId layer, const DashButtonId& id) override;
  /// Gives every button back to the cabinet, in its own skin and with no press on it.
  void ReleaseAll();

  void RegisterButtonClick(const DashButtonId& id, const Callback<>& action) override;
  void UnregisterButtonClick(const DashButtonId& id, const Callback<>& action) override;

 private:
  struct ReferenceInfo {
    LayerId holder = CabinetLayerCategory;
    int refCount = 0;
  };

  ReferenceInfo HoldOf(const std::string& name) const;
  /// Before it changes hands, as neither a click nor a hold that has begun was meant for the next holder.
  void EndPress(const std::string& name) const;
  void Restore(const std::string& name);
  void Trace(std::string_view what, const std::string& name) const;
  void TraceCount(std::string_view what, const std::string& name) const;

  std::vector<Ref<DashButton>> dashButtons;
  /// Logs all that is done to a button.
  bool debugMode = false;

  std::map<std::string, ReferenceInfo> controllingHandles;
};

}  // namespace Pelzo
