#pragma once

#include <deque>
#include <set>
#include <string>
#include <vector>

#include "host/errors/ErrorNotice.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {

class HttpTransfer;

/// The one error channel. It posts a notice of every logged error, and of every explicit report, to the
/// error-reporting service: one at a time, in order, and without a second try.
class ErrorLogger : public Component, public Singleton<ErrorLogger> {
 public:
  static constexpr auto ObjectName = "ErrorLogger";
  /// The most entries of each list that a notice carries, and the most reports that wait for their turn.
  static constexpr std::size_t HistoryLength = 100;

  /// Its player and state go into every notice.
  Ref<ISessionReporter> CasinoModel;

  /// Makes the logger exist, and so listen, from now on.
  static void Init() { Instance(); }
  /// Writes to the log and reports it, whatever the level. Never throws.
  static void Log(const std::string& message, LogLevel level = LogLevel::Error);
  /// A warning, of which only the first of its kind is reported in a run. For what each try or file would tell anew.
  static void WarnOfKind(const std::string& kind, const std::string& message);
  void AddPreloadedAssets(const std::vector<std::string>& assets);

 protected:
  void EnableStep() override;

 private:
  void LogMessageHandler(const LogMessage& message);
  void Enqueue(LogMessage report);
  Routine UploadQueued();
  /// Null when there is no service to take the notice, or it could not be made.
  std::shared_ptr<HttpTransfer> StartUpload(const LogMessage& report);
  void ReadResponse(const HttpTransfer& upload);

  /// The first is being posted.
  std::deque<LogMessage> airbrakeLogs;
  NoticeHistory history;
  std::set<std::string> reportedKinds;
};

}  // namespace Pelzo
