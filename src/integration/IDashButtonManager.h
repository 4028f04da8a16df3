#pragma once

#include <boost/describe/enum_to_string.hpp>
#include <optional>
#include <string>
#include <vector>

#include "integration/CabinetTypes.h"
#include "runtime/base/Callback.h"

namespace Pelzo {

class DashButton;

/// Picks buttons of the dash: all of a type, or all of a name.
struct DashButtonId {
  DashButtonId(DashButtonType type) : type(type), name(boost::describe::enum_to_string(type, "")) {}
  DashButtonId(std::string name) : name(std::move(name)) {}
  DashButtonId(const char* name) : name(name) {}

  std::optional<DashButtonType> type;
  std::string name;
};

/// The dash's buttons, and who may drive each. The cabinet has them all until another layer takes one. That layer then
/// keeps it until it has released it as often as it took it. What a layer may not do is ignored.
class IDashButtonManager {
 public:
  virtual ~IDashButtonManager() = default;

  /// A name is entered only once.
  virtual void AddButton(DashButton& button) = 0;
  /// Releases the button, and removes it unless somebody still holds it.
  virtual void RemoveButton(LayerId layer, DashButton& button) = 0;

  virtual std::vector<DashButton*> GetButtons(const DashButtonId& id) const = 0;
  bool HasButton(const DashButtonId& id) const { return !GetButtons(id).empty(); }
  /// False only while another layer than this one and the cabinet's holds it.
  virtual bool ButtonIsAvailable(LayerId layer, const DashButtonId& id) const = 0;

  virtual void SetButtonEnabled(LayerId layer, const DashButtonId& id, bool enable) = 0;
  void EnableButtons(LayerId layer, const std::vector<DashButtonId>& ids) {
    for (const DashButtonId& id : ids) SetButtonEnabled(layer, id, true);
  }
  void DisableButtons(LayerId layer, const std::vector<DashButtonId>& ids) {
    for (const DashButtonId& id : ids) SetButtonEnabled(layer, id, false);
  }

  /// While this is on, the button takes no hurried press, as its press decides for good. It ends with the layer's hold.
  virtual void GuardButton(LayerId layer, const DashButtonId& id, bool on) = 0;

  /// Takes the button, then enables or disables it.
  virtual void ControlButton(LayerId layer, const DashButtonId& id, bool enable) = 0;
  /// It stays enabled or disabled until the dash next changes its state.
  virtual void ReleaseButton(LayerId layer, const DashButtonId& id) = 0;

  /// Anyone may listen, whoever holds the button.
  virtual void RegisterButtonClick(const DashButtonId& id, const Callback<>& action) = 0;
  virtual void UnregisterButtonClick(const DashButtonId& id, const Callback<>& action) = 0;
};

}  // namespace Pelzo
