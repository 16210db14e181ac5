#include "engine/sound/SoundClip.h"

#include "engine/program/Log.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <deque>
#include <filesystem>
#include <fstream>

namespace {

struct Entry {
  std::string name;
  float length = -1;  // not read yet
};

// Clips are named by statics of many files, so the list must be there from the first use on.
std::deque<Entry>& Entries() {
  static std::deque<Entry> entries{{"", 0}};
  return entries;
}

float ReadLength(const std::string& name) {
  std::ifstream file("assets/sounds/" + name + ".json");
  if (!file) {
    Log::Error("there is no sound '{}'", name);
    return 0;
  }
  float length = 0;
  const auto description = nlohmann::json::parse(file, nullptr, false);
  for (const auto& layer : description.value("layers", nlohmann::json::array()))
    length = std::max(length, layer.value("at", 0.0f) + layer.value("length", 0.0f));
  return length;
}

}  // namespace

SoundClip::SoundClip(std::string_view name) {
  auto& entries = Entries();
  const auto found = std::ranges::find(entries, name, &Entry::name);
  m_index = static_cast<uint32_t>(found - entries.begin());
  if (found == entries.end()) entries.push_back({std::string(name)});
}

const std::string& SoundClip::Name() const { return Entries()[m_index].name; }

float SoundClip::Length() const {
  Entry& entry = Entries()[m_index];
  if (entry.length < 0) entry.length = ReadLength(entry.name);
  return entry.length;
}
