/*
 * Follows paths key by key to the nodes that they name, and reads such paths from fields.
 */
#include "engine/flow/data/DataPath.h"

#include "runtime/base/Text.h"

namespace Pelzo::Games {

DataPath::DataPath(std::string_view path) {
  if (!path.empty()) keys = Split(path, '\\');
}

INetworkData DataPath::Find(INetworkData from) const {
  for (const std::string& key : keys) from = from[key];
  return from;
}

std::vector<INetworkData> DataPaths::FindAll(const INetworkData& from) const {
  // Callers that loop over the result thus still run once, with the whole message.
  if (empty()) return {from};
  std::vector<INetworkData> nodes;
  for (const DataPath& path : *this) nodes.push_back(path.Find(from));
  return nodes;
}

}  // namespace Pelzo::Games

namespace Pelzo {

void FieldCodec<Games::DataPath>::Read(Games::DataPath& field, ValueReader& reader) {
  if (const auto text = reader.ReadText()) field = Games::DataPath(*text);
}

void FieldCodec<Games::DataPaths>::Read(Games::DataPaths& field, ValueReader& reader) {
  if (reader.GetForm() != ValueReader::Form::Scalar) return ReadField<std::vector<Games::DataPath>>(field, reader);
  // A single path becomes a list of one. Resizing also drops further paths that the field held
  // before.
  field.resize(1);
  ReadField(field.front(), reader);
}

}  // namespace Pelzo
