#include "tests/engine/slot/reels/ReelStage.h"

#include <fmt/ranges.h>

#include <nlohmann/json.hpp>

#include "tests/support/Messages.h"

namespace Pelzo::Games {
namespace {

constexpr auto StageScene = R"(Camera: {{ components: [Camera] }}
SymbolWindowForwarder: {{ components: [SymbolWindowForwarder: {{ symbolWindowDimensions: [{0}, {0}, {0}, {0}, {0}] }}] }}
PaylinesForwarder: {{ components: [PaylinesForwarder] }}
Window:
  template: {1}
  set: {{ Sounds.symbolWindowForwarder: SymbolWindowForwarder, {2} }}
  children:
    Symbols:
      children:
        $s:
          repeat: [A, B, C, D, E, S]
          template: ReelSymbol
          components:
            - SpriteSequence: {{ sequenceName: Shine, sprites: [Symbol_Coin, Symbol_Gem] }}
            - SpriteSequencePlayer: {{ spriteSequences: [.], frameRate: 2 }}
        A: {{ set: {{ sprite: Symbol_Bell }} }}
        B: {{ set: {{ sprite: Symbol_Cherries }} }}
        C: {{ set: {{ sprite: Symbol_Clover }} }}
        D: {{ set: {{ sprite: Symbol_Gem }} }}
        E: {{ set: {{ sprite: Symbol_Seven }} }}
        S: {{ set: {{ sprite: Symbol_Coin }} }}
{3})";

template <class T>
nlohmann::json Numbered(const std::vector<T>& items) {
  nlohmann::json numbered = nlohmann::json::object();
  for (std::size_t i = 0; i < items.size(); ++i) numbered[std::to_string(i)] = items[i];
  return numbered;
}

}  // namespace

ReelStage::ReelStage() { App().PhaseEvent(Phase::Layout) += {this, &ReelStage::NoteSounds}; }

void ReelStage::Open(const Setup& setup) {
  if (scene) scene->Destroy();
  const int rows = setup.window.ends_with('4') ? 4 : 3;
  Build(fmt::format(StageScene, rows, setup.window, setup.set, setup.objects));
  reels = At<ReelContainer>("Window");

  std::vector<std::string> names;
  for (const char letter : setup.strip) names.emplace_back(1, letter);
  const ReelStrips strips(reels->ReelCount(), names);
  const nlohmann::json info{{"Reels", {{"Strips", Numbered(strips)}}},
                            {"Paylines", {{"Count", setup.paylines.size()}, {"Patterns", Numbered(setup.paylines)}}}};
  At<IDataForwarder>("SymbolWindowForwarder").ForwardData(Received(info.dump()));
  At<IDataForwarder>("PaylinesForwarder").ForwardData(Received(info.dump()));
  reels->Initialize(rows, strips, setup.paylines, std::vector<int>(strips.size()));
  NoteEvents();
  Step(2);
}

void ReelStage::Reply(const std::vector<int>& stops) {
  const nlohmann::json result{{"SpinResult", {{"ReelStops", stops}}}};
  At<IDataForwarder>("SymbolWindowForwarder").ForwardData(Received(result.dump()));
  reels->SetReelStops(stops);
}

void ReelStage::SpinTo(const std::vector<int>& stops) {
  told.clear();
  reels->Spin();
  Reply(stops);
}

void ReelStage::Settle() {
  ASSERT_TRUE(AdvanceUntil([this] { return !reels->IsSpinUnderWay(); }, 20)) << told;
}

void ReelStage::Await(const std::string& entry) {
  ASSERT_TRUE(AdvanceUntil([&] { return told.find(entry) != std::string::npos; })) << entry << " in: " << told;
}

std::string ReelStage::Seen(int reelIndex) const {
  const Reel& reel = *reels->Item(reelIndex);
  std::string seen(reel.ReelHeight(), '.');
  for (const Symbol* symbol : reel.Owner().FindAllInChildren<Symbol>()) {
    for (int row = 0; row < reel.ReelHeight(); ++row) {
      if (distance(symbol->GetTransform().WorldPosition(), reel.RowPosition(row)) < 2)
        seen[row] = symbol->SymbolName()[0];
    }
  }
  return seen;
}

std::string ReelStage::Seen() const {
  std::vector<std::string> columns;
  for (int i = 0; i < reels->ReelCount(); ++i) columns.push_back(Seen(i));
  return fmt::format("{}", fmt::join(columns, " "));
}

void ReelStage::Listen(const std::vector<std::string>& sounds) {
  for (const std::string& sound : sounds) listenedFor.push_back(LoadAsset<SoundClip>(sound));
}

void ReelStage::NoteEvents() {
  told.clear();
  const auto note = [this](const std::string& entry) { told += (told.empty() ? "" : " ") + entry; };
  reels->FirstReelStarted += {this, [=] { note("first"); }};
  reels->ReelStarted += {this, [=](int i) { note(fmt::format("start{}", i)); }};
  reels->AllReelsStarted += {this, [=] { note("all"); }};
  reels->Slammed += {this, [=](int i) { note(fmt::format("slam{}", i)); }};
  reels->ReelBounced += {this, [=](int i) { note(fmt::format("bounce{}", i)); }};
  reels->ReelStopped += {this, [=](int i) { note(fmt::format("stop{}", i)); }};
  reels->AllReelsStopped += {this, [=] { note("end"); }};
}

void ReelStage::NoteSounds() {
  std::map<int, int> begun;
  for (int i = 0; i < std::ssize(listenedFor); ++i) {
    for (const AudioPlayback& playback : GameLayerAudio::AllOf(listenedFor[i])) {
      if (playback.Id() > lastPlayback) begun[playback.Id()] = i;
    }
  }
  for (const auto& [playback, sound] : begun) {
    lastPlayback = playback;
    heard.push_back(sound);
  }
}

}  // namespace Pelzo::Games
