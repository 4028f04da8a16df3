#pragma once

#include <functional>
#include <map>

#include "sandbox/house/Call.h"

namespace Pelzo::Sandbox {

/// A member function of a feature, for a command or a hook: `{this, &Store::ValidateReceipt}`.
template <class... Arguments>
struct Handler : std::function<void(Call&, Arguments...)> {
  Handler() = default;
  template <class Feature, class Method>
  Handler(Feature* feature, Method method)
      : std::function<void(Call&, Arguments...)>(std::bind_front(method, feature)) {}
};

/// A moment at which any feature may add to a call. Handlers run in the order in which `Game` makes the features.
template <class... Arguments>
class Hook {
 public:
  void operator+=(Handler<Arguments...> handler) { handlers.push_back(std::move(handler)); }
  void operator()(Call& call, Arguments... arguments) const {
    for (const auto& handler : handlers) handler(call, arguments...);
  }

 private:
  std::vector<Handler<Arguments...>> handlers;
};

/// One row of the command table. Without `play`, the command is only accepted.
struct Command {
  Handler<> play;
  /// The sample that its reply's "data" starts from.
  const char* sample = nullptr;
  bool needsSession = true;
  bool hasReply = true;
  /// A repeated request id gets the first reply again.
  bool playedOnce = false;
};

/// Every command that the server knows. Each feature adds its own rows.
class Commands {
 public:
  void Add(std::initializer_list<std::pair<const std::string, Command>> newRows);
  /// It refuses a name that has no row.
  const Command& Named(const std::string& name) const;

 private:
  std::map<std::string, Command> rows;
};

}  // namespace Pelzo::Sandbox
