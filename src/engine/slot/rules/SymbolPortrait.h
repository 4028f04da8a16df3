#pragma once

#include "engine/slot/reels/SymbolNames.h"
#include "engine/slot/reels/symbols/SymbolList.h"

namespace Pelzo::Games {

/// Shows one of the reels' symbols within its rectangle, so that the rules need no pictures of their own.
class SymbolPortrait : public Component, public IChecked {
 public:
  static void Describe(Description<SymbolPortrait>& d);
  void Show(std::string_view name);
  void Check(const Report& report) override { CheckSymbolNames(*this, {symbolName}, report); }

 protected:
  void WakeStep() override { Show(symbolName); }

 private:
  std::string symbolName;
  Ref<SymbolList> symbolList;
};

}  // namespace Pelzo::Games
