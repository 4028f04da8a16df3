#pragma once

#include <cstdint>
#include <utility>
#include <vector>

// What a `PickDataSender` can tell of the cycle that is being played, in the order in which it does.

namespace Pelzo::Games {

/// Pick indices with the values that they got.
template <class T>
using PickValues = std::vector<std::pair<int, T>>;

template <class T>
struct IPickValueDataListener {
  virtual ~IPickValueDataListener() = default;
  /// The picks that were made and, once the cycle is complete, the items that were passed over.
  virtual void UpdatePickValueData(const PickValues<T>& values) = 0;
};

struct IPickedIndicesListener {
  virtual ~IPickedIndicesListener() = default;
  virtual void UpdatedPickedIndices(const std::vector<int>& pickedIndices) = 0;
};

struct IPicksPerCycleListener {
  virtual ~IPicksPerCycleListener() = default;
  virtual void UpdatePicksPerCycle(int picks) = 0;
};

struct IPicksRemainingListener {
  virtual ~IPicksRemainingListener() = default;
  virtual void UpdatePicksRemaining(int picks) = 0;
};

struct IPickCycleWinDataListener {
  virtual ~IPickCycleWinDataListener() = default;
  virtual void UpdatePickCycleWin(std::int64_t win) = 0;
};

struct ITotalPickWinDataListener {
  virtual ~ITotalPickWinDataListener() = default;
  virtual void UpdateTotalPickWin(std::int64_t win) = 0;
};

struct ICurrentPickCycleIndexDataListener {
  virtual ~ICurrentPickCycleIndexDataListener() = default;
  virtual void UpdataCurrentCycleIndex(int cycle) = 0;
};

struct IAllPickDataUpdatedListener {
  virtual ~IAllPickDataUpdatedListener() = default;
  virtual void AllPickdataUpdated() = 0;
};

}  // namespace Pelzo::Games
