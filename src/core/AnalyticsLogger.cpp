#include "core/AnalyticsLogger.h"

#include "core/ServicesBootstrap.h"
#include "engine/program/Log.h"

void AnalyticsLogger::LogEvent(const std::string& name, const Parameters& parameters) {
  if (!ServicesBootstrap::initialized) return;
  try {
    AnalyticsService::Get().LogEvent(name, parameters);
  } catch (const std::exception& error) {
    Log::Error("the event '{}' wasn't logged: {}", name, error.what());
  }
}

void AnalyticsLogger::LogAttributionEvent(const std::string& name, const Parameters& values) {
  try {
    if (!AttributionService::Get().IsStopped()) AttributionService::Get().LogEvent(name, values);
  } catch (const std::exception& error) {
    Log::Error("the event '{}' wasn't attributed: {}", name, error.what());
  }
}
