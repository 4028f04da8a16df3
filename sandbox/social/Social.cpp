#include "sandbox/social/Social.h"

namespace Pelzo::Sandbox {

Social::Social(House& house) {
  house.commands.Add({
      {"gift/send", {}},
      {"gift/ask", {}},
      {"invite/send", {}},
  });
}

}  // namespace Pelzo::Sandbox
