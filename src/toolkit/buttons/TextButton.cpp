#include "toolkit/buttons/TextButton.h"

#include "runtime/core/Object.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo {

PELZO_REGISTER(TextButton);

void TextButton::SetText(std::string_view text) {
  if (auto* label = Owner().Find<ITextSink>()) label->SetText(text);
}

void TextButton::PointerEntered(const PointerState&) {
  hoveredState = true;
  if (EnabledState()) AudioOver.Play();
}

void TextButton::PointerPressed(const PointerState&) {
  AudioDown.Play();
  if (!EnabledState()) return;
  DownEvent();
  ClickEvent();
}

}  // namespace Pelzo
