#include "casino/vip/ToolTips.h"

#include <algorithm>

#include "host/errors/ErrorLogger.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino::Vip {

PELZO_REGISTER(ToolTip);
PELZO_REGISTER(ToolTips);

void ToolTips::Describe(Description<ToolTips>& d) {
  d.Field("Buttons", &ToolTips::Buttons)
      .Field("Tips", &ToolTips::Tips)
      .Field("TimeToHideTip", &ToolTips::TimeToHideTip);
}

void ToolTips::HideTips(const ReversableAnimatedComponent* except) {
  for (const auto& tip : Tips) {
    if (tip != except && tip->ShownOrShowing()) tip->Hide();
  }
}

void ToolTips::WakeStep() {
  if (Buttons.size() != Tips.size()) return ErrorLogger::Log("There must be a tip for each button!");
  for (std::size_t i = 0; i < Buttons.size(); ++i) {
    Buttons[i]->DownEvent += {this, [this, i] { DownHandler(*Tips[i]); }};
    Buttons[i]->ClickEvent += {this, [this, i] { ClickHandler(*Tips[i]); }};
  }
}

void ToolTips::FrameStep() {
  if (closingTap.HasCome() && !IsPointerOnButton()) HideTips();
}

void ToolTips::DisableStep() {
  for (const auto& tip : Tips) {
    if (tip) tip->Owner().SetActive(false);
  }
}

void ToolTips::DownHandler(ReversableAnimatedComponent& tip) {
  hideTipRoutine.Stop();
  HideTips(&tip);
  if (tip.ShownOrShowing()) return tip.Hide();
  tip.Show();
}

void ToolTips::ClickHandler(const ReversableAnimatedComponent& tip) {
  closingTap.Spare();
  if (tip.ShownOrShowing()) hideTipRoutine = After(static_cast<float>(TimeToHideTip), {this, [this] { HideTips(); }});
}

bool ToolTips::IsPointerOnButton() const {
  const Object* hit = Pointer::Instance().HitAt(Pointer::Instance().Position());
  const ToolTip* button = hit ? hit->FindInParents<ToolTip>() : nullptr;
  return button && std::ranges::any_of(Buttons, [&](const Ref<ToolTip>& own) { return own == button; });
}

}  // namespace Pelzo::Casino::Vip
