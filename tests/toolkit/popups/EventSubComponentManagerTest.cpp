#include "toolkit/popups/EventSubComponentManager.h"

#include "runtime/content/Bundles.h"
#include "tests/toolkit/popups/PopupStage.h"
#include "toolkit/popups/PopupCTAComponent.h"

namespace Pelzo {
namespace {

using Casino::IEventData;

class OfferPopups : public EventSubComponentManager<PopupCTAComponent> {
 public:
  OfferPopups() : EventSubComponentManager("offer") {}

  using EventSubComponentManager::currentPopup;

  bool keepsPopup = false;

 private:
  void SetupCurrentPopup(const IEventData&) override { currentPopup->CTAClickEvent += {this, &OfferPopups::Hide}; }
  void SubComponentHiddenHandler() override {
    if (keepsPopup) {
      SubComponentHidden();
    } else {
      EventSubComponentManager::SubComponentHiddenHandler();
    }
  }
};

void Hand(IEventComponent& view, std::string_view assetId) {
  IEventData event({});
  event.Asset = AssetId(assetId);
  view.SetData(event);
}

class EventSubComponentManagerTest : public PopupStage {
 protected:
  EventSubComponentManagerTest() {
    Author("Offer: { template: Popup_CTA }", "spring");
    Author("Offer: { template: Popup_Countdown }", "autumn");
    NoteStates(host);
  }

  OfferPopups& host = Spawn<OfferPopups>(&canvas);
};

TEST_F(EventSubComponentManagerTest, MakesAPopupForEachEventAndKeepsTheTemplateBeyondItsBundle) {
  for (const char* round : {"under an active host", "under a host that is off"}) {
    SCOPED_TRACE(round);
    Hand(host, "spring/Offer");
    const Ref<PopupCTAComponent> popup = host.currentPopup;
    ShowFully(host);
    Tap(*popup->CTAButton);
    Advance(Settled);
    EXPECT_EQ(TakeEvents(), "Showing Shown Hiding Hidden ");
    EXPECT_FALSE(popup || host.Owner().IsActive());
    Bundles::Instance().Remove("spring");
  }
}

TEST_F(EventSubComponentManagerTest, ASecondEventReplacesThePopupWithThatOfItsOwnBundle) {
  Hand(host, "spring/Offer");
  const Ref<PopupCTAComponent> replaced = host.currentPopup;
  ShowFully(host);
  Hand(host, "autumn/Offer");
  Step(2);
  ShowFully(host);
  EXPECT_FALSE(replaced);
  EXPECT_TRUE(host.currentPopup->Owner().FindChild("Body/Timer"));
  EXPECT_EQ(TakeEvents(), "Showing Shown Showing Shown ");
}

TEST_F(EventSubComponentManagerTest, AMissingTemplateLetsTheQueueMoveOnAndIsSoughtAgain) {
  Hand(host, "winter/Offer");
  EXPECT_TRUE(TookError("Unable to find offer asset winter/Offer"));
  EXPECT_TRUE(TookError("AssetBundle: winter"));
  host.Show();
  EXPECT_EQ(TakeEvents(), "Hidden ");

  Author("Offer: { template: Popup_CTA }", "winter");
  Hand(host, "winter/Offer");
  EXPECT_TRUE(host.CanBeRendered());
}

TEST_F(EventSubComponentManagerTest, AKeptPopupShowsAgain) {
  host.keepsPopup = true;
  Hand(host, "spring/Offer");
  for (int i = 0; i < 2; ++i) {
    ShowFully(host);
    HideFully(host);
    EXPECT_EQ(TakeEvents(), "Showing Shown Hiding Hidden ");
  }
}

TEST_F(EventSubComponentManagerTest, TheNextEventMayBeShownFromTheEndOfTheLast) {
  host.ComponentHiddenEvent += {this, [this] {
                                  Hand(host, "autumn/Offer");
                                  host.Show();
                                }};
  Hand(host, "spring/Offer");
  ShowFully(host);
  HideFully(host);
  Advance(Settled);
  EXPECT_EQ(TakeEvents(), "Showing Shown Hiding Hidden Showing Shown ");
  EXPECT_EQ(host.Owner().ChildCount(), 1);
}

/// Something that a listener does, once, at one moment of a popup's life.
struct Interference {
  const char* name;
  void (*act)(OfferPopups& host, PopupCTAComponent& popup);
  bool hostSurvives = true;
};

const Interference Interferences[] = {
    {"show the popup", [](OfferPopups&, PopupCTAComponent& popup) { popup.Show(); }},
    {"hide the popup", [](OfferPopups&, PopupCTAComponent& popup) { popup.Hide(); }},
    {"switch the popup off", [](OfferPopups&, PopupCTAComponent& popup) { popup.Owner().SetActive(false); }},
    {"destroy the popup", [](OfferPopups&, PopupCTAComponent& popup) { popup.Owner().Destroy(); }},
    {"show the host", [](OfferPopups& host, PopupCTAComponent&) { host.Show(); }},
    {"hide the host", [](OfferPopups& host, PopupCTAComponent&) { host.Hide(); }},
    {"replace the popup", [](OfferPopups& host, PopupCTAComponent&) { Hand(host, "autumn/Offer"), host.Show(); }},
    {"switch the host off and on",
     [](OfferPopups& host, PopupCTAComponent&) { host.Owner().SetActive(false), host.Owner().SetActive(true); }},
    {"destroy the host", [](OfferPopups& host, PopupCTAComponent&) { host.Owner().Destroy(); }, false},
};

TEST_F(EventSubComponentManagerTest, WhateverAListenerDoesAtAnyMomentTheHostEndsExactlyOnce) {
  using Visual = IVisualComponent;
  const std::array moments{&Visual::ComponentShowingEvent, &Visual::ComponentShownEvent, &Visual::ComponentHidingEvent,
                           &Visual::ComponentHiddenEvent};
  for (const Interference& interference : Interferences) {
    // The popup's four moments, then the host's first three.
    for (int moment = 0; moment < 7; ++moment) {
      SCOPED_TRACE(fmt::format("{} at moment {}", interference.name, moment));
      const Ref<OfferPopups> subject = Spawn<OfferPopups>(&canvas);
      Hand(*subject, "spring/Offer");
      PopupCTAComponent& popup = *subject->currentPopup;
      Visual& source = moment < 4 ? static_cast<Visual&>(popup) : *subject;
      bool acted = false;
      int ends = 0;
      source.*moments[moment % 4] += [&] {
        if (!std::exchange(acted, true)) interference.act(*subject, popup);
      };
      subject->ComponentHiddenEvent += [&] { ++ends; };

      ShowFully(*subject);
      for (int i = 0; i < 2 && subject; ++i) HideFully(*subject);
      EXPECT_TRUE(acted);
      EXPECT_EQ(ends, interference.hostSurvives ? 1 : 0);
      EXPECT_FALSE(subject && (subject->Owner().IsActive() || subject->Owner().ChildCount() > 0));
    }
  }
}

}  // namespace
}  // namespace Pelzo
