#pragma once

#include <filesystem>
#include <string>

namespace Pelzo::Sandbox {

/// No mail leaves the machine. Each is a numbered file in the state folder, whose path is printed for the person who
/// plays.
class Mailbox {
 public:
  explicit Mailbox(const std::filesystem::path& stateFolder) : folder(stateFolder / "mail") {}

  void Send(const std::string& address, const std::string& subject, const std::string& body) const;
  /// The whole text of the last mail; empty when there is none.
  std::string Newest() const;

 private:
  int Count() const;
  std::filesystem::path FileOf(int number) const;

  std::filesystem::path folder;
};

}  // namespace Pelzo::Sandbox
