#include "app/Autopilot.h"

#include "integration/ICasinoLoader.h"
#include "runtime/pointer/Pointer.h"
#include "runtime/window/Window.h"
#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo {
namespace {

constexpr double TimeLimit = 120;
/// Long enough for the scene's first clips and counts to end.
constexpr double Settling = 2.5;

bool IsLoading() { return App().GetWorld().FindFirst<ICasinoLoader>() != nullptr; }

}  // namespace

void Autopilot::WakeStep() {
  Log::MessageEvent() += {this, [this](const LogMessage& message) { errors += message.level >= LogLevel::Error; }};
  Run(Fly());
}

Routine Autopilot::Fly() {
  do {
    co_await RealSeconds(0.5);
    TapIfOffered("GuestLogin");
    TapIfOffered("NoThanks");
  } while (IsLoading() && Time().Real() < TimeLimit);
  if (IsLoading()) Log::Error("The load screen is still up after {} seconds.", TimeLimit);

  co_await Seconds(Settling);
  App().Quit();
  const Bitmap picture = Window::Instance().TakePicture();
  picture.SavePng(pictureFile);
  if (picture.IsBlank()) Log::Error("The picture is blank.");
  finished = true;
}

void Autopilot::TapIfOffered(std::string_view buttonName) {
  for (const AnalyticButton* button : App().GetWorld().Root().FindAllInChildren<AnalyticButton>()) {
    if (button->Owner().Name() != buttonName || !button->IsActiveAndEnabled()) continue;
    Log::Info("The autopilot taps \"{}\" after {:.1f} seconds.", buttonName, Time().Real());
    for (const auto kind : {PointerInput::Kind::Press, PointerInput::Kind::Release}) {
      Pointer::Instance().Queue({.kind = kind, .position = button->GetTransform().WorldPosition(), .id = 0});
    }
  }
}

}  // namespace Pelzo
