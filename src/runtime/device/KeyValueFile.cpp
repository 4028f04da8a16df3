#include "runtime/device/KeyValueFile.h"

#include <nlohmann/json.hpp>

#include "runtime/base/Log.h"

namespace Pelzo {

using Json = nlohmann::json;

KeyValueFile::KeyValueFile(std::filesystem::path file, WriteOptions options) : file(std::move(file)), options(options) {
  Load();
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
  backgroundSave = std::async(std::launch::async, WriteFileAtomically, file, Text(), options);
}

void KeyValueFile::Delete(const std::string& key) {
  if (values.erase(key) || unsaved) Save();
}

void KeyValueFile::Load() {
  const auto text = ReadFile(file);
  if (!text) return;
  const Json stored = Json::parse(*text, nullptr, false);
  if (!stored.is_object()) return Log::Warning("{} is damaged, so its values start afresh.", file.string());
  for (const auto& [key, value] : stored.items()) {
    if (value.is_string()) values[key] = value.get<std::string>();
    if (value.is_number_integer()) values[key] = value.get<int>();
    if (value.is_number_float()) values[key] = value.get<float>();
  }
}

void KeyValueFile::Save() {
  AwaitBackgroundSave();
  NoteOutcome(WriteFileAtomically(file, Text(), options));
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
  unsaved = static_cast<bool>(error);
  if (error) Log::Warning("{} could not be written: {}.", file.string(), error.message());
}

}  // namespace Pelzo
