#pragma once

#include <filesystem>
#include <memory>

#include "runtime/base/Callback.h"

struct sf_private_tag;

namespace Pelzo::Plays {

class Theatre;

/// Writes all that a stepped program plays to a wave file, through restarts too.
class Recording : public Tracked {
 public:
  Recording(Theatre& theatre, const std::filesystem::path& file);

 private:
  void FrameEndedHandler();

  std::shared_ptr<sf_private_tag> file;
};

}  // namespace Pelzo::Plays
