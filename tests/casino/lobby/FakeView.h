#pragma once

#include "casino/lobby/LobbyView.h"
#include "tests/casino/LobbyStage.h"
#include "toolkit/popups/IEventComponent.h"

namespace Pelzo::Casino {

/// A popup that plays every role, and notes what it is told.
struct FakeView : AnimatedComponent,
                  IEventComponent,
                  IGiftingPopup,
                  ISettingsPopup,
                  IAccountManagement,
                  IDealPopup,
                  IPromotionHost {
  Texts told;
  bool dealAvailable = true;

  void SetData(const IEventData& event) override { told.emplace_back(event.Type()); }
  void SetTabState(GiftingTab tab) override { told.push_back(fmt::format("tab {}", static_cast<int>(tab))); }
  void SetTabState(SettingsTab tab) override { told.push_back(fmt::format("tab {}", static_cast<int>(tab))); }
  void SetScreen(AccountScreen screen) override { told.push_back(fmt::format("screen {}", static_cast<int>(screen))); }
  bool DealAvailable() const override { return dealAvailable; }
  std::string Id() const override { return "deal"; }
  void SetVipLevel(VIPTier::Tiers tier) override { told.emplace_back(VIPTier::GetTierString(tier)); }
  void CreateInfoPopup() override { told.push_back("info"); }
};

inline const bool fakeViewIsRegistered = ClassInfo::Register(ClassOf<FakeView>());

/// The lobby with a `FakeView` in the place of every popup.
class LobbyWithFakes : public LobbyStage {
 protected:
  LobbyWithFakes() {
    Author("Fake: { components: [OpacityGroup, Animator: { machine: PanelFade }, FakeView: { ComponentAnimator: . }] }",
           "fakes");
    for (int i = 0; i <= static_cast<int>(LobbyView::WelcomeOffers); ++i) {
      fakes.push_back(&lobby.Views.Create<FakeView>(static_cast<LobbyView>(i), "fakes/Fake"));
    }
  }

  FakeView& View(LobbyView name) const { return *fakes.at(static_cast<std::size_t>(name)); }
  /// The one that is shown or showing.
  std::optional<LobbyView> Up() const {
    const auto isUp = [](const FakeView* view) { return view->ShownOrShowing(); };
    EXPECT_LE(std::ranges::count_if(fakes, isUp), 1);
    const auto found = std::ranges::find_if(fakes, isUp);
    return found == fakes.end() ? std::nullopt : std::optional(static_cast<LobbyView>(found - fakes.begin()));
  }
  /// Closes popups until none follows, and tells which they were.
  std::vector<LobbyView> CloseAll() {
    std::vector<LobbyView> closed;
    for (Settle(); Up(); Settle()) View(closed.emplace_back(*Up())).Hide();
    return closed;
  }
  bool Allows(Control control) const { return lobby.Locks.Allows(control); }
  bool IsDimmed() const { return host.popupBackground->ShownOrShowing(); }
  /// Whether the player is in the lobby, and nothing keeps them from playing on.
  bool IsFreeInLobby() const {
    return state.CurrentScene == Scene::Lobby && state.Idle && Allows(Control::TopHud) && Allows(Control::Carousel) &&
           Allows(Control::HourlyBonus) && !Allows(Control::Home) && !IsDimmed() &&
           !host.loadingSpinnerController->IsUp();
  }

  const ApplicationState& state = ApplicationState::Instance();

 private:
  std::vector<FakeView*> fakes;
};

}  // namespace Pelzo::Casino
