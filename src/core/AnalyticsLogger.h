#pragma once

#include "core/services/AnalyticsService.h"

#include <string>
#include <vector>

// Tells the services what happens. A failure in one of them never reaches the game.
class AnalyticsLogger {
 public:
  using Parameters = std::vector<EventParameter>;

  static void LogEvent(const std::string& name, const Parameters& parameters = {});  // silent until the service is ready
  static void LogAttributionEvent(const std::string& name, const Parameters& values = {});
  static void LogAdRevenue(const AdRevenue& revenue, const Parameters& more);
};
