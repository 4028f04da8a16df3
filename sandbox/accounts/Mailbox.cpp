#include "sandbox/accounts/Mailbox.h"

#include <fmt/format.h>

#include <fstream>

#include "runtime/base/Print.h"
#include "sandbox/Files.h"

namespace Pelzo::Sandbox {

void Mailbox::Send(const std::string& address, const std::string& subject, const std::string& body) const {
  if (create_directories(folder)) permissions(folder, std::filesystem::perms::owner_all);
  const std::filesystem::path file = FileOf(Count() + 1);
  if (!(std::ofstream(file) << fmt::format("To: {}\nSubject: {}\n\n{}\n", address, subject, body) << std::flush)) {
    throw std::runtime_error("The mail could not be written.");
  }
  Print("The sandbox has mailed \"{}\": {}\n", subject, file.string());
}

std::string Mailbox::Newest() const { return ReadFile(FileOf(Count())).value_or(""); }

int Mailbox::Count() const {
  int count = 0;
  while (exists(FileOf(count + 1))) ++count;
  return count;
}

std::filesystem::path Mailbox::FileOf(int number) const { return folder / fmt::format("{:04}.txt", number); }

}  // namespace Pelzo::Sandbox
