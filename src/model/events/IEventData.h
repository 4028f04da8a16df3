#pragma once

#include "host/network/messages/INetworkData.h"

namespace Pelzo::Casino {

/// The scenes in which an event may be shown.
enum class ShowIn { Both, Lobby, Game };

/// What a queued event does with a later push of its type.
enum class Merge {
  Keep,      ///< Absorbs it and stays as it is.
  Reparse,   ///< Absorbs it and reads it.
  AddCoins,  ///< Absorbs it and adds its coins.
  New,       ///< Leaves it to become an event of its own.
};

/// Where an event takes a value from. With neither a key nor a text it has none, or its class works it out.
struct ValueSource {
  /// A path in the push's "data".
  std::string_view key;
  /// Whether a later push without the key leaves the value as it is.
  bool keptWhenMissing = false;
  /// The text, when every push has the same.
  std::string_view fixed;
};

/// All that tells one type of event from another, but for the fields that its popup reads.
struct EventKind {
  /// Always one of the constants of `ServerEvents` or `ClientEvents`, which outlive every event.
  std::string_view type;
  int priority = 0;
  ShowIn scenes = ShowIn::Both;
  Merge merge = Merge::Keep;
  ValueSource popup;
  ValueSource coins;
};

/// A popup or screen that waits in the `EventQueue`. ServerEventTable.cpp lists those of the server, and ClientEvents.h
/// those of the client. A type has a class of its own only when its popup reads further fields:
///
///     void SalePopup::SetData(const IEventData& data) { percentText.Set(data.As<TriggerSaleEvent>().PromoText); }
class IEventData {
 public:
  explicit IEventData(const EventKind& kind) : kind(kind) {}
  virtual ~IEventData() = default;

  /// The "requestId" of the push that made it; empty for an event of the client.
  std::string Id;
  /// Those of the pushes that it absorbed, so that one of them that comes again is not counted twice.
  std::vector<std::string> AbsorbedIds;
  /// Its popup. Empty when the lobby has a fixed view for it, or acts on it without one.
  AssetId Asset;
  /// Coins that the shown balance leaves out while the event is queued.
  std::int64_t TotalCoinsAwarded = 0;

  std::string_view Type() const { return kind.type; }
  /// Lower numbers show first.
  int Priority() const { return kind.priority; }
  bool ShowInLobby() const { return kind.scenes != ShowIn::Game; }
  bool ShowInGame() const { return kind.scenes != ShowIn::Lobby; }
  bool IsPopup() const { return true; }

  /// Throws when the event is of another class.
  template <class T>
  const T& As() const {
    if (const auto* derived = dynamic_cast<const T*>(this)) return *derived;
    ThrowNotA(typeid(T));
  }

  /// The "passThrough" objects of its pushes, in order. Whoever shows the event first sends an
  /// `AcknowledgeEventRequest` for each.
  const std::vector<INetworkData>& ServerCallbackObjects() const { return serverCallbackObjects; }
  /// An absent or null one is ignored.
  void AddServerCallback(const INetworkData& callbackData);

  /// Reads the "data" of a push. Throws `NetworkDataError` for a number that is there but cannot be read.
  void ParseData(const INetworkData& data);
  /// Takes the "data" of a later push of the same type, and says whether it absorbed that push.
  virtual bool ConsolidateEvent(const INetworkData& data);

 protected:
  /// Reads the fields that a class adds, after the popup and the coins of its kind.
  virtual void ReadFields(const INetworkData&) {}

 private:
  [[noreturn]] void ThrowNotA(const std::type_info& expected) const;

  EventKind kind;
  std::vector<INetworkData> serverCallbackObjects;
};

/// An event whose popup can post a link.
struct ShareableEventData : IEventData {
  using IEventData::IEventData;
  /// A later push without a link keeps the earlier one.
  void ReadFields(const INetworkData& data) override;

  std::string ShareUrl;
};

}  // namespace Pelzo::Casino
