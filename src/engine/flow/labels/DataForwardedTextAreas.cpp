#include "engine/flow/labels/DataForwardedTextAreas.h"

#include "model/NumberAbbreviationUtility.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo::Games {
namespace {

template <class T>
constexpr bool IsListValue = false;
template <class T>
constexpr bool IsListValue<std::vector<T>> = true;

}  // namespace

PELZO_REGISTER(DataForwardedTextAreas);

void DataForwardedTextAreas::Describe(Description<DataForwardedTextAreas>& d) {
  d.Base<GenericDataForwarderBase>()
      .Field("useAbbreviatedNumbers", &DataForwardedTextAreas::useAbbreviatedNumbers)
      .Field("dataList", &DataForwardedTextAreas::dataList)
      .Field("parameterizedDataList", &DataForwardedTextAreas::parameterizedDataList);
}

void DataForwardedTextAreas::ForwardData(const INetworkData& networkData) {
  if (dataPieces.empty()) {
    for (const auto& entry : dataList) dataPieces.push_back(entry.dataPiece);
    for (const auto& entry : parameterizedDataList) dataPieces.push_back(entry.dataPiece);
  }
  GenericDataForwarderBase::ForwardData(networkData);
  SetTextAreas();
}

void DataForwardedTextAreas::SetTextAreas() const {
  auto piece = dataPieces.begin();
  for (const auto& entry : dataList) SetTextAreas(entry.textAreas, piece++->value);
  for (const auto& entry : parameterizedDataList) {
    const std::string text = TextOf(piece++->value).value_or("");
    for (const auto& area : entry.textAreas) area->SetText({text});
  }
}

void DataForwardedTextAreas::SetTextAreas(const std::vector<Ref<ITextSink>>& labels, const DataValue& value) const {
  const auto write = [&]<class T>(const T& held) {
    if constexpr (IsListValue<T>) {
      if (held.size() != labels.size()) return;
      for (std::size_t i = 0; i < held.size(); ++i) SetText(labels[i], *TextOf(typename T::value_type(held[i])));
    } else if (std::optional<std::string> text = TextOf(held)) {
      if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>) {
        if (useAbbreviatedNumbers) text = Casino::NumberAbbreviationUtility::GetAbbreviatedNumber(held, {4, true});
      }
      for (const auto& label : labels) SetText(label, *text);
    }
  };
  std::visit(write, value);
}

}  // namespace Pelzo::Games
