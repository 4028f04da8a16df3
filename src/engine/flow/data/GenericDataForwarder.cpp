/*
 * Fills its pieces from one node at a time and passes the result on. The paths are read in a
 * planned order, the values are copied into data, failed paths are logged, and listeners are told
 * if no required piece lacks a value. Cleaning comes last, since the copy and the log both need
 * what the pieces hold.
 */
#include "engine/flow/data/GenericDataForwarder.h"

#include <fmt/ranges.h>

namespace Pelzo::Games {

PELZO_REGISTER(GenericDataForwarder);

void GenericDataForwarderBase::Describe(Description<GenericDataForwarderBase>& d) {
  d.Base<DataForwarderWithListeners>()
      .Field("operateIfInactive", &GenericDataForwarderBase::operateIfInactive)
      .Field("debugMode", &GenericDataForwarderBase::debugMode);
}

void GenericDataForwarder::Describe(Description<GenericDataForwarder>& d) {
  d.Field("dataPieces", &GenericDataForwarder::dataPieces).Base<GenericDataForwarderBase>();
}

void GenericDataForwarderBase::ForwardData(const INetworkData& networkData) {
  if (!operateIfInactive && !Owner().IsActiveInHierarchy()) return;
  // The plan is kept once made and refers to pieces and paths by position, so dataPieces must not
  // be reordered or shortened afterwards.
  if (visits.empty()) PlanVisits();
  // An absent node reads nothing, yet the steps below still run, so values kept by maintainOldData
  // can be delivered again.
  if (networkData) {
    for (const auto [piece, path] : visits) dataPieces[piece].Read(networkData, dataPieces[piece].paths[path]);
  }
  data = ForwarderData(dataPieces, debugMode != DebugMode::None, Owner().Name());
  LogFailedDataPaths();
  InvokeDataReceived(data);
  CleanupData();
}

/// Of a piece's paths, the last that exists gives the value. They are taken as branches of one tree of all paths: depth
/// first, and siblings in the order in which they were first named.
void GenericDataForwarderBase::PlanVisits() {
  std::map<std::string, std::size_t> firstNamed;
  std::multimap<std::vector<std::size_t>, Visit> byPlace;
  for (std::size_t piece = 0; piece < dataPieces.size(); ++piece) {
    for (std::size_t path = 0; path < dataPieces[piece].paths.size(); ++path) {
      std::string branch;
      std::vector<std::size_t> place;
      for (const std::string& key : dataPieces[piece].paths[path].Keys()) {
        // Each branch gets a number when first named. Say piece 0 has A\X and B\Y, and piece 1 has
        // A\Z: the places are 0,1 and 2,3 and 0,4, so A\Z is read before B\Y.
        place.push_back(firstNamed.try_emplace(branch += key + '\\', firstNamed.size()).first->second);
      }
      // Equal places keep the order in which they were added. An empty path has no place and is
      // never read.
      if (!place.empty()) byPlace.emplace(place, Visit{piece, path});
    }
  }
  for (const auto& [place, visit] : byPlace) visits.push_back(visit);
}

void GenericDataForwarderBase::InvokeDataReceived(const ForwarderData& received) {
  if (!received.HasRequiredData()) return;
  DataForwarderWithListeners::InvokeDataReceived(received);
  onDataReceived(received);
}

void GenericDataForwarderBase::CleanupData() { std::ranges::for_each(dataPieces, &DataPiece::Cleanup); }

void GenericDataForwarderBase::LogFailedDataPaths() const {
  if (debugMode == DebugMode::None) return;
  for (const DataPiece& piece : dataPieces) {
    const bool missed = !piece.HasValue() || (debugMode == DebugMode::AllMissedData && !piece.HasFreshData);
    // A piece that was never read has no failed paths, so an absent node causes no warning.
    if (!missed || piece.FailedPaths.empty()) continue;
    Log::Warning("The data forwarder \"{}\" could not find the data '{}'.  Here is where the data path(s) failed:\n{}",
                 Owner().Name(), fmt::join(piece.Names(), ", "), fmt::join(piece.FailedPaths, "\n"));
  }
}

}  // namespace Pelzo::Games
