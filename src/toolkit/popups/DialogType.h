#pragma once

namespace Pelzo {

/// The modal dialogs that the lobby shows.
enum class DialogType {
  None,
  ErrorAssetLoad,
  ErrorConcurrency,
  ErrorConnectionTimeout,
  ErrorGeneric,
  FacebookSignOut,
  GameLoadFailed,
  GiftCardPrompt,
  IapFailedToInit,
  LoggingIn,
  PromoLinkClaimed,
  PromoLinkExpired,
  PurchaseFailure,
  PurchaseProcessing,
  PurchaseSuccess,
  Reconnecting,
};

}  // namespace Pelzo
