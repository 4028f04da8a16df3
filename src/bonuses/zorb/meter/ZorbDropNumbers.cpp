/*
 * Shows a ring's winning value on a label of its own and moves that with a clip. Pulse and drop
 * share Play, which ends what the ring was still showing, starts the clip, and books the clean-up
 * for when the clip is over. Labels and handles are kept per ring, so the rings can overlap in
 * time without disturbing one another.
 */
#include "bonuses/zorb/meter/ZorbDropNumbers.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbDropNumbers);

void ZorbDropNumbers::DropNumber::Describe(Description<DropNumber>& d) {
  d.Field("value", &DropNumber::value, Required)
      .Field("pulse", &DropNumber::pulse)
      .Field("dropBuild3", &DropNumber::dropBuild3)
      .Field("dropBuild4", &DropNumber::dropBuild4)
      .Field("dropAdd3", &DropNumber::dropAdd3)
      .Field("dropAdd4", &DropNumber::dropAdd4);
}

void ZorbDropNumbers::Describe(Description<ZorbDropNumbers>& d) {
  d.Field("wheel", &ZorbDropNumbers::wheel, Required)
      .Field("zorbParametersForwarder", &ZorbDropNumbers::zorbParametersForwarder, Required)
      .Field("numbers", &ZorbDropNumbers::numbers, Required);
}

// Fails on waking, with the name of the label, since Play hands on the clip player that it finds
// without checking it.
void ZorbDropNumbers::WakeStep() {
  for (const ZorbRing ring : ZorbRings) {
    const Object& label = numbers[ring].value->Owner();
    if (label.Find<ClipPlayer>()) continue;
    throw std::runtime_error(label.Name() + " must have an Animation component to function properly.");
  }
}

float ZorbDropNumbers::PlayDropAnimation(ZorbRing ring, int meterSize) {
  const DropNumber& number = numbers[ring];
  const bool builds = zorbParametersForwarder->Latest().WheelType == WheelType::Build;
  if (meterSize == 3) return Play(ring, builds ? number.dropBuild3 : number.dropAdd3, false);
  return Play(ring, builds ? number.dropBuild4 : number.dropAdd4, false);
}

float ZorbDropNumbers::Play(ZorbRing ring, const AssetRef<Clip>& clip, bool hideSegmentValue) {
  // Also cancels the clean-up booked by the ring's previous clip, which would otherwise hide the
  // label in the middle of this one.
  Deactivate(ring);
  Label& label = *numbers[ring].value;
  label.SetText(zorbParametersForwarder->Latest().Winning(ring).Text());
  label.Owner().SetActive(true);
  // In a pulse the label stands in for the number on the segment; in a drop both are seen.
  wheel->Ring(ring).SetSegmentValueActive(!hideSegmentValue);

  const Playable move = Playable::Adding(label.Owner().Find<ClipPlayer>(), clip);
  move.PoseFirstFrame();
  move.Play();
  showing[ring] = After(move.Duration(), {this, [this, ring] { Deactivate(ring); }});
  return move.Duration();
}

// Brings back the segment's own number too, so a pulse that is cut short does not leave the
// segment blank.
void ZorbDropNumbers::Deactivate(ZorbRing ring) {
  showing[ring].Stop();
  numbers[ring].value->Owner().SetActive(false);
  wheel->Ring(ring).SetSegmentValueActive(true);
}

void ZorbDropNumbers::DeactivateAll() {
  for (const ZorbRing ring : ZorbRings) Deactivate(ring);
}

}  // namespace Pelzo::Games
