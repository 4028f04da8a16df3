#pragma once

#include "runtime/base/Callback.h"
#include "runtime/describe/Description.h"

namespace Pelzo {

enum class AvailableGamesStatus { Uninitialized, Loading, Loaded, Error };

/// The catalogue of the games that this build can run. It is delivered like any other content; until it has come, the
/// queries answer as if no game were listed.
class AvailableGames : public Asset {
 public:
  static constexpr auto BundleName = "application_appsettings";
  static constexpr auto AssetName = "AvailableGames";

  class Game {
   public:
    static void Describe(Description<Game>& d);

    /// Its key here, and its machine id at the server.
    const std::string& WorkingName() const { return workingName; }
    const std::string& MainScene() const { return mainScene; }
    /// The universal bundles, its own, then those of its groups.
    const std::vector<std::string>& AssetBundles() const { return bundles; }

   private:
    friend class AvailableGames;

    std::string workingName;
    std::string mainScene = "BaseGame";
    std::vector<std::string> bundles;
    std::vector<std::string> bundleGroups;
  };

  /// Bundles that several games share.
  struct GameBundleGroup {
    static void Describe(Description<GameBundleGroup>& d);

    std::string groupName;
    std::vector<std::string> bundles;
  };

  static void Describe(Description<AvailableGames>& d);
  void Loaded() override;

  /// Each forgets its subscribers as it is raised. `Error` follows the third failed attempt in a row.
  static Event<>& Ready();
  static Event<>& Error();

  /// Subscribes to `Ready`, once, and starts loading unless that is under way. When loaded, it raises inside the call.
  static void Init(const Callback<>& ready = {});
  /// Takes this catalogue as the loaded one, and raises `Ready`.
  static void Adopt(AssetRef<AvailableGames> catalogue);

  static AvailableGamesStatus Status();
  static bool IsReady() { return Status() == AvailableGamesStatus::Loaded; }
  static std::span<const Game> AllGames();
  /// Letter case counts.
  static const Game* TryGet(std::string_view gameName);
  static bool IsSupported(std::string_view gameName) { return TryGet(gameName) != nullptr; }

 private:
  std::vector<GameBundleGroup> gameBundleGroups;
  std::vector<std::string> universalBundles;
  std::vector<Game> games;
};

}  // namespace Pelzo
