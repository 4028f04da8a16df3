#include "engine/flow/contract/GameLoadUtility.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/meters/MeterBase.h"

namespace Pelzo::Games {

/// How one level is shown: by what is "starting" when it is the first that was won, and else by what is "ending".
struct ProgressiveEntry {
  static void Describe(Description<ProgressiveEntry>& d) {
    d.Field("progressiveName", &ProgressiveEntry::progressiveName)
        .Field("startingProgressiveObjects", &ProgressiveEntry::startingProgressiveObjects)
        .Field("startingProgressiveMeters", &ProgressiveEntry::startingProgressiveMeters)
        .Field("endingProgressiveObjects", &ProgressiveEntry::endingProgressiveObjects)
        .Field("endingProgressiveMeter", &ProgressiveEntry::endingProgressiveMeter);
  }

  void Show(std::int64_t amount, bool initial) const {
    SetActive(initial ? startingProgressiveObjects : endingProgressiveObjects, true);
    for (const auto& meter : initial ? startingProgressiveMeters : std::vector{endingProgressiveMeter}) {
      if (meter) meter->SetValue(amount);
    }
  }

  void Hide() const {
    SetActive(startingProgressiveObjects, false);
    SetActive(endingProgressiveObjects, false);
  }

  std::string progressiveName;
  std::vector<Ref<Object>> startingProgressiveObjects;
  std::vector<Ref<MeterBase>> startingProgressiveMeters;
  std::vector<Ref<Object>> endingProgressiveObjects;
  Ref<MeterBase> endingProgressiveMeter;
};

/// Fills in the jackpots that the last free game has won, on a board that a flow shows later.
class BonusPointsProgressivesController : public Component {
 public:
  static void Describe(Description<BonusPointsProgressivesController>& d) {
    using Self = BonusPointsProgressivesController;
    d.Field("winsForwarder", &Self::winsForwarder, Required)
        .Field("singleProgressiveObject", &Self::singleProgressiveObject)
        .Field("multipleProgressiveObject", &Self::multipleProgressiveObject)
        .Field("progressiveEntries", &Self::progressiveEntries);
  }

 private:
  void EnableStep() override {
    whileEnabled.Add(winsForwarder->ForwardWins, {this, &BonusPointsProgressivesController::ProcessCurrentWin});
    HideAll();
  }
  void DisableStep() override { HideAll(); }

  void HideAll() const {
    SetActive({singleProgressiveObject, multipleProgressiveObject}, false);
    for (const auto& entry : progressiveEntries) entry.Hide();
  }

  void ProcessCurrentWin(const WinList& allWins) const {
    WinList wins = allWins;
    std::erase_if(wins, [](const IWinData& win) { return win.ProgressiveLevelName.empty(); });
    if (wins.empty() || !GameLoadUtility::GameLoaded()) return;
    std::ranges::stable_sort(wins, std::greater(), &IWinData::ProgressiveLevelName);

    for (const IWinData& win : wins) {
      const auto entry =
          std::ranges::find(progressiveEntries, win.ProgressiveLevelName, &ProgressiveEntry::progressiveName);
      if (entry != progressiveEntries.end()) entry->Show(win.AwardValue, &win == &wins.front());
    }
    SetActive(singleProgressiveObject, wins.size() == 1);
    SetActive(multipleProgressiveObject, wins.size() > 1);
  }

  Ref<WinsForwarder> winsForwarder;
  Ref<Object> singleProgressiveObject;
  Ref<Object> multipleProgressiveObject;
  std::vector<ProgressiveEntry> progressiveEntries;
};

PELZO_REGISTER(BonusPointsProgressivesController);

}  // namespace Pelzo::Games
