#pragma once

#include "bonuses/respins/RespinController.h"
#include "engine/slot/wins/paylines/PaylineContainer.h"

namespace Pelzo::Games {

/// Shows the lines of a respin on a second set of paylines. Each set raises its own events.
class RespinPaylineContainer : public PaylineContainer {
 public:
  static void Describe(Description<RespinPaylineContainer>& d);

  /// The second set during a respin, and otherwise null.
  PaylineContainer* RespinLines() const;

  bool ShowPayline(int paylineNumber, const std::vector<SymbolLocation>& winIndexes) override;
  bool HidePayline(int paylineNumber) override;
  bool ShowAllPaylines() override;
  bool HideAllPaylines(bool hideAllWinBoxes) override;
  Color GetPaylineColor(int paylineNumber) const override;

 private:
  Ref<PaylineContainer> respinPaylineContainer;
  Ref<RespinController> respinController;
};

}  // namespace Pelzo::Games
