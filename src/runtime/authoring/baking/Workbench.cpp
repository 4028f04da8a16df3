/*
 * Runs an outside program in a temporary folder that lives as long as its Workbench. Run passes on
 * words and environment, waits for the end, and returns the output or throws it as an error. Each
 * run overwrites the same log in the folder, so runs on one bench must follow one another.
 */
#include "runtime/authoring/baking/Workbench.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <boost/algorithm/string/trim.hpp>
#include <cstring>

#include "runtime/authoring/Files.h"
#include "runtime/base/Text.h"
#include "runtime/content/ContentError.h"
#include "runtime/core/Random.h"

namespace Pelzo {

Workbench::Workbench() : folder(std::filesystem::temp_directory_path() / ("pelzo-bake-" + NewGuid())) {
  create_directories(folder);
}

Workbench::~Workbench() {
  // An exception leaving a destructor would end the program, so a failed removal goes unreported.
  std::error_code ignored;
  remove_all(folder, ignored);
}

std::string Workbench::Run(std::vector<std::string> command, std::vector<std::string> settings) const {
  std::vector<char*> arguments;
  // These point into the strings of command, which must stay unchanged until the program has
  // started.
  for (std::string& word : command) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  std::vector<char*> environment;
  for (std::string& setting : settings) environment.push_back(setting.data());
  for (char** entry = environ; *entry; ++entry) environment.push_back(*entry);
  environment.push_back(nullptr);

  const std::string log = PathOf("log");
  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_addopen(&actions, STDERR_FILENO, log.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
  // Comes after the log is opened, so that both streams share one file and one writing position.
  posix_spawn_file_actions_adddup2(&actions, STDERR_FILENO, STDOUT_FILENO);
  pid_t process = 0;
  const int error = posix_spawnp(&process, arguments[0], &actions, nullptr, arguments.data(), environment.data());
  posix_spawn_file_actions_destroy(&actions);
  if (error) throw ContentError("{} cannot be started: {}. tools/build installs it.", command[0], std::strerror(error));

  int status = 0;
  const bool hasEnded = waitpid(process, &status, 0) == process;
  std::string words = boost::trim_copy(MustRead(log));
  if (hasEnded && status == 0) return words;
  throw ContentError("{} failed: {}", command[0], ReplaceAll(words, "\n", " "));
}

}  // namespace Pelzo
