#include "runtime/base/HandlerList.h"

#include <algorithm>

#include "runtime/base/Log.h"

namespace Pelzo {

HandlerList::HandlerList(Handler handler)
    : handlers(std::make_shared<const std::vector<Handler>>(1, std::move(handler))) {}

void HandlerList::Add(const HandlerList& added, const std::shared_ptr<const Life>& scope) {
  auto all = Listening();
  for (Handler& handler : added.Listening()) {
    if (scope) handler.scope = scope;
    all.push_back(std::move(handler));
  }
  handlers = std::make_shared<const std::vector<Handler>>(std::move(all));
}

void HandlerList::Remove(const HandlerList& removed) {
  auto all = Listening();
  for (const Handler& handler : removed.Listening()) {
    const auto last = std::find_if(all.rbegin(), all.rend(), [&](const Handler& each) { return each.IsSame(handler); });
    if (last != all.rend()) all.erase(std::next(last).base());
  }
  handlers = std::make_shared<const std::vector<Handler>>(std::move(all));
}

bool HandlerList::Contains(const HandlerList& sought) const {
  const auto all = Listening();
  return !sought.IsEmpty() && std::ranges::all_of(sought.Listening(), [&](const Handler& handler) {
    return std::ranges::any_of(all, [&](const Handler& each) { return each.IsSame(handler); });
  });
}

bool HandlerList::IsEmpty() const { return !handlers || std::ranges::none_of(*handlers, &Handler::IsListening); }

void HandlerList::Call(void* arguments) const {
  // A handler may change or even free this list, so only the local copy is touched from here on.
  const auto snapshot = handlers;
  if (!snapshot) return;
  for (const Handler& handler : *snapshot) {
    if (handler.IsListening()) Guarded([&] { (*handler.call)(arguments); });
  }
}

std::vector<Handler> HandlerList::Listening() const {
  std::vector<Handler> listening;
  if (handlers) std::ranges::copy_if(*handlers, std::back_inserter(listening), &Handler::IsListening);
  return listening;
}

}  // namespace Pelzo
