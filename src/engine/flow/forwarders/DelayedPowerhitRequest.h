#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "host/network/messages/ServerRequest.h"

namespace Pelzo::Games {

/// Tells the server how far a feature has come, or that it is over. It does not wait for the reply.
class DelayedPowerhitRequest : public InstantStep {
 public:
  enum class RequestType { Clear, State, Iterations, StateAndIterations };
  BOOST_DESCRIBE_NESTED_ENUM(RequestType, Clear, State, Iterations, StateAndIterations)

  static void Describe(Description<DelayedPowerhitRequest>& d);

 protected:
  void Act() override;

 private:
  ServerRequest RequestFor(const std::string& gameName) const;

  RequestType requestType = RequestType::Clear;
  int state = 0;
  int iterations = 0;
};

}  // namespace Pelzo::Games
