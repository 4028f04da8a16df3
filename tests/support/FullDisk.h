#pragma once

#include <sys/resource.h>

#include <csignal>

namespace Pelzo {

/// While it stands, no file of this process can grow beyond a few bytes.
class FullDisk {
 public:
  explicit FullDisk(rlim_t bytes = 4) {
    getrlimit(RLIMIT_FSIZE, &before);
    const rlimit tiny{bytes, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &tiny);
  }
  ~FullDisk() {
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);
  }

 private:
  rlimit before;
  void (*handler)(int) = std::signal(SIGXFSZ, SIG_IGN);
};

}  // namespace Pelzo
