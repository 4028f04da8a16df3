#pragma once

#include "runtime/core/Component.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo {

/// A badge that tells how many things wait for the player, in a label or a glyph field, or as a plain dot.
class NotificationCount : public Component {
 public:
  static void Describe(Description<NotificationCount>& d);

  int Count() const { return count; }
  /// Neither shows nor hides the badge.
  void SetCount(int newCount);

  /// Shows the badge while its count is above 0.
  void UpdateVisualState() {
    if (count > 0) {
      Show();
    } else {
      Hide();
    }
  }
  void Show();
  void Hide();

 private:
  int count = 0;
  Ref<ITextSink> countText;
};

}  // namespace Pelzo
