#pragma once

#include "engine/flow/forwarders/BetInfoForwarder.h"
#include "engine/flow/forwarders/BetStopsForwarder.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// Writes the bet per line on the markers at the ends of the paylines.
class ChicletTextController : public Component {
 public:
  struct TextFormat {
    static void Describe(Description<TextFormat>& d);
    std::string Display(std::int64_t betPerLine) const;
    std::string ValueDisplay(std::int64_t betPerLine) const;

    bool useCommas = false;
    bool useShortAbbreviation = false;
    /// With 0 it never abbreviates.
    int abbreviatedDigits = 0;
    /// A text around "{0}".
    std::string parameterizedDisplay;
  };

  static void Describe(Description<ChicletTextController>& d);

 protected:
  void StartStep() override;

 private:
  void BetInfoHandler(const IBetInfo& betInfo);
  void BetStopsHandler(const std::vector<std::int64_t>& betsPerLine);
  void SetDisplay() const;

  Ref<IBetInfoForwarder> betInfoForwarder;
  Ref<BetStopsForwarder> betStopsForwarder;
  TextFormat textFormat;
  std::vector<Ref<ITextSink>> chicletDisplays;
  std::vector<std::int64_t> betMultipliers;
  int betStop = -1;
};

}  // namespace Pelzo::Games
