#pragma once

#include "devtools/workbench/PagedMenu.h"
#include "host/network/messages/INetworkData.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// The developer's overlay: frame rate, memory, download speed, the build's identity and the lobby's locks. Its menu
/// leads from each command to the server's pages about the latest messages of that command.
class DebugInfo : public PagedMenu {
 public:
  static constexpr std::size_t MaxIdCount = 5;
  static void Describe(Description<DebugInfo>& d);

  /// Why a button may be grey. Empty while there is no lobby.
  static std::string HeldLocks();

  Event<> DebugSkipDailyBonusEvent;

  void UpdateData(const INetworkData& message);
  void SetServerBuildNumber(const std::string& number) { ServerBuildTxt.Set(number); }
  /// Measures one download.
  Routine GetNetworkSpeed(std::string address);

 protected:
  void WakeStep() override;
  void FrameStep() override;

 private:
  struct CommandIds {
    std::string command;
    /// The newest first.
    std::vector<std::string> ids;
  };

  void ShowIdentity();
  void ReadFrameRate();
  void ReadMemory();
  void ShowSkipButton(bool show) const;

  void Remember(const std::string& command, const std::string& id);
  void OpenMenu();
  void ShowIds(std::size_t command);
  void OpenDebugPage(const std::string& id);

  Ref<ITextSink> MemoryAllocatedTxt, NetworkTxt, FPSTrackerTxt, LocksTxt;
  PatternText EnvironmentTxt, ClientNumberTxt, ClientVersionTxt, AssetMapIdTxt, ServerBuildTxt;
  Ref<DebugButton> debugButton;
  Ref<DebugButton> SkipDailyBonusButton;
  int frameThreshold = 30;

  int frameCounter = 0;
  double frameTime = 0;
  int framesToMemoryReading = 0;
  std::vector<CommandIds> debugData;
};

}  // namespace Pelzo::Casino
