#include "model/utils/FacebookUtils.h"

#include "host/settings/AppSettings.h"
#include "runtime/device/LinkOpener.h"

namespace Pelzo::Casino {
namespace {

struct ClearAtEnd {
  ~ClearAtEnd() { flag = false; }
  bool& flag;
};

}  // namespace

Routine FacebookUtils::OpenFanPage() {
  if (pageClicked) co_return;
  pageClicked = true;
  pageSuccess = false;
  // Opening a link need not pause the application, and the routine may be stopped, so its own end frees the button.
  const ClearAtEnd clear{pageClicked};

  const AppSettings& settings = AppSettings::Instance();
  LinkOpener& opener = LinkOpener::Instance();
  opener.Allow(settings.AppFanPageUrl());
  opener.Open(settings.AppFanPageUrl());
  co_await Seconds(1);
  if (!pageSuccess) opener.Open(settings.FanPageUrl);
}

void FacebookUtils::OpenedInApp() {
  pageClicked = false;
  pageSuccess = true;
}

}  // namespace Pelzo::Casino
