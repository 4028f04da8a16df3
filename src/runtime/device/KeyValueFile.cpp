#include "runtime/device/KeyValueFile.h"

#include <nlohmann/json.hpp>

#include "runtime/base/Log.h"
#include "runtime/core/Application.h"

namespace Pelzo {
namespace {

namespace fs = std::filesystem;
using Json = nlohmann::json;

constexpr double SecondsBetweenTries = 3;

bool IsUnreadable(const fs::path& file) {
  std::error_code error;
  return !ReadFile(file) && (fs::exists(file, error) || error);
}

/// The copy only has to outlast a fault of the file, so it need not wait for the disk as well.
std::error_code WriteWithCopy(const fs::path& file, const fs::path& copy, const std::string& text,
                              WriteOptions options) {
  const std::error_code error = WriteFileAtomically(file, text, options);
  return error ? error : WriteFileAtomically(copy, text, {.ownerOnly = options.ownerOnly, .durable = false});
}

}  // namespace

KeyValueFile::KeyValueFile(fs::path file, WriteOptions options)
    : file(std::move(file)), copy(this->file.string() + ".copy"), options(options) {
  Load();
  App().PhaseEvent(Phase::Arrivals) += {this, &KeyValueFile::ArrivalsHandler};
}

KeyValueFile::~KeyValueFile() {
  AwaitBackgroundSave();
  if (unsaved) Save();
}

void KeyValueFile::Set(const std::string& key, Value value) {
  const auto found = values.find(key);
  if (found != values.end() && found->second == value && !unsaved) return;
  values[key] = std::move(value);
  Save();
}

void KeyValueFile::SetInBackground(const std::string& key, Value value) {
  AwaitBackgroundSave();
  values[key] = std::move(value);
  backgroundSave = std::async(std::launch::async, WriteWithCopy, file, copy, Text(), options);
}

void KeyValueFile::Delete(const std::string& key) {
  if (values.erase(key) || unsaved) Save();
}

void KeyValueFile::Load() {
  const auto text = ReadFile(file);
  const auto copied = ReadFile(copy);
  // Either may be the one that is left, so the other is soon written anew.
  unsaved = text != copied;
  if (text && TakeValues(*text)) return;
  if (copied && TakeValues(*copied)) {
    return Log::Warning("{} is missing or of no use, so its copy takes its place.", file.string());
  }

  for (const fs::path& each : {file, copy}) {
    if (!IsUnreadable(each)) continue;
    throw std::runtime_error(fmt::format(
        "The player's data in {} cannot be read. Let the user who plays own this file, and see that its disk is sound.",
        each.string()));
  }
  if (text) Log::Warning("{} is damaged and has no good copy, so it starts afresh.", file.string());
}

/// Takes whatever values the text holds and are not known yet. False when it holds anything that `Text` never writes.
bool KeyValueFile::TakeValues(const std::string& text) {
  const Json stored = Json::parse(text, nullptr, false);
  if (!stored.is_object()) return false;
  bool isSound = true;
  for (const auto& [key, value] : stored.items()) {
    if (value.is_string()) {
      values.emplace(key, value.get<std::string>());
    } else if (value.is_number() && !options.ownerOnly) {  // A secret is always a text.
      values.emplace(key, value.is_number_integer() ? Value(value.get<int>()) : Value(value.get<float>()));
    } else {
      isSound = false;
    }
  }
  return isSound;
}

void KeyValueFile::ArrivalsHandler() {
  if (unsaved && Time().Real() >= nextTry) Save();
}

void KeyValueFile::Save() {
  AwaitBackgroundSave();
  NoteOutcome(WriteWithCopy(file, copy, Text(), options));
}

std::string KeyValueFile::Text() const {
  Json stored = Json::object();
  for (const auto& [key, value] : values) stored[key] = std::visit([](const auto& held) { return Json(held); }, value);
  return stored.dump(2, ' ', false, Json::error_handler_t::replace);
}

void KeyValueFile::AwaitBackgroundSave() {
  if (backgroundSave.valid()) NoteOutcome(backgroundSave.get());
}

void KeyValueFile::NoteOutcome(std::error_code error) {
  if (error && !unsaved) Log::Warning("{} could not be written: {}.", file.string(), error.message());
  unsaved = static_cast<bool>(error);
  nextTry = Time().Real() + SecondsBetweenTries;
}

}  // namespace Pelzo
