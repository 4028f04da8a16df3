#include "host/errors/ErrorNotice.h"

#include "host/errors/Backtrace.h"
#include "host/network/messages/NetworkData.h"
#include "host/settings/AppSettings.h"
#include "runtime/device/Device.h"

namespace Pelzo {
namespace {

using Nodes = std::vector<INetworkData>;

struct Failure {
  std::string_view message;
  std::vector<StackFrame> frames;
};

/// A failure that a network client caught and logged itself, as "Ex kind: message at frames", brings its own stack.
Failure ReadFailure(const LogMessage& report) {
  const std::string_view text = report.text;
  const std::size_t frames = text.find("at ");
  if (!text.starts_with("Ex ") || frames == text.npos) return {text, ParseBacktrace(report.stack)};
  const std::string_view lead = text.substr(0, frames);
  const std::size_t colon = lead.rfind(": ");
  return {colon == lead.npos ? lead : lead.substr(colon + 2), ParseBacktrace(text.substr(frames))};
}

INetworkData Error(LogLevel level, const Failure& failure) {
  constexpr std::array LevelNames{"Log", "Warning", "Error", "Assert", "Exception"};
  Nodes frames;
  for (const StackFrame& frame : failure.frames) {
    frames.push_back(
        ObjectData({}, {StringData("file", frame.file), frame.line ? IntData("line", *frame.line) : nullptr,
                        StringData("function", frame.function)}));
  }
  return ObjectData({}, {StringData("type", LevelNames.at(static_cast<std::size_t>(level))),
                         StringData("message", failure.message), ObjectArrayData("backtrace", std::move(frames))});
}

INetworkData UnlessEmpty(std::string_view name, const std::string& text) {
  return text.empty() ? nullptr : StringData(name, text);
}

INetworkData Context(const std::vector<StackFrame>& frames, const SessionReport& session) {
  const auto own = std::ranges::find_if(frames, &StackFrame::isOwn);
  const StackFrame origin = own == frames.end() ? StackFrame() : *own;
  const bool hasVersion = session.player && session.contentVersion;
  return ObjectData("context", {
                                   StringData("environment", "production"),
                                   StringData("os", Device::OperatingSystem()),
                                   StringData("hostname", AppSettings::Instance().ServerUrl()),
                                   UnlessEmpty("component", origin.file),
                                   UnlessEmpty("action", origin.function),
                                   hasVersion ? StringData("version", session.contentVersion) : nullptr,
                               });
}

INetworkData Inventory(const SessionReport& session) {
  return ObjectData("inventory",
                    {session.coinStore ? ObjectData("coinStore", *session.coinStore) : nullptr,
                     session.periodicBonus ? ObjectData("periodicBonus", *session.periodicBonus) : nullptr});
}

Nodes PlayerFacts(const SessionReport& session) {
  if (!session.player) return {};
  const SessionReport::Player& player = *session.player;
  return {
      StringData("accountId", player.accountId),
      StringData("coins", player.coins),
      BoolData("facebookConnected", player.facebookConnected),
      Inventory(session),
      BoolData("firstSession", player.firstSession),
      IntData("level", player.level),
      FloatData("levelProgress", player.levelProgress),
      StringData("name", player.name),
      StringData("vipLevelData", player.vipTier),
  };
}

Nodes ApplicationFacts(const SessionReport& session) {
  return {
      StringData("version", AppSettings::Instance().AssetMapId()),
      StringData("currentGameId", session.currentGameId),
      StringData("currentScene", session.currentScene),
      BoolData("gameBonusResultsQueued", session.gameBonusResultsQueued),
      session.player ? nullptr : Inventory(session),
      BoolData("idle", session.idle),
  };
}

Nodes DeviceFacts() {
  return {
      FloatData("batteryLevel", Device::BatteryLevel()),
      StringData("deviceModel", Device::Model()),
      StringData("deviceName", Device::Name()),
      StringData("deviceType", Device::Type()),
      IntData("graphicsMemorySize", Device::GraphicsMemoryMegabytes()),
      StringData("operatingSystem", Device::OperatingSystem()),
      StringData("operatingSystemFamily", Device::OperatingSystemFamily()),
      BoolData("supportsAudio", Device::SupportsAudio()),
      BoolData("supportsVibration", Device::SupportsVibration()),
      IntData("systemMemorySize", Device::SystemMemoryMegabytes()),
  };
}

Nodes HistoryFacts(const NoticeHistory& history) {
  return {
      IntData("previousAirbrakesCount", static_cast<int>(history.previousAirbrakeUrls.size())),
      StringArrayData("previousAirbrakes", history.previousAirbrakeUrls),
      StringArrayData("preloadedAssets", history.preloadedAssets),
  };
}

}  // namespace

INetworkData ErrorNotice(const LogMessage& report, const SessionReport& session, const NoticeHistory& history) {
  const Failure failure = ReadFailure(report);
  Nodes facts;
  for (const Nodes& group : {PlayerFacts(session), ApplicationFacts(session), DeviceFacts(), HistoryFacts(history)}) {
    facts.insert(facts.end(), group.begin(), group.end());
  }
  return ObjectData({}, {ObjectArrayData("errors", {Error(report.level, failure)}), Context(failure.frames, session),
                         ObjectData("session", std::move(facts))});
}

}  // namespace Pelzo
