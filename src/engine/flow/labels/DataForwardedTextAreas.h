#pragma once

#include "engine/flow/data/GenericDataForwarder.h"
#include "engine/flow/labels/ParameterizedTextArea.h"

namespace Pelzo::Games {

/// Writes pieces of a reply on labels. Only pieces with `maintainOldData` still have their value by then.
class DataForwardedTextAreas : public GenericDataForwarderBase {
 public:
  template <class Area>
  struct Entry {
    static void Describe(Description<Entry>& d) {
      d.Field("dataPiece", &Entry::dataPiece).Field("textAreas", &Entry::textAreas);
    }
    DataPiece dataPiece;
    /// Each gets the value. A list gives one element to each, if it has as many.
    std::vector<Ref<Area>> textAreas;
  };

  static void Describe(Description<DataForwardedTextAreas>& d);
  void ForwardData(const INetworkData& networkData) override;

 private:
  void SetTextAreas() const;
  void SetTextAreas(const std::vector<Ref<ITextSink>>& labels, const DataValue& value) const;

  bool useAbbreviatedNumbers = true;
  std::vector<Entry<ITextSink>> dataList;
  std::vector<Entry<ParameterizedTextArea>> parameterizedDataList;
};

}  // namespace Pelzo::Games
