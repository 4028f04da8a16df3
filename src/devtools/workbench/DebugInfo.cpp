#include "devtools/workbench/DebugInfo.h"

#include "casino/lobby/CasinoController.h"
#include "host/settings/AppSettings.h"
#include "runtime/Runtime.h"
#include "runtime/base/Text.h"
#include "runtime/device/Device.h"
#include "runtime/device/LinkOpener.h"
#include "runtime/net/HttpClient.h"

namespace Pelzo::Casino {

namespace {

constexpr int FramesBetweenMemoryReadings = 300;

}  // namespace

PELZO_REGISTER(DebugInfo);

void DebugInfo::Describe(Description<DebugInfo>& d) {
  d.Base<PagedMenu>()
      .Field("MemoryAllocatedTxt", &DebugInfo::MemoryAllocatedTxt, Required)
      .Field("NetworkTxt", &DebugInfo::NetworkTxt, Required)
      .Field("FPSTrackerTxt", &DebugInfo::FPSTrackerTxt, Required)
      .Field("LocksTxt", &DebugInfo::LocksTxt)
      .Field("EnvironmentTxt", &DebugInfo::EnvironmentTxt)
      .Field("ClientNumberTxt", &DebugInfo::ClientNumberTxt)
      .Field("ClientVersionTxt", &DebugInfo::ClientVersionTxt)
      .Field("AssetMapIdTxt", &DebugInfo::AssetMapIdTxt)
      .Field("ServerBuildTxt", &DebugInfo::ServerBuildTxt)
      .Field("debugButton", &DebugInfo::debugButton, Required)
      .Field("SkipDailyBonusButton", &DebugInfo::SkipDailyBonusButton)
      .Field("frameThreshold", &DebugInfo::frameThreshold);
}

void DebugInfo::WakeStep() {
  PagedMenu::WakeStep();
  ShowIdentity();
  debugButton->ClickEvent += {this, &DebugInfo::OpenMenu};
  ShowSkipButton(false);
  if (!SkipDailyBonusButton) return;
  SkipDailyBonusButton->ClickEvent += {this, [this] { ShowSkipButton(false), DebugSkipDailyBonusEvent(); }};
}

void DebugInfo::ShowIdentity() {
  const AppSettings& settings = AppSettings::Instance();
  EnvironmentTxt.Set(settings.Environment);
  ClientNumberTxt.Set(settings.ClientBuildNumber);
  ClientVersionTxt.Set(settings.ClientBuildVersion);
  AssetMapIdTxt.Set(settings.AssetMapId());
  SetServerBuildNumber("unknown");
}

void DebugInfo::FrameStep() {
  ReadFrameRate();
  ReadMemory();
  PagedMenu::FrameStep();
}

void DebugInfo::ReadFrameRate() {
  frameTime += Time().UnscaledDelta();
  if (++frameCounter < frameThreshold) return;
  // A sum of sixtieths may come out a hair too long.
  if (frameTime > 0) FPSTrackerTxt->SetText(fmt::format("{} fps", static_cast<int>(frameCounter / frameTime + 0.001)));
  frameTime = frameCounter = 0;
  if (LocksTxt) LocksTxt->SetText("<color=#ff0000>Locks</color> " + HeldLocks());
}

void DebugInfo::ReadMemory() {
  if (--framesToMemoryReading > 0) return;
  framesToMemoryReading = FramesBetweenMemoryReadings;
  MemoryAllocatedTxt->SetText(fmt::format("<color=#ff0000>Mem Allocated</color>\n{}/{}MB",
                                          Device::AllocatedMemory() >> 20, Device::ReservedMemory() >> 20));
}

std::string DebugInfo::HeldLocks() {
  auto* lobby = App().GetWorld().FindFirst<CasinoController>();
  return lobby && lobby->IsInitialized() ? lobby->Parts().Locks.Held() : "";
}

Routine DebugInfo::GetNetworkSpeed(std::string address) {
  const auto startTime = std::chrono::steady_clock::now();
  const auto download = HttpClient::Instance().Start({.url = address});
  co_await download.get();
  const std::chrono::duration<double> elapsed = std::chrono::steady_clock::now() - startTime;
  const auto speed = static_cast<std::int64_t>(download->Received() / 1024 / std::max(elapsed.count(), 0.001));
  NetworkTxt->SetText(fmt::format("<color=#ff0000>Network</color>\n{}KB/s", speed));
}

void DebugInfo::ShowSkipButton(bool show) const {
  if (SkipDailyBonusButton) SkipDailyBonusButton->Owner().SetActive(show);
}

void DebugInfo::UpdateData(const INetworkData& message) {
  const std::string command = message.Command();
  if (command == "TriggerDailyBonus") ShowSkipButton(true);
  if (command == "minigame/play/DailyBonusMinigame") ShowSkipButton(false);
  if (const auto id = message.Try<std::string>("data.debugId"); id && !command.empty()) Remember(command, *id);
}

void DebugInfo::Remember(const std::string& command, const std::string& id) {
  auto entry = std::ranges::find(debugData, command, &CommandIds::command);
  if (entry == debugData.end()) entry = debugData.insert(entry, {command});
  entry->ids.insert(entry->ids.begin(), id);
  if (entry->ids.size() > MaxIdCount) entry->ids.pop_back();
}

void DebugInfo::OpenMenu() {
  if (IsOpen()) return;
  std::vector<Item> items;
  for (const CommandIds& entry : debugData)
    items.push_back({entry.command, {this, [this, i = items.size()] { ShowIds(i); }}});
  CreateMenuPage(std::move(items));
}

void DebugInfo::ShowIds(std::size_t command) {
  std::vector<Item> items;
  for (const std::string& id : debugData[command].ids) items.push_back({id, {this, [this, id] { OpenDebugPage(id); }}});
  CreateMenuPage(std::move(items));
}

void DebugInfo::OpenDebugPage(const std::string& id) {
  const std::string server = ReplaceAll(AppSettings::Instance().ServerUrl(), "wss:", "https:");
  LinkOpener::Instance().Open(ReplaceAll(server, "application/connect", "debug/event/") + LinkOpener::Escape(id));
  StayOpen();
}

}  // namespace Pelzo::Casino
