#pragma once

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

// The nodes that the client builds: the parameters of its requests, and the messages that it hands to itself.
//
//     ObjectData("ClientResponse", {StringData("pick", pick)})

INetworkData BoolData(std::string_view name, bool value);
INetworkData IntData(std::string_view name, std::int64_t value);
INetworkData FloatData(std::string_view name, float value);
/// Without a value it is written as null.
INetworkData StringData(std::string_view name, std::optional<std::string_view> value);
/// Absent children are left out, which suits optional members. A received child is written back exactly as it came.
INetworkData ObjectData(std::string_view name = {}, std::vector<INetworkData> children = {});

INetworkData BoolArrayData(std::string_view name, const std::vector<bool>& values);
INetworkData IntArrayData(std::string_view name, const std::vector<int>& values);
INetworkData FloatArrayData(std::string_view name, const std::vector<float>& values);
INetworkData StringArrayData(std::string_view name, const std::vector<std::string>& values);
INetworkData ObjectArrayData(std::string_view name, std::vector<INetworkData> objects);

/// The same value under another name, or an absent node for an absent one.
INetworkData Renamed(std::string_view name, const INetworkData& data);
/// The same object with another node in the place of that member, or without it for an absent one.
INetworkData Replaced(const INetworkData& object, std::string_view name, const INetworkData& member);

// These are for trees that stay inside the client. Writing a 64-bit node fails, and a raw one is left out.

INetworkData LongData(std::string_view name, std::int64_t value);
INetworkData DoubleData(std::string_view name, double value);
INetworkData LongArrayData(std::string_view name, const std::vector<std::int64_t>& values);
INetworkData DoubleArrayData(std::string_view name, const std::vector<double>& values);
/// Carries any object, such as a downloaded picture, to `INetworkData::GetRawData`.
INetworkData RawData(std::string_view name, std::any value);

}  // namespace Pelzo
