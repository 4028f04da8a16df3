#pragma once

#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

class WebHost;

/// What any client asks for or reports, apart from the casino: pings, the whereabouts of content, logs.
class Reception {
 public:
  Reception(House& house, const WebHost& web);

 private:
  void AssetMap(Call& call);

  const WebHost& web;
};

}  // namespace Pelzo::Sandbox
