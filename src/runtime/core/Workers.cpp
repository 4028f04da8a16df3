/*
 * Queues the task on the pool and returns without waiting for it.
 */
#include "runtime/core/Workers.h"

#include <boost/asio/post.hpp>

namespace Pelzo {

void Workers::Post(const std::function<void()>& task) { boost::asio::post(threads, task); }

}  // namespace Pelzo
