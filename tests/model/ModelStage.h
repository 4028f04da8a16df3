#pragma once

#include "model/CasinoModel.h"
#include "sandbox/Samples.h"
#include "tests/support/Messages.h"
#include "tests/support/Stage.h"

namespace Pelzo::Casino {

/// A casino model in the lobby, to which a test hands messages directly.
class ModelStage : public Stage {
 public:
  ModelStage() { state.CurrentScene = Scene::Lobby; }

  void Deliver(std::string_view command, std::string_view data = "{}") {
    model.UpdateData(Received(fmt::format(R"({{"command":"{}","data":{}}})", command, data)));
  }

  /// An event push with a new id, which its "passThrough" repeats as "n".
  void Push(std::string_view command, std::string_view data = "{}") {
    model.UpdateData(Received(
        fmt::format(R"({{"type":"EVENT","command":"{0}","requestId":"{1}","data":{2},"passThrough":{{"n":{1}}}}})",
                    command, ++pushes, data)));
  }

  void PushSample(std::string_view command, std::string_view patch = "{}") {
    model.UpdateData(Received(Sandbox::SampleText(fmt::format("events/{}", command), patch)));
  }

  /// Takes every event that may show, and gives one property of each.
  template <class Property>
  auto Drain(Property property) {
    std::vector<std::decay_t<std::invoke_result_t<Property, const IEventData&>>> values;
    while (const auto event = queue.GetNextQueuedEvent()) values.push_back(std::invoke(property, *event));
    return values;
  }

  CasinoModel model;
  EventQueue& queue = model.Events;
  ApplicationState& state = CasinoModel::GetApplicationState();
  int pushes = 0;
};

}  // namespace Pelzo::Casino
