#pragma once

#include <future>

#include "runtime/base/Ref.h"
#include "runtime/content/IChecked.h"
#include "runtime/describe/Description.h"
#include "runtime/sound/SoundFile.h"

namespace Pelzo {

class BackgroundLoads;
class SoundBuffer;

/// A sound as an asset. It stays encoded until its data is loaded, which happens in the background.
class SoundClip : public Asset, public Tracked, public IChecked {
 public:
  enum class State { Unloaded, Loading, Loaded, Failed };

  static void Describe(Description<SoundClip>& d);
  SoundClip();
  SoundClip(const SoundClip&) = delete;

  Blob sound;
  /// A melody that is heard alone: as it begins, the one before it fades out.
  bool leads = false;
  /// Music that lies beneath all else, and goes down for as long as a melody leads.
  bool yields = false;

  /// Unique among all clips, and above 0.
  int Id() const { return id; }
  /// In seconds; known without loading the data, and 0 if that is no sound.
  float Length() const;

  State DataState() const { return loads ? state : State::Unloaded; }
  /// Both take effect in a later frame; the last call before it counts. A failed load may be tried again.
  void LoadData();
  void UnloadData();
  /// For sources: null unless the data is loaded.
  std::shared_ptr<SoundBuffer> Data() const { return loads ? data : nullptr; }

  void Check(const Report& report) override;

 private:
  float MeasureLength() const;
  void LoadHandler();

  const int id;
  /// It takes a while to find out, and a scene holds dozens of sounds, so it waits until somebody asks.
  mutable std::optional<float> length;
  /// An asset can outlive the application that loaded its data. The data is then gone with it.
  Ref<BackgroundLoads> loads;
  std::shared_ptr<SoundBuffer> data;
  /// Music takes several frames' time to decode.
  std::future<SoundFile::Decoded> decoding;
  State state = State::Unloaded;
  bool wanted = false;
};

}  // namespace Pelzo
