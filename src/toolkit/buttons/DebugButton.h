#pragma once

#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo {

class Label;

/// A labelled button of the developer menus, which carries the id of what it stands for.
class DebugButton : public AnalyticButton {
 public:
  static void Describe(Description<DebugButton>& d);

  Ref<Label> buttonLabel;
  std::string Id;

  void SetData(std::string_view label, std::string id);
};

}  // namespace Pelzo
