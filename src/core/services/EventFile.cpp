/*
 * Appends events to files, one JSON object a line, for analytics and attribution alike. Both
 * services pass their parameters to EventFile::Write, each with its own file in the saves folder;
 * LogRevenue first turns the earnings into ordinary parameters. No file stays open between calls.
 */
#include "core/services/EventFile.h"

#include "engine/program/Folders.h"
#include "engine/time/Date.h"

#include <nlohmann/json.hpp>

#include <fstream>

void EventFile::Write(const std::string& name, std::span<const EventParameter> parameters) const {
  // The ordered kind keeps keys as they were put in, so each line begins with time and event.
  // "parameters" appears only if there is at least one.
  nlohmann::ordered_json line{{"time", Date::Now().ToText()}, {"event", name}};
  for (const EventParameter& parameter : parameters)
    std::visit([&](const auto& value) { line["parameters"][parameter.name] = value; }, parameter.value);

  std::error_code none;
  // The size is checked before writing, so a file may pass the limit by its last line. If the file
  // isn't there, file_size gives the largest number, which would look full, so the error has to be
  // checked too.
  if (std::filesystem::file_size(m_file, none) > m_mostBytes && !none)
    std::filesystem::rename(m_file, std::filesystem::path(m_file) += ".old", none);
  // Bytes that aren't valid UTF-8 are replaced; by default dump would throw on them.
  std::ofstream(m_file, std::ios::app) << line.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace) << '\n';
}

namespace {

class AnalyticsFile : public AnalyticsService {
 public:
  void LogEvent(const std::string& name, std::span<const EventParameter> parameters) override {
    m_file.Write(name, parameters);
  }

 private:
  EventFile m_file{Folders::Saves() / "analytics.jsonl"};
};

class AttributionFile : public AttributionService {
 public:
  bool IsStopped() const override { return false; }
  void LogEvent(const std::string& name, std::span<const EventParameter> values) override { m_file.Write(name, values); }
  void LogRevenue(const AdRevenue& revenue, std::span<const EventParameter> more) override {
    std::vector<EventParameter> all{{"monetization_network", revenue.monetizationNetwork},
                                    {"mediation_network", revenue.mediationNetwork},
                                    {"currency", revenue.currency},
                                    {"revenue", revenue.revenue}};
    // These come last, and Write assigns by name, so one called "revenue" would take the place of
    // the one above.
    all.insert(all.end(), more.begin(), more.end());
    m_file.Write("ad_revenue", all);
  }

 private:
  EventFile m_file{Folders::Saves() / "attribution.jsonl"};
};

}  // namespace

std::unique_ptr<AnalyticsService> AnalyticsService::Own() { return std::make_unique<AnalyticsFile>(); }
std::unique_ptr<AttributionService> AttributionService::Own() { return std::make_unique<AttributionFile>(); }
