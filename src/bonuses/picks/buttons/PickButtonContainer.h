#pragma once

#include "bonuses/picks/buttons/PickButton.h"

namespace Pelzo::Games {

/// The items of one pick bonus.
class PickButtonContainer : public Component {
 public:
  static void Describe(Description<PickButtonContainer>& d);

  const std::vector<Ref<PickButton>>& PickButtons() const { return pickButtons; }
  std::vector<int> PickIndices() const;
  bool AnyEnabled() const;

  /// Hears the pick index of whichever item is picked, until the group ends.
  void OnButtonPicked(Subscriptions& group, const Callback<int>& handler);
  void Enable(bool enable);
  /// An index that no item has is passed over.
  void SetPicked(int pickIndex, bool picked);
  void ClearPicked();

 private:
  std::vector<Ref<PickButton>> pickButtons;
};

}  // namespace Pelzo::Games
