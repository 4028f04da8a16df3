#pragma once

#include "casino/bonus/daily/DailyBonusResult.h"
#include "casino/bonus/daily/DailyBonusWheel.h"
#include "casino/lobby/ViewRoles.h"
#include "toolkit/popups/SubCollectionManager.h"

namespace Pelzo::Casino {

/// The daily bonus: first the wheel, and beside it, once that has landed, what the day's coins are made of.
class DailyBonusController : public SubCollectionManager,
                             public IDataUpdate,
                             public IEventComponent,
                             public IPlayerKeeper {
 public:
  /// The wheel turns, and the server is to say where it stops. Asking twice pays once.
  Event<> DailyBonusCollectRequest;
  Event<> DailyBonusFacebookConnectEvent;
  /// The screens are hiding.
  Event<> OnCollect;

  /// Builds the screens, unless it has them.
  void Init();
  void UpdateData(const INetworkData& message) override;
  /// Nor does the wheel turn on for an answer that the next player will not get.
  void ForgetPlayer() override;
  void HandleServerError(const INetworkData& errorData);
  void SetData(const IEventData&) override {}

  void Show() override { Show(false); }
  void Show(bool autoClose) override;

  /// The wheel reports for both.
  OpenAnalytic* GetOpenAnalytic() const override { return Wheel ? Wheel->GetOpenAnalytic() : nullptr; }

  bool HasMysteryPrize() const { return Result && Result->HasMysteryPrize(); }
  /// Takes the coins without the show.
  void SkipDailyBonus();
  /// Asks again for a result that was under way when the link was lost.
  void RepeatLostRequest();

 private:
  void RegisterSubComponents() override;

  void TriggerHandler(const INetworkData& message);
  void LoginHandler(const INetworkData& message);
  void PlayReplyHandler(const INetworkData& message);
  void PreventAutoTrigger();
  void RequestResult();
  void Finish();

  Ref<DailyBonusWheel> Wheel;
  Ref<DailyBonusResult> Result;
  bool SkipMode = false;
  bool awaitsResult = false;
};

}  // namespace Pelzo::Casino
