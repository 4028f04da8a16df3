#include "runtime/base/Log.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <unistd.h>

namespace Pelzo {
namespace {

TEST(Logging, OnAFullDiskHarmsNobody) {
  const int terminal = dup(STDERR_FILENO);
  const int full = open("/dev/full", O_WRONLY);
  dup2(full, STDERR_FILENO);
  Log::SetPrinting(true);
  EXPECT_NO_THROW(Log::Warning("Nobody can read this."));
  Log::SetPrinting(false);
  dup2(terminal, STDERR_FILENO);
  close(full);
  close(terminal);
}

}  // namespace
}  // namespace Pelzo
