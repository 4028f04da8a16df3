/*
 * Runs a play's steps in order, and drives the theatre's frames while a step waits. `Wait` and
 * `Await` both go through `Frame`, so a logged error or a request to quit ends either of them with
 * an exception. The private `Perform` catches what a step throws and adds the step's place to it.
 */
#include "devtools/plays/Actor.h"

#include "devtools/plays/Clues.h"
#include "devtools/plays/Recording.h"
#include "devtools/plays/Sight.h"
#include "devtools/plays/Verb.h"
#include "devtools/plays/titles/Skeptic.h"

namespace Pelzo::Plays {

Actor::Actor(Theatre::Options options, std::filesystem::path pictureFolder)
    : theatre(std::move(options)), pictureFolder(std::move(pictureFolder)) {}

void Actor::Perform(const Play& play) {
  playName = play.name;
  const Skeptic skeptic(theatre);
  std::optional<Recording> recording;
  if (theatre.IsAudible()) recording.emplace(theatre, pictureFolder / (playName + ".wav"));
  for (const Step& step : play.steps) Perform(step);
  theatre.Close();
  log.CheckAtEnd();
}

void Actor::Frame() {
  theatre.RunFrame();
  log.Check();
  if (App().IsQuitting()) throw PlayError("The program was asked to quit.");
}

void Actor::Wait(double seconds) {
  // A wait of 0 seconds runs no frame at all.
  const double end = theatre.Seconds() + seconds - Clock::Tolerance;
  while (theatre.Seconds() < end) Frame();
}

void Actor::Await(const std::function<Obstacle()>& look) {
  const double end = theatre.Seconds() + patience;
  // Looks before it checks the time, so a goal that is already met costs no frame, and one that is
  // met just at the end still counts.
  while (const Obstacle obstacle = look()) {
    if (theatre.Seconds() >= end) throw PlayError("Gave up after {} seconds. {}{}", patience, *obstacle, Clues(*this));
    for (auto& [path, hand] : nuisances) hand.TapIfReady(path);
    Frame();
  }
}

void Actor::TakePicture(const std::string& name) {
  const Bitmap picture = theatre.TakePicture();
  // Kept before the checks, so that a picture that fails them can be looked at.
  Keep(picture, name);
  if (picture.IsBlank()) throw PlayError("The picture is blank.");
  if (const Obstacle raw = Sight().RawPlaceholder()) throw PlayError("{}", *raw);
}

void Actor::Perform(const Step& step) try {
  // What a step waits for may follow from an answer.
  patience = step.patience + theatre.server.script.lateness;
  step.verb->perform(*this, step.arguments);
  log.Check();
} catch (const std::exception& failure) {
  // Does not go through this class's own `TakePicture`, whose checks would throw on a blank
  // screen.
  if (!pictureFolder.empty()) Guarded([&] { Keep(theatre.TakePicture(), "failure"); });
  throw PlayError("{}\n{}", step.place, failure.what());
}

void Actor::Keep(const Bitmap& picture, const std::string& name) const {
  if (pictureFolder.empty()) return;
  std::filesystem::create_directories(pictureFolder);
  picture.SavePng(pictureFolder / fmt::format("{}-{}.png", playName, name));
}

}  // namespace Pelzo::Plays
