// Each of these would read freed memory when it resumes. The test passes when the compiler refuses them with a reason.

#include <string>

#include "runtime/core/Routine.h"

namespace Pelzo {

#if defined(LAMBDA)
const auto lambda = [count = 1]() -> Routine { co_return; };
#elif defined(REFERENCE)
Routine Greet(int times, const std::string& name) { co_return; }
#elif defined(VIEW)
Routine Sum(int first, std::span<const int> others) { co_return; }
#endif

}  // namespace Pelzo
