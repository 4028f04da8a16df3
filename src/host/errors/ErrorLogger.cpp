#include "host/errors/ErrorLogger.h"

#include "host/network/messages/NetworkUtils.h"
#include "host/settings/AppSettings.h"
#include "runtime/base/Stack.h"
#include "runtime/net/HttpClient.h"

namespace Pelzo {
namespace {

/// Seconds. One response that never came would otherwise hold up all later notices.
constexpr double UploadTimeLimit = 20;

void Remember(std::vector<std::string>& list, std::string entry) {
  if (list.size() == ErrorLogger::HistoryLength) list.erase(list.begin());
  list.push_back(std::move(entry));
}

/// As an error, the logger's own trouble would be the next notice, and so on without end while the device is offline.
void WarnOfLoss(std::string_view reason) { Log::Warning("An error notice was not taken: {}", reason); }

}  // namespace

void ErrorLogger::Log(const std::string& message, LogLevel level) {
  ErrorLogger* logger = App().IsQuitting() ? nullptr : &Instance();
  Log::Write(level, message);
  // From the error level up, the logger has just heard it.
  if (logger && level < LogLevel::Error) logger->Enqueue({level, message, CurrentStack()});
}

void ErrorLogger::WarnOfKind(const std::string& kind, const std::string& message) {
  const bool isFirst = !App().IsQuitting() && Instance().reportedKinds.insert(kind).second;
  isFirst ? Log(message, LogLevel::Warning) : Log::Warning("{}", message);
}

void ErrorLogger::AddPreloadedAssets(const std::vector<std::string>& assets) {
  for (const std::string& asset : assets) Remember(history.preloadedAssets, asset);
}

void ErrorLogger::EnableStep() { whileEnabled.Add(Log::MessageEvent(), {this, &ErrorLogger::LogMessageHandler}); }

void ErrorLogger::LogMessageHandler(const LogMessage& message) {
  if (message.level >= LogLevel::Error) Enqueue(message);
}

void ErrorLogger::Enqueue(LogMessage report) {
  // In a flood the first errors tell the cause, so it is the later ones that are dropped.
  if (airbrakeLogs.size() == HistoryLength) return;
  if (report.stack.empty()) report.stack = CurrentStack();
  airbrakeLogs.push_back(std::move(report));
  if (airbrakeLogs.size() == 1) Run(UploadQueued());
}

Routine ErrorLogger::UploadQueued() {
  for (; !airbrakeLogs.empty(); airbrakeLogs.pop_front()) {
    const std::shared_ptr<HttpTransfer> upload = StartUpload(airbrakeLogs.front());
    co_await upload;
    if (upload) ReadResponse(*upload);
  }
}

std::shared_ptr<HttpTransfer> ErrorLogger::StartUpload(const LogMessage& report) try {
  const AppSettings& settings = AppSettings::Instance();
  if (settings.ErrorServiceUrl.empty()) return nullptr;
  const INetworkData notice =
      ErrorNotice(report, CasinoModel ? CasinoModel->ReportSession() : SessionReport(), history);
  return HttpClient::Instance().Start(
      {.url = fmt::format("{}/api/v3/projects/{}/notices?key={}", settings.ErrorServiceUrl, settings.AirbrakeId,
                          settings.AirbrakeKey),
       .headers = {"Content-Type: application/x-www-form-urlencoded"},
       .body = NetworkUtils::TransformRequestData(notice),
       .caFile = settings.CaFile,
       .timeLimit = UploadTimeLimit,
       .sizeLimit = 64 << 10});
} catch (const std::exception& failure) {
  WarnOfLoss(failure.what());
  return nullptr;
}

void ErrorLogger::ReadResponse(const HttpTransfer& upload) try {
  if (upload.Failed()) return WarnOfLoss(upload.Error());
  const auto url = NetworkUtils::TransformResponseData(upload.Body()).Try<std::string>("url");
  if (url) Remember(history.previousAirbrakeUrls, *url);
} catch (const NetworkDataError& failure) {
  WarnOfLoss(failure.what());
}

}  // namespace Pelzo
