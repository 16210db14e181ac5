#pragma once

#include <cstdint>
#include <memory>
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
class AnalyticsService {
 public:
  virtual ~AnalyticsService() = default;
  virtual std::string Fault() const { return ""; }  // why it can't be used on this device
  virtual void LogEvent(const std::string& name, std::span<const EventParameter> parameters) = 0;

  static AnalyticsService& Get();
  static void Use(std::unique_ptr<AnalyticsService> service);  // none: back to this build's own
};

// Where it is counted which advertisement brought the player, and what became of it.
class AttributionService {
 public:
  virtual ~AttributionService() = default;
  virtual bool IsStopped() const = 0;
  virtual void LogEvent(const std::string& name, std::span<const EventParameter> values) = 0;
  virtual void LogRevenue(const AdRevenue& revenue, std::span<const EventParameter> more) = 0;

  static AttributionService& Get();
  static void Use(std::unique_ptr<AttributionService> service);
};
