#pragma once

#include <vector>

#include "model/CoinUtils.h"
#include "runtime/base/Ref.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// A field that lists the places in which one value is written.
using Labels = std::vector<Ref<ITextSink>>;

// A label that the content has left out is passed over.

inline void Write(const Ref<ITextSink>& label, std::string_view text) {
  if (label) label->SetText(text);
}

inline void Write(const Labels& labels, std::string_view text) {
  for (const auto& label : labels) Write(label, text);
}

/// With thousands separators, to one label or to several.
void WriteCoins(const auto& labels, std::int64_t coins) {
  Write(labels, Casino::CoinUtils::ConvertNumberToCoinString(coins));
}

}  // namespace Pelzo::Games
