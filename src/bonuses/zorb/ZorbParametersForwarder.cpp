#include "bonuses/zorb/ZorbParametersForwarder.h"

#include <charconv>

#include "runtime/base/Log.h"

namespace Pelzo::Games {

namespace {

const std::array<std::pair<std::string, WheelType>, 3> WheelTypeNames{
    {{"Add", WheelType::Add}, {"Build", WheelType::Build}, {"Add&Multiply", WheelType::AddAndMultiply}}};

int ServerIndexOf(ZorbRing ring) { return 2 - static_cast<int>(ring); }

ZorbSegmentValue ParseSegment(std::string text, WheelType type, ZorbRing ring) {
  ZorbSegmentValue segment;
  if (type == WheelType::Build) segment.evaluation = SegmentEvaluationType::Build;
  if (type == WheelType::AddAndMultiply && ring == ZorbRing::Outer && std::erase(text, 'x') > 0) {
    segment.evaluation = SegmentEvaluationType::Multiply;
  }
  // Values are summed and multiplied, which numbers of this width bear.
  int number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error == std::errc() && end == text.data() + text.size()) {
    segment.value = number;
  } else {
    Log::Error("In Zorb, the segment value \"{:.20}\" is no whole number.", text);
  }
  return segment;
}

void ReadZorbStops(const std::vector<int>& stops, IZorbParameters& parameters) {
  const auto exists = [](int stop) { return stop >= 0 && stop < ZorbSegmentsPerRing; };
  if (stops.size() < ZorbRings.size() || !std::ranges::all_of(stops, exists)) {
    return Log::Error("In Zorb, \"WheelStops\" must be three numbers below {}.", ZorbSegmentsPerRing);
  }
  for (const ZorbRing ring : ZorbRings) parameters.StopIndex[ring] = stops[ServerIndexOf(ring)];
}

}  // namespace

PELZO_REGISTER(ZorbParametersForwarder);
PELZO_REGISTER(ZorbCoinWithholder);

std::optional<IZorbParameters> ZorbParametersForwarder::ExtractData(const INetworkData& data) {
  if (const INetworkData values = data["machineInfo"][SceneName]) segmentValues = values;
  INetworkData zorb = data.At("spinResult.SpinResult.ZorbParameters");
  if (!zorb) zorb = data.At("lastSpin.SpinResult.ZorbParameters");
  const std::string type = zorb.Text("WheelType");
  const INetworkData stops = zorb["WheelStops"];
  // A reply of another bonus may have an empty record of this one.
  if (type.empty() && stops.Size() == 0) return std::nullopt;

  IZorbParameters parameters;
  if (!type.empty()) ReadWheelType(type, parameters);
  if (stops.Size() > 0) ReadZorbStops(stops.List<int>(), parameters);
  zorb.Read("TotalZorbWin", parameters.TotalBonusWin);
  zorb.Read("TotalBaseGameWin", parameters.TotalBaseGameWin);
  return parameters;
}

void ZorbParametersForwarder::ReadWheelType(const std::string& name, IZorbParameters& parameters) const {
  const auto type = std::ranges::find_if(WheelTypeNames, [&](const auto& entry) { return entry.first == name; });
  if (type == WheelTypeNames.end()) return Log::Error("In Zorb, there is no wheel type \"{:.40}\".", name);
  parameters.WheelType = type->second;
  const INetworkData rings = segmentValues[name + "SegmentValues"];
  for (const ZorbRing ring : ZorbRings) {
    for (const std::string& text : rings.List<std::string>(std::to_string(ServerIndexOf(ring)))) {
      parameters.Values[ring].push_back(ParseSegment(text, type->second, ring));
    }
  }
}

}  // namespace Pelzo::Games
