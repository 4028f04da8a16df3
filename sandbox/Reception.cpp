#include "sandbox/Reception.h"

#include "sandbox/WebHost.h"

namespace Pelzo::Sandbox {

Reception::Reception(House& house, const WebHost& web) : web(web) {
  house.commands.Add({
      {"application/ping", {.needsSession = false}},
      {"application/assetMap",
       {.play = {this, &Reception::AssetMap}, .sample = "replies/assetMap", .needsSession = false}},
      {"application/deeplink", {}},
      {"application/log/error", {.needsSession = false, .hasReply = false}},
      {"analytics/event", {.needsSession = false, .hasReply = false}},
  });
}

void Reception::AssetMap(Call& call) {
  Json& mapping = call.data["map"][0];
  const std::string hash = web.ContentHash(mapping["fileName"]);
  mapping["location"] = web.Url() + "/content/";
  mapping["hash"] = hash;
  call.data["assetMapTimestamp"] = hash;
}

}  // namespace Pelzo::Sandbox
