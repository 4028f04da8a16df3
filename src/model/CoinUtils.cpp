#include "model/CoinUtils.h"

#include <numbers>

#include "runtime/base/Text.h"
#include "runtime/core/Clock.h"

namespace Pelzo::Casino::CoinUtils {
namespace {

std::string TextAt(std::int64_t startCoins, std::int64_t endCoins, double fraction) {
  const double start = startCoins, end = endCoins;
  const double coins = start + (end - start) * fraction;
  // A double would end a count of sixteen digits some coins off.
  return coins < end ? ConvertNumberToCoinString(coins) : ConvertNumberToCoinString(endCoins);
}

void Show(const Ref<ITextSink>& textField, const CoinChange& change, std::string text) {
  if (!change.textValue.empty()) text = FillPattern(change.textValue, {Filling{change.replaceValue, text}});
  if (change.isMultiplierValue) text += 'x';
  SetText(textField, text);
}

}  // namespace

std::optional<std::int64_t> ConvertCoinStringToNumber(std::string_view coinString) {
  return ParseNumber<std::int64_t>(ReplaceAll(coinString, ",", ""));
}

Routine IterateCoinChange(Ref<ITextSink> textField, CoinChange change, Callback<> callback) {
  const auto textAt = change.ease == Ease::EaseIn ? IterateCoinChangeEase : IterateCoinChangeLinear;
  double elapsed = 0;
  do {
    elapsed += Time().Delta();
    const float time = std::min(static_cast<float>(elapsed), change.duration);
    Show(textField, change, textAt(change.startCoins, change.endCoins, time, change.duration));
    co_await NextFrame();
  } while (elapsed < change.duration);
  Show(textField, change, ConvertNumberToCoinString(change.endCoins));
  callback();
}

std::string IterateCoinChangeLinear(std::int64_t startCoins, std::int64_t endCoins, float time, float duration) {
  return TextAt(startCoins, endCoins, duration > 0 ? time / duration : 1);
}

std::string IterateCoinChangeEase(std::int64_t startCoins, std::int64_t endCoins, float time, float duration) {
  const float curve = std::sin(time / std::max(duration, 1.f) * std::numbers::pi_v<float> / 2);
  return TextAt(startCoins, endCoins, curve < 0.5f ? 0.9 * 2 * curve : 0.9 + 0.1 * 2 * (curve - 0.5));
}

}  // namespace Pelzo::Casino::CoinUtils
