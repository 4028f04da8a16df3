#include "tests/survival/monkey/Witness.h"

#include "casino/lobby/Lobby.h"
#include "casino/social/gifting/FriendListItems.h"
#include "host/services/desktop/DesktopSocialNetwork.h"
#include "integration/ICabinetManager.h"
#include "runtime/drawing/PictureSink.h"
#include "runtime/pointer/Pointer.h"
#include "toolkit/buttons/Pressable.h"
#include "toolkit/widgets/TapShield.h"

namespace Pelzo::Plays {
namespace {

/// The picture's name without the state that it shows, as a button that lights up still says the same.
std::string PictureOn(const Object& object) {
  const auto* picture = object.Find<PictureSink>();
  std::string name = picture && picture->sprite ? picture->sprite->Name() : "";
  for (const std::string_view state : {"_Disabled", "_Down", "_Lit", "_Over"}) {
    if (name.ends_with(state)) name.resize(name.size() - state.size());
  }
  return name;
}

/// What the player takes it for: the words on a button, which stay when it lights up, or else its picture. In a list of
/// friends, all of the row tells whom it is about.
std::string Read(const Object* met) {
  const auto* control = met ? met->FindInParents<Pressable>() : nullptr;
  if (!control) return "nothing";
  const auto* row = met->FindInParents<Casino::GenericFriendListItem>();
  std::string reading;
  for (const ITextSink* words : (row ? row->Owner() : control->Owner()).FindAllInChildren<ITextSink>()) {
    if (dynamic_cast<const Component&>(*words).IsActiveAndEnabled()) reading += words->Text() + " ";
  }
  return reading.empty() ? PictureOn(control->Owner()) : reading;
}

bool StartsSpin(const std::string& reading) { return reading == "Dash_Spin" || reading == "Dash_MaxBet"; }

bool StartsAutoPlayIfHeld(const std::string& reading) { return reading == "Dash_Spin" || reading == "Dash_Stop"; }

}  // namespace

Witness::Witness(Outing& outing) : outing(outing) {
  outing.actor.theatre.FrameBeginsEvent += {this, &Witness::FrameBeginsHandler};
  outing.actor.theatre.FrameEndedEvent += {this, &Witness::FrameEndedHandler};
}

// The pointer comes first in a frame, so the fingers meet what is there now.
void Witness::FrameBeginsHandler() {
  lifted.clear();
  for (const PointerInput& input : Pointer::Instance().Queued()) Follow(input);
  if (auto* lobby = Outing::Lobby()) lobby->Spins.SpinStartedEvent.AddOnce({this, &Witness::SpinStartedHandler});
}

void Witness::FrameEndedHandler() {
  constexpr double AlmostLongSeconds = 1.5;
  hasHeldSpin |= std::ranges::any_of(presses, [this](const Press& press) {
    return StartsAutoPlayIfHeld(press.met) && outing.Seconds() - press.time > AlmostLongSeconds;
  });
  if (Sends()) Check("asked something of friends", &Press::ReadsAsBefore);
  if (Buys()) Check("bought something", [](const Press& press) { return press.metPrice && !press.isHasty; });
}

void Witness::SpinStartedHandler() {
  const DashConfiguration dash = Instance<ICabinetManager>().GetCurrentDashConfiguration();
  if (dash.FreePlay) return;
  if (!dash.AutoPlayEnabled) {
    hasHeldSpin = false;
    Check("staked coins", [](const Press& press) { return press.ReadsAsBefore() && StartsSpin(press.met); });
  } else if (!hasHeldSpin) {
    Log::Error("Auto-play has staked coins, though no finger has held Spin for it.");
  }
}

void Witness::Follow(const PointerInput& input) {
  using Kind = PointerInput::Kind;
  if (input.kind == Kind::Press) return Meet(input);
  const auto press = std::ranges::find(presses, input.id, &Press::finger);
  if (press == presses.end() || (input.kind != Kind::Release && input.kind != Kind::Leave)) return;
  press->now = Read(press->thing.Get());
  if (input.kind == Kind::Release) lifted.push_back(*press);
  presses.erase(press);
}

void Witness::Meet(const PointerInput& input) {
  constexpr double HastySeconds = 0.5;
  const Object* thing = Pointer::Instance().HitAt(input.position);
  Press press{.finger = input.id,
              .place = input.position,
              .time = outing.Seconds(),
              .thing = thing,
              .met = Read(thing),
              .metPrice = Outing::Sells(thing)};
  press.isHasty = lastPress && lastPress->place == press.place && !lastPress->metPrice &&
                  press.time - lastPress->time <= HastySeconds;
  // The player sees through the shield that takes their hasty taps, so those have met nothing.
  if (!thing || !thing->Find<TapShield>()) lastPress = press;
  presses.push_back(press);
}

void Witness::Check(std::string_view deed, const std::function<bool(const Press&)>& isMeant) const {
  if (std::ranges::any_of(lifted, isMeant)) return;
  if (lifted.empty()) return Log::Error("Nobody's finger has {}.", deed);
  Log::Error("A press on \"{}\" has {}. By then, it read \"{}\".", lifted[0].met, deed, lifted[0].now);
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
