#include "runtime/base/HandlerList.h"

#include <algorithm>

#include "runtime/base/Log.h"

namespace Pelzo {

HandlerList::HandlerList(Handler handler) : handlers(std::make_shared<std::vector<Handler>>(1, std::move(handler))) {}

void HandlerList::Add(const HandlerList& added, const std::shared_ptr<const Life>& scope) {
  const std::vector<Handler> more = added.Listening();
  Reserve(more.size());
  for (Handler handler : more) {
    if (scope) handler.scope = scope;
    handlers->push_back(std::move(handler));
  }
}

void HandlerList::Remove(const HandlerList& removed) {
  for (const Handler& handler : removed.Listening()) {
    if (!Find(handler)) continue;
    Reserve(0);
    const auto place = handlers->begin() + (Find(handler) - handlers->data());
    // What it captured may change this list as it goes.
    const Handler outlivesTheErasing = std::move(*place);
    handlers->erase(place);
  }
}

bool HandlerList::Contains(const HandlerList& sought) const {
  return !sought.IsEmpty() &&
         std::ranges::all_of(sought.Listening(), [this](const Handler& handler) { return Find(handler) != nullptr; });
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

const Handler* HandlerList::Find(const Handler& sought) const {
  if (!handlers) return nullptr;
  const auto isSought = [&](const Handler& each) { return each.IsListening() && each.IsSame(sought); };
  const auto last = std::find_if(handlers->rbegin(), handlers->rend(), isSought);
  return last == handlers->rend() ? nullptr : &*last;
}

// Those who listen no more leave only when the list is full, so that thousands can be added without as many copies.
void HandlerList::Reserve(std::size_t more) {
  if (handlers.use_count() == 1 && handlers->size() + more <= handlers->capacity()) return;
  auto all = std::make_shared<std::vector<Handler>>(Listening());
  all->reserve(2 * all->size() + more);
  handlers = std::move(all);
}

}  // namespace Pelzo
