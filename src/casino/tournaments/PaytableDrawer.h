#pragma once

#include "casino/tournaments/Standings.h"
#include "toolkit/buttons/ExtraSkinButton.h"
#include "toolkit/buttons/ImageButton.h"
#include "toolkit/controls/RecyclingList.h"
#include "toolkit/panels/SelfClosing.h"
#include "toolkit/text/PatternText.h"
#include "toolkit/widgets/ProfileImage.h"

// The table of a tournament's prizes, and the button that opens it.
namespace Pelzo::Casino {

enum class PaytableButtonSkin { Open, Close };

class PaytableButton : public ExtraSkinButton<ImageButton, PaytableButtonSkin> {
 public:
  static void Describe(Description<PaytableButton>& d);
  PaytableButton() {
    buttonSkins = {{PaytableButtonSkin::Open, &DefaultSkin}, {PaytableButtonSkin::Close, &CloseSkin}};
  }

 private:
  ButtonSkin CloseSkin;
};

struct PaytableItem {
  /// One rank or a range, as the server words it.
  std::string Rank;
  std::int64_t Payout = 0;
};

/// A place on the podium: who holds it, and what it pays.
class PaytableLeaderboardEntry : public Component {
 public:
  static void Describe(Description<PaytableLeaderboardEntry>& d);

  /// Null for a place that nobody holds.
  void SetPlayerData(const TournamentEntry* entry);
  /// Null for one without a prize.
  void SetPayoutData(const PaytableItem* item);

 private:
  /// With "$Name" and "$Score".
  PatternText headerText;
  PatternText prizeText;
  Ref<ProfileImage> profileImage;
};

/// Its rows may have the labels "Rank" and "Payout" as children.
class PaytableScrollList : public RecyclingList {
 public:
  static void Describe(Description<PaytableScrollList>& d);

  /// As many items as before leave it where it is scrolled to.
  void SetItems(std::vector<PaytableItem> items);

 private:
  Template<UiRect> TemplateOfRow(int) const override { return PaytableListItem; }
  void FillRow(Object& view, int index) override;

  Template<UiRect> PaytableListItem;
  std::vector<PaytableItem> Data;
};

/// A release anywhere outside closes it.
class PaytableDrawer : public SelfClosing<AnimatedComponent> {
 public:
  static void Describe(Description<PaytableDrawer>& d);

  /// It has begun to hide by then.
  Event<> InfoClickEvent;

  void SetLeaderData(Standings::Entries leaders);
  void SetPaytableData(const INetworkData& payoutBuckets);

 protected:
  void EnableStep() override;
  bool IsPointerInside() const override;

 private:
  void InfoClickHandler();

  /// From the first place on.
  std::vector<Ref<PaytableLeaderboardEntry>> places;
  Ref<Pressable> infoButton;
  Ref<PaytableScrollList> scrollList;
};

}  // namespace Pelzo::Casino
