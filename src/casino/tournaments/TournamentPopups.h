#pragma once

#include <vector>

#include "toolkit/popups/EventSubComponentManager.h"
#include "toolkit/popups/SharePopupCTAComponent.h"
#include "toolkit/text/PatternText.h"

// The popups of a tournament's result, and their host.
namespace Pelzo::Casino {

/// Names the player's place. A template has what it needs of the coins won and the podium's decorations.
class TournamentComplete : public SharePopupCTAComponent {
 public:
  static void Describe(Description<TournamentComplete>& d);
  void SetData(const IEventData& data) override;

 private:
  PatternText rankText, winningsText;
  /// From the first place on. Any other rank leaves them as they are.
  std::vector<Ref<Object>> places;
};

class TournamentPlace : public TournamentComplete {};
class TournamentWon : public TournamentPlace {};

class TournamentPopupController : public EventSubComponentManager<PopupComponent> {
 public:
  TournamentPopupController() : EventSubComponentManager("tournament popup") {}

  /// Makes the rules the next popup to be shown.
  void CreateRulesPopup();

 private:
  Template<PopupComponent> CreateTemplate(const IEventData& event) override;
  void SetupCurrentPopup(const IEventData& event) override;
  void LogError(const IEventData& event) override;
};

}  // namespace Pelzo::Casino
