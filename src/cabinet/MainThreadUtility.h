#pragma once

#include <functional>

/// Brings a callback from another thread, such as an outside service's, onto the one thread that runs the application.
namespace Pelzo::MainThreadUtility {

/// Makes the calling thread the main thread of the running application. Later calls do nothing.
void Initialize();

/// False until `Initialize`.
bool IsOnMainThread();

/// On the main thread it runs at once. From any other it runs in a later frame, in the order of posting.
void RunOnMainThread(std::function<void()> callback);

}  // namespace Pelzo::MainThreadUtility
