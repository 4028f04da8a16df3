#pragma once

#include <typeinfo>
#include <variant>

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// What an `INetworkData` points at. Only the files that make, read and write nodes include this.
struct NetworkNode {
  /// An element's name is put together when asked for, else a long key would be copied into every element.
  struct Label {
    std::string Text() const;

    std::string key;
    std::shared_ptr<const Label> array;
    std::size_t index = 0;
  };

  struct Members : std::vector<INetworkData> {};
  struct Elements : std::vector<INetworkData> {};
  struct Raw {
    std::any value;
  };

  /// The unsigned alternative holds only what the signed one cannot.
  using Value =
      std::variant<std::monostate, bool, std::int64_t, std::uint64_t, double, std::string, Members, Elements, Raw>;

  /// The type from which the client built a node, which decides its kind and its one strict getter.
  struct Built {
    const std::type_info& type;
    DataType kind;
  };

  template <class T>
  bool WasBuiltFrom() const {
    return built && built->type == typeid(T);
  }

  Label label;
  Value value;
  const Built* built = nullptr;  ///< Null for a received node.
};

}  // namespace Pelzo
