#pragma once

#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

struct RespinData {
  /// The reels that spin again.
  std::vector<int> EligibleReels;
  /// The next spin is a respin.
  bool RespinTriggered = false;
  /// This spin was one.
  bool RespinActive = false;
  /// It comes from the machine's info, and not from a reply to a spin.
  bool LastSpin = false;
};

/// Its node is the whole "data" of a reply, or of the machine's info.
class RespinForwarder : public Component, public IDataForwarder {
 public:
  Event<const RespinData&> ForwardRespinData;

  void ForwardData(const INetworkData& networkData) override;
};

}  // namespace Pelzo::Games
