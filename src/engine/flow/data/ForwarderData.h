#pragma once

#include <map>
#include <set>

#include "engine/flow/data/DataPiece.h"

namespace Pelzo::Games {

/// The values that a generic forwarder found in one node, by name.
class ForwarderData {
 public:
  ForwarderData() = default;
  /// With `debug`, every fetch that fails is logged with its reason.
  ForwarderData(const std::vector<DataPiece>& pieces, bool debug, std::string forwarderName);

  /// Copies the value into the holder if it is exactly a `T`, and says so: an `int` is no `std::int64_t`.
  template <class T>
  bool FetchData(std::string_view name, T& holder) const {
    const T* value = std::get_if<T>(&(*this)[name]);
    if (!value) {
      ExplainFailedFetch(name);
      return false;
    }
    holder = *value;
    return true;
  }
  /// The same as a value.
  template <class T>
  T ValueOr(std::string_view name, T fallback = {}) const {
    FetchData(name, fallback);
    return fallback;
  }
  /// An amount of coins, from a piece of any type of number.
  std::optional<std::int64_t> Coins(std::string_view name) const;

  /// Empty for a name that is not there.
  const DataValue& operator[](std::string_view name) const;
  bool ContainsData(std::string_view name) const { return (*this)[name].index() != 0; }
  bool HasRequiredData() const;

  void AddData(const std::string& name, DataValue value, bool required = false);
  void RequireData(const std::string& name) { requiredData.insert(name); }

 private:
  void ExplainFailedFetch(std::string_view name) const;

  std::map<std::string, DataValue, std::less<>> data;
  std::set<std::string> requiredData;
  bool debug = false;
  std::string forwarderName;
};

}  // namespace Pelzo::Games
