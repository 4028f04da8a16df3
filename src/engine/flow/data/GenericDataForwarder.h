#pragma once

#include "engine/flow/data/DataForwarderWithListeners.h"
#include "engine/flow/data/ForwarderData.h"

namespace Pelzo::Games {

/// Which pieces a forwarder warns of: those left without a value, or also those that only hold an old one.
BOOST_DEFINE_ENUM_CLASS(DebugMode, None, NullValuesOnly, AllMissedData)

/// Reads named pieces from each node that it gets, so that most data needs no code of its own. A subclass gives its
/// pieces to the constructor:
///
///     WheelData() : GenericDataForwarderBase({{.paths = {"SpinResult\\Wheel\\Pointers"}, .type = DataType::Int}}) {}
class GenericDataForwarderBase : public DataForwarderWithListeners<ForwarderData> {
 public:
  static void Describe(Description<GenericDataForwarderBase>& d);

  /// Raised after the listeners were told, for each node that left no required piece without a value.
  Event<const ForwarderData&> onDataReceived;

  void ForwardData(const INetworkData& networkData) override;

  /// What the last node gave, delivered or not.
  const ForwarderData& Data() const { return data; }
  /// Between two nodes, only the pieces with `maintainOldData` have a value.
  const std::vector<DataPiece>& DataPieces() const { return dataPieces; }

 protected:
  explicit GenericDataForwarderBase(std::vector<DataPiece> dataPieces = {}) : dataPieces(std::move(dataPieces)) {}

  void InvokeDataReceived(const ForwarderData& received) override;
  virtual void CleanupData();

  std::vector<DataPiece> dataPieces;

 private:
  /// One path of one piece, by their positions.
  struct Visit {
    std::size_t piece;
    std::size_t path;
  };

  void PlanVisits();
  void LogFailedDataPaths() const;

  bool operateIfInactive = true;
  DebugMode debugMode = DebugMode::None;
  std::vector<Visit> visits;
  ForwarderData data;
};

/// Takes its pieces from the content.
class GenericDataForwarder : public GenericDataForwarderBase {
 public:
  static void Describe(Description<GenericDataForwarder>& d);
};

}  // namespace Pelzo::Games
