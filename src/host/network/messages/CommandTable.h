#pragma once

#include <algorithm>
#include <array>
#include <functional>

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// Says which of a receiver's methods handles which "command":
///
///     void TopBar::UpdateData(const INetworkData& message) {
///       static const CommandTable<TopBar> commands{
///           {ServerCommands::Logins, &TopBar::LoginHandler},
///           {{ServerUpdates::PiggyBankData, ServerUpdates::PiggyBankUpdate}, &TopBar::PiggyBankHandler},
///           {ServerCommands::ReturnToLobby, &TopBar::Show},
///       };
///       commands.Dispatch(*this, message);
///     }
///
/// A handler takes the whole message, or nothing. A lambda takes the receiver first.
template <class Receiver>
class CommandTable {
 public:
  /// One command or several.
  struct Commands : std::vector<std::string_view> {
    Commands(std::initializer_list<std::string_view> several) : vector(several) {}
    template <std::size_t Count>
    Commands(const std::array<std::string_view, Count>& several) : vector(several.begin(), several.end()) {}
    Commands(std::string_view one) : vector{one} {}
    Commands(const char* one) : vector{one} {}
  };

  struct Row {
    template <class Handler>
    Row(Commands commands, Handler handler)
        : commands(std::move(commands)), handle([handler](Receiver& receiver, const INetworkData& message) {
            if constexpr (std::is_invocable_v<Handler, Receiver&, const INetworkData&>) {
              std::invoke(handler, receiver, message);
            } else {
              std::invoke(handler, receiver);
            }
          }) {}

    Commands commands;
    std::function<void(Receiver&, const INetworkData&)> handle;
  };

  CommandTable(std::initializer_list<Row> rows) : rows(rows) {}

  /// Runs the first row that lists the message's command, and says whether there was one.
  bool Dispatch(Receiver& receiver, const INetworkData& message) const {
    const std::string command = message.Command();
    for (const Row& row : rows) {
      if (std::ranges::find(row.commands, command) == row.commands.end()) continue;
      row.handle(receiver, message);
      return true;
    }
    return false;
  }

 private:
  std::vector<Row> rows;
};

}  // namespace Pelzo
