#pragma once

#include "runtime/Runtime.h"

namespace Pelzo::Games {

class SymbolPicture;

/// One symbol on the reels. Instances are pooled, so none keeps a clip playing into its next use.
class Symbol : public Component {
 public:
  static void Describe(Description<Symbol>& d) { d.Field("symbolName", &Symbol::symbolName); }

  /// What the strips call it. Where content is silent, it is the name of its object.
  const std::string& SymbolName() const { return symbolName.empty() ? Owner().Name() : symbolName; }
  /// A new instance, whose object is named after the symbol.
  Symbol& Clone(Object* parent) const;

  // These reach every `SymbolPicture` on it or below it.
  void PrepareBlur();
  void SetBlur(float amount);

  /// Ends its clips at their last poses, so that its next use doesn't find it halfway through one.
  void ComeToRest();

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  std::string symbolName;

  std::vector<Ref<SymbolPicture>> pictures;
};

}  // namespace Pelzo::Games
