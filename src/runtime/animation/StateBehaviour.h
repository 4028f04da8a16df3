#pragma once

#include "runtime/animation/AnimatorName.h"
#include "runtime/describe/Description.h"

namespace Pelzo {

class Animator;

/// What an animator tells of one of its states.
struct StateInfo {
  /// By its name, or either of its hashes.
  bool Is(AnimatorName sought) const { return sought.hash == nameHash || sought.hash == fullPathHash; }

  std::string_view name;
  int nameHash = 0;
  int fullPathHash = 0;  ///< Of "<name of the state machine>.<name of the state>".
  float length = 0;      ///< Seconds, at the state's own speed.
  float normalizedTime = 0;
};

/// Is told when an animator enters and leaves the state that carries it. A subclass is described and registered like
/// any asset; every animator has a copy of its own. Notices come inside an advance, never inside `Animator::Play`, and
/// an animator that is switched off leaves its state without one.
class StateBehaviour : public Asset {
 public:
  virtual void OnStateEnter(Animator&, const StateInfo&) {}
  virtual void OnStateExit(Animator&, const StateInfo&) {}
};

/// The behaviours of a state, written like components: `[First, Second: { field: 1 }]`.
class StateBehaviours {
 public:
  std::vector<AssetRef<StateBehaviour>> MakeCopies() const;

 private:
  friend struct FieldCodec<StateBehaviours>;

  struct Original {
    const ClassInfo* info;
    AssetRef<Asset> behaviour;
  };

  void Add(const std::string& className, ValueReader& reader, bool hasFields);

  std::vector<Original> originals;
};

template <>
struct FieldCodec<StateBehaviours> {
  static void Read(StateBehaviours& field, ValueReader& reader);
};

}  // namespace Pelzo
