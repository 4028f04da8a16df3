#include "engine/flow/conditions/DataParsingConditionals.h"

namespace Pelzo::Games {

PELZO_REGISTER(DataExistsParsingConditional);
PELZO_REGISTER(StringParsingConditional);

void DataParsingConditionalBase::Describe(Description<DataParsingConditionalBase>& d) {
  d.Field("dataPaths", &DataParsingConditionalBase::dataPaths);
}

void DataExistsParsingConditional::Describe(Description<DataExistsParsingConditional>& d) {
  d.Base<DataParsingConditionalBase>().Field("checkExists", &DataExistsParsingConditional::checkExists);
}

void DataExistsParsingConditional::ParseData(const std::vector<INetworkData>& data) {
  SetPasses(std::ranges::any_of(data, &INetworkData::operator bool) == checkExists);
}

void StringParsingConditional::Describe(Description<StringParsingConditional>& d) {
  d.Base<DataParsingConditionalBase>()
      .Field("comparedStrings", &StringParsingConditional::comparedStrings)
      .Field("findMatch", &StringParsingConditional::findMatch)
      .Field("passIfNullData", &StringParsingConditional::passIfNullData);
}

void StringParsingConditional::ParseData(const std::vector<INetworkData>& data) {
  const auto text = std::ranges::find(data, DataType::String, &INetworkData::GetDataType);
  SetPasses(text == data.end() ? passIfNullData : (std::ranges::count(comparedStrings, text->Text()) > 0) == findMatch);
}

}  // namespace Pelzo::Games
