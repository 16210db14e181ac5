#pragma once

#include "core/services/AnalyticsService.h"

#include <filesystem>

// Events as one JSON object a line. When the file is full it becomes the old one, in place of the old one before.
class EventFile {
 public:
  static constexpr std::uintmax_t kMostBytes = 1 << 20;

  explicit EventFile(std::filesystem::path file, std::uintmax_t mostBytes = kMostBytes)
      : m_file(std::move(file)), m_mostBytes(mostBytes) {}
  void Write(const std::string& name, std::span<const EventParameter> parameters) const;

 private:
  std::filesystem::path m_file;
  std::uintmax_t m_mostBytes;
};
