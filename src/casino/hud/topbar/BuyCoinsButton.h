#pragma once

#include <cstdint>
#include <optional>

#include "toolkit/buttons/ExtraSkinButton.h"
#include "toolkit/buttons/ImageButton.h"

namespace Pelzo::Casino {

enum class BuyCoinsButtonSkin { BuyCoins, Sale };

/// The top bar's way to the store. It advertises a sale, and stops doing so by itself when that ends.
class BuyCoinsButton : public ExtraSkinButton<ImageButton, BuyCoinsButtonSkin> {
 public:
  static void Describe(Description<BuyCoinsButton>& d);
  BuyCoinsButton();

  ButtonSkin SaleSkin;

  /// In milliseconds of the server's clock. Without a value the skin stays until it is changed.
  void SetSaleExpirationTime(std::optional<std::int64_t> expirationTime) { saleExpirationTime = expirationTime; }

 protected:
  void FrameStep() override;

 private:
  std::optional<std::int64_t> saleExpirationTime;
};

}  // namespace Pelzo::Casino
