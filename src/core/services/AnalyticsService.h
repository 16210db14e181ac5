#pragma once

#include "core/services/Service.h"

#include <cstdint>
#include <span>
#include <string>
#include <variant>

// What an event says besides its name.
struct EventParameter {
  std::string name;
  std::variant<std::string, double, int64_t> value;
};

// What was earned by one advertisement.
struct AdRevenue {
  std::string monetizationNetwork;
  std::string mediationNetwork;
  std::string currency;
  double revenue = 0;
};

// Where events go. A phone build brings its own; this one keeps them on the device, in a file of its owner.
class AnalyticsService : public Service<AnalyticsService> {
 public:
  static std::unique_ptr<AnalyticsService> Own();
  virtual std::string Fault() const { return ""; }  // why it can't be used on this device
  virtual void LogEvent(const std::string& name, std::span<const EventParameter> parameters) = 0;
};

// Where it is counted which advertisement brought the player, and what became of it.
class AttributionService : public Service<AttributionService> {
 public:
  static std::unique_ptr<AttributionService> Own();
  virtual bool IsStopped() const = 0;
  virtual void LogEvent(const std::string& name, std::span<const EventParameter> values) = 0;
  virtual void LogRevenue(const AdRevenue& revenue, std::span<const EventParameter> more) = 0;
};
