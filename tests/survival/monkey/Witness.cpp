#include "tests/survival/monkey/Witness.h"

#include "casino/lobby/Lobby.h"
#include "casino/social/gifting/FriendListItems.h"
#include "host/services/desktop/DesktopSocialNetwork.h"
#include "runtime/drawing/PictureSink.h"
#include "runtime/pointer/Pointer.h"
#include "toolkit/buttons/Pressable.h"
#include "toolkit/buttons/PriceGuard.h"

namespace Pelzo::Plays {
namespace {

/// Whether a tap on it buys something. The hourly bonus sells by an offer that it holds.
bool Sells(const Object* met) {
  if (!met || met->FindInParents<PriceGuard>()) return met;
  const auto* control = met->FindInParents<Pressable>();
  const auto* offer = control ? control->Owner().FindInChildren<PriceGuard>() : nullptr;
  return offer && offer->IsActiveAndEnabled();
}

/// The picture's name without the state that it shows, as a button that lights up still says the same.
std::string PictureOn(const Object& object) {
  const auto* picture = object.Find<PictureSink>();
  std::string name = picture && picture->sprite ? picture->sprite->Name() : "";
  for (const std::string_view state : {"_Disabled", "_Down", "_Lit", "_Over"}) {
    if (name.ends_with(state)) name.resize(name.size() - state.size());
  }
  return name;
}

/// What the player takes it for: the picture and the words on a button, and in a list of friends, those of the row.
std::string Read(const Object* met) {
  const auto* control = met ? met->FindInParents<Pressable>() : nullptr;
  if (!control) return "nothing";
  const auto* row = met->FindInParents<Casino::GenericFriendListItem>();
  std::string reading = PictureOn(control->Owner());
  for (const ITextSink* words : (row ? row->Owner() : control->Owner()).FindAllInChildren<ITextSink>()) {
    if (dynamic_cast<const Component&>(*words).IsActiveAndEnabled()) reading += " " + words->Text();
  }
  return reading;
}

/// Holding one of these starts auto-play.
bool IsSpinOrStop(const std::string& reading) { return reading == "Dash_Spin" || reading == "Dash_Stop"; }

}  // namespace

Witness::Witness(Outing& outing) : outing(outing) {
  outing.actor.theatre.FrameEndedEvent += {this, &Witness::FrameEndedHandler};
}

void Witness::FrameEndedHandler() {
  const std::vector<Press> lifted = TakeLifted();
  const auto reject = [&](std::string_view deed, auto isMeant) {
    if (lifted.empty() || std::ranges::any_of(lifted, isMeant)) return;
    Log::Error("A press on \"{}\" has {}. By then, it read \"{}\".", lifted[0].met, deed, lifted[0].now);
  };
  const auto saysTheSame = [](const Press& press) { return press.met == press.now; };
  if (Stakes()) {
    if (!dash->AutoPlayEnabled()) {
      hasHeldSpin = false;
      reject("staked coins", saysTheSame);
    } else if (!hasHeldSpin) {
      Log::Error("Auto-play has staked coins, though no finger has held Spin for it.");
    }
  }
  if (Sends()) reject("asked something of friends", saysTheSame);
  NoteTap();
  if (Buys()) {
    reject("bought something", &Press::metPrice);
    if (isHasty && Pointer::Instance().WasReleasedThisFrame() && !outing.usesTwoFingers)
      Log::Error("The second of two hasty taps has bought something that the first had not met.");
  }
}

std::vector<Witness::Press> Witness::TakeLifted() {
  constexpr double AlmostLongSeconds = 1.5;
  std::vector<Press> before = std::exchange(presses, {});
  for (const PointerState& state : Pointer::Instance().Presses()) {
    const Object* pressed = state.hitAtPress.Get();
    const auto known = std::ranges::find_if(before, [&](const Press& press) {
      return press.state.id == state.id && press.state.pressTime == state.pressTime;
    });
    if (known == before.end()) {
      presses.push_back({state, Read(pressed), Read(pressed), Sells(pressed)});
    } else {
      presses.push_back(*known);
      presses.back().now = Read(pressed);
      before.erase(known);
    }
    hasHeldSpin |= IsSpinOrStop(presses.back().met) && Time().Scaled() - state.pressTime > AlmostLongSeconds;
  }
  return before;
}

void Witness::NoteTap() {
  constexpr double HastySeconds = 0.5;
  Pointer& pointer = Pointer::Instance();
  if (!pointer.WasPressedThisFrame()) return;
  const Tap tap{outing.Seconds(), pointer.Position(), Sells(pointer.HitAt(pointer.Position()))};
  isHasty = lastTap && lastTap->place == tap.place && !lastTap->metPrice && tap.time - lastTap->time <= HastySeconds;
  lastTap = tap;
}

bool Witness::Stakes() {
  if (!dash) dash = App().GetWorld().FindFirst<DashController>();
  const bool spins = dash && dash->State() == DashController::DashState::Spinning;
  const bool hasBegun = !std::exchange(isSpinning, spins) && spins;
  return hasBegun && !dash->Configuration().FreePlay;
}

bool Witness::Buys() {
  constexpr double CardSeconds = 1;
  const Casino::Lobby* lobby = Outing::Lobby();
  if (lobby && lobby->Dialogs.IsUp(DialogType::GiftCardPrompt)) lastCard = outing.Seconds();
  // A purchase outlasts its link, whose loss has a dialog of its own.
  const bool isUnderWay =
      lobby && (lobby->Dialogs.IsUp(DialogType::PurchaseProcessing) || (isBuying && lobby->Link.IsDown()));
  return !std::exchange(isBuying, isUnderWay) && isUnderWay && outing.Seconds() - lastCard > CardSeconds;
}

bool Witness::Sends() {
  const auto& network = dynamic_cast<const DesktopSocialNetwork&>(Instance<ISocialNetwork>());
  const std::size_t asked = network.appRequests.size();
  return std::exchange(sent, asked) < asked;
}

}  // namespace Pelzo::Plays
