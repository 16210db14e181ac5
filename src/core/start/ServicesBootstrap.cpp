/*
 * Asks the analytics service for a fault once the device is online, at once or after a wait, and
 * sets the shared `initialized` flag when there is none.
 */
#include "core/start/ServicesBootstrap.h"

#include "core/services/AnalyticsService.h"
#include "engine/program/Device.h"
#include "engine/program/Log.h"

void ServicesBootstrap::Wake() {
  if (Device::Online())
    CheckDependencies();
  else
    Start(WaitForNetwork());
}

Routine ServicesBootstrap::WaitForNetwork() {
  co_await Until(Device::Online);
  CheckDependencies();
}

void ServicesBootstrap::CheckDependencies() {
  // A fault leaves the flag false, so a later call asks again.
  if (initialized) return;
  const std::string fault = AnalyticsService::Get().Fault();
  initialized = fault.empty();
  if (!initialized) Log::Error("the services can't be used: {}", fault);
}
