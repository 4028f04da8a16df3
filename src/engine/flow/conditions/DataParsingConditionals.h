#pragma once

#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/conditions/IDataParsingConditional.h"

namespace Pelzo::Games {

class DataParsingConditionalBase : public ConditionalBase, public IDataParsingConditional {
 public:
  static void Describe(Description<DataParsingConditionalBase>& d);

  const DataPaths& GetDataPaths() const override { return dataPaths; }

 private:
  DataPaths dataPaths;
};

/// Passes when the message has any of its paths, or without `checkExists` when it has none.
class DataExistsParsingConditional : public DataParsingConditionalBase {
 public:
  static void Describe(Description<DataExistsParsingConditional>& d);

  void ParseData(const std::vector<INetworkData>& data) override;

 private:
  bool checkExists = true;
};

/// Passes when the first text at its paths is one of those listed, or without `findMatch` when it is not.
class StringParsingConditional : public DataParsingConditionalBase {
 public:
  static void Describe(Description<StringParsingConditional>& d);

  void ParseData(const std::vector<INetworkData>& data) override;

 private:
  std::vector<std::string> comparedStrings;
  bool findMatch = true;
  /// The result when there is no text.
  bool passIfNullData = false;
};

}  // namespace Pelzo::Games
