/*
 * Passes events and revenue on to the analytics and attribution services. Each call runs inside
 * Guarded, which turns a standard exception into a line in the log.
 */
#include "core/AnalyticsLogger.h"

#include "core/start/ServicesBootstrap.h"
#include "engine/program/Log.h"

namespace {

// The service is fetched inside the call too, so a failure there is caught as well.
template <class Call>
void Guarded(const std::string& what, const Call& call) {
  try {
    call();
  } catch (const std::exception& error) {
    Log::Error("'{}' wasn't logged: {}", what, error.what());
  }
}

}  // namespace

void AnalyticsLogger::LogEvent(const std::string& name, const Parameters& parameters) {
  // An event that comes too early is dropped, not kept for later.
  if (ServicesBootstrap::initialized) Guarded(name, [&] { AnalyticsService::Get().LogEvent(name, parameters); });
}

void AnalyticsLogger::LogAttributionEvent(const std::string& name, const Parameters& values) {
  Guarded(name, [&] {
    if (!AttributionService::Get().IsStopped()) AttributionService::Get().LogEvent(name, values);
  });
}

void AnalyticsLogger::LogAdRevenue(const AdRevenue& revenue, const Parameters& more) {
  Guarded("ad revenue", [&] { AttributionService::Get().LogRevenue(revenue, more); });
}
