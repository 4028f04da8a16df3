#include "runtime/device/Wastebasket.h"

#include "runtime/core/Random.h"

namespace Pelzo {
namespace {

namespace fs = std::filesystem;

void Empty(const fs::path& folder) {
  std::error_code ignored;
  for (fs::directory_iterator entry(folder, ignored), end; entry != end; entry.increment(ignored)) {
    remove_all(*entry, ignored);
  }
}

}  // namespace

Wastebasket::Wastebasket() : folder(App().GetOptions().dataFolder / "wastebasket") {
  App().PhaseEvent(Phase::Arrivals) += {this, &Wastebasket::ArrivalsHandler};
}

Wastebasket::~Wastebasket() {
  if (emptying.valid()) emptying.wait();
  Empty(folder);
}

void Wastebasket::Discard(const fs::path& path) {
  std::error_code error;
  if (!exists(symlink_status(path, error))) return;
  create_directories(folder, error);
  rename(path, folder / NewGuid(), error);
  // A disk that is too full even for the move needs the room most of all.
  if (error) remove_all(path, error);
  filled = true;
}

void Wastebasket::ArrivalsHandler() {
  const bool busy = emptying.valid() && emptying.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
  if (!busy && std::exchange(filled, false)) emptying = std::async(std::launch::async, Empty, folder);
}

}  // namespace Pelzo
