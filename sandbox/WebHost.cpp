#include "sandbox/WebHost.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>
#include <nlohmann/json.hpp>
#include <utility>

#include "sandbox/Files.h"
#include "sandbox/Folders.h"

namespace Pelzo::Sandbox {
namespace {

constexpr int NotFound = 404;
constexpr const char* PicturesPath = "/pictures/";

bool IsPlainName(std::string_view name) {
  const auto isPlain = [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-' || c == '.'; };
  return !name.empty() && !name.starts_with('.') && std::ranges::all_of(name, isPlain);
}

}  // namespace

WebHost::WebHost(Script& script, Received& received, int port, std::filesystem::path noticesFile)
    : script(script), received(received), port(port), noticesFile(std::move(noticesFile)) {}

std::string WebHost::Url() const { return fmt::format("http://127.0.0.1:{}", port); }

std::string WebHost::AvatarUrlOf(const Json& person) const {
  return person.contains("picture") ? Url() + PicturesPath + TextAt(person, "picture") : "";
}

std::string WebHost::ContentHash(const std::string& name) const {
  const auto bytes = ReadFile(contentFolder / name);
  return bytes ? Digest(*bytes).substr(0, 32) : "";
}

void WebHost::Handle(const HttpRequest& request, Transport::Respond respond) {
  const std::string path = request.target.substr(0, request.target.find('?'));
  const std::string folder = path.substr(0, path.rfind('/') + 1);
  const std::string name = path.substr(folder.size());

  HttpResponse response{.status = NotFound};
  if (request.method == "GET" && folder == VerifyFolder) {
    response = Verify(name);
  } else if (request.method == "GET") {
    received.gets.push_back(name);
    response = Serve(folder, name);
  } else if (request.method == "POST" && folder.starts_with("/api/v3/projects/") && name == "notices") {
    received.notices.push_back(request);
    response = TakeNotice(request.body);
  }

  using enum Script::Action;
  const auto action = script.Take(Script::Subject::File, name).action;
  if (action == Refuse) response = {.status = NotFound};
  if (action == Corrupt && !response.body.empty()) response.body[response.body.size() / 2] ^= 0x55;
  response.cutShort = action == CutShort;
  if (action == Hold) return held.push_back([respond, response] { respond(response); });
  respond(std::move(response));
}

void WebHost::ReleaseHeld() {
  for (const auto& respond : std::exchange(held, {})) respond();
}

HttpResponse WebHost::Serve(const std::string& folder, const std::string& name) const {
  const bool isPicture = folder == PicturesPath;
  if (!IsPlainName(name) || (!isPicture && folder != "/content/")) return {.status = NotFound};
  auto bytes = ReadFile((isPicture ? PicturesFolder() : contentFolder) / name);
  if (!bytes) return {.status = NotFound};
  return {.contentType = isPicture ? "image/png" : "application/octet-stream", .body = std::move(*bytes)};
}

HttpResponse WebHost::Verify(const std::string& token) const {
  if (!verifyEmail(token)) return {NotFound, "text/plain", "This link is not good any more. Ask for a new mail."};
  return {.contentType = "text/plain", .body = "Your address is verified. You can go back to the game."};
}

HttpResponse WebHost::TakeNotice(const std::string& body) const {
  if (!(std::ofstream(noticesFile, std::ios::app) << body << std::endl)) return {.status = 500};
  return {.status = 201, .contentType = "application/json", .body = fmt::format(R"({{"url":"{}/notices"}})", Url())};
}

}  // namespace Pelzo::Sandbox
