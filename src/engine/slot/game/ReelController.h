#pragma once

#include "engine/flow/forwarders/PaylinesForwarder.h"
#include "engine/flow/forwarders/SymbolWindowForwarder.h"
#include "engine/slot/reels/ReelContainer.h"

namespace Pelzo::Games {

/// Turns what the server says of a scene's reels into what the reels need.
class ReelController : public Component {
 public:
  static void Describe(Description<ReelController>& d);

  /// For their events and symbols.
  ReelContainer& Reels() const { return *reelContainer; }
  bool HasBeenInitialized() const { return hasBeenInitialized; }
  bool IsSpinning() const;

  /// Takes the strips and rows, all or nothing, and says which. The reels are set up once the paylines are known too.
  bool ProcessSceneInfo(const INetworkData& reels, const INetworkData& paylines,
                        const std::optional<std::vector<int>>& lastReelStops);
  /// Without stops, the reels rest at random ones.
  virtual void Initialize(int reelHeight, const ReelStrips& reelStrips, const PaylinePatterns& paylinePatterns,
                          const std::optional<std::vector<int>>& coldReelStops);

  // These two say whether the reels have their stops now.
  virtual bool ProcessSpinResult(const INetworkData& spinResult);
  virtual bool SetReelStops(const std::vector<int>& reelStops);

  virtual void Spin();
  /// Says whether the reels were spinning. A spin that is prepared will land as soon as it has started.
  virtual bool Slam();
  void CancelSpin();
  virtual void SpinForever(bool spinForever) { reelContainer->SpinForever(spinForever); }
  virtual void PreventIndividualReelSlam(bool prevent) { reelContainer->PreventIndividualReelSlam(prevent); }

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DestroyStep() override;
  virtual void PaylinesForwarder_PaylinesChanged(const PaylinePatterns& newPaylines);

  ReelStrips parsedStrips;

 private:
  void InitializeIfKnown();

  Ref<ReelContainer> reelContainer;
  Ref<IPaylinesForwarder> paylinesForwarder;
  /// One scene's reels can come up showing the stops at which another's were left.
  bool useSharedReelStops = false;
  bool saveSharedReelStops = false;

  std::optional<int> reelRows;
  std::optional<PaylinePatterns> parsedPatterns;
  std::optional<std::vector<int>> savedLastReelStops;
  bool hasBeenInitialized = false;
};

}  // namespace Pelzo::Games
