#pragma once

#include <boost/describe/enum.hpp>

namespace Pelzo {

/// The modal dialogs that the lobby shows.
BOOST_DEFINE_ENUM_CLASS(DialogType, None, ErrorAssetLoad, ErrorConcurrency, ErrorConnectionTimeout, ErrorGeneric,
                        FacebookSignOut, GameLoadFailed, GiftCardPrompt, IapFailedToInit, LoggingIn, PromoLinkClaimed,
                        PromoLinkExpired, PurchaseFailure, PurchaseProcessing, PurchaseSuccess, Reconnecting,
                        PurchasePending)

}  // namespace Pelzo
