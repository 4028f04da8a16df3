#pragma once

#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

template <class T>
class IDataListener {
 public:
  virtual ~IDataListener() = default;

  virtual void UpdateData(const T& newData) = 0;
};

/// A forwarder that hands what it has read to the components that it lists.
template <class T>
class DataForwarderWithListeners : public Component, public IDataForwarder {
 public:
  static void Describe(Description<DataForwarderWithListeners>& d) {
    d.Field("dataListeners", &DataForwarderWithListeners::dataListeners);
  }

 protected:
  virtual void InvokeDataReceived(const T& data) {
    for (const auto& listener : dataListeners) {
      if (listener) Guarded([&] { listener->UpdateData(data); });
    }
  }

 private:
  std::vector<Ref<IDataListener<T>>> dataListeners;
};

}  // namespace Pelzo::Games
