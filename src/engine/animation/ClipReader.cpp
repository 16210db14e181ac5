#include "engine/animation/Clip.h"
#include "engine/animation/ClipEvents.h"
#include "engine/program/Folders.h"

#include <nlohmann/json.hpp>

#include <array>
#include <fstream>
#include <map>

using nlohmann::json;

namespace {

constexpr float kPosesPerSecond = 60;

struct Key {
  float at;
  Vec3 value;
};
using Keys = std::vector<Key>;

enum Channel { kTurn, kMove, kScale, kChannels };
using PartKeys = std::array<Keys, kChannels>;

// For a loop: the keys before the start and after the end are those of the lap before and after. A last key at 1
// that differs from the first (a wheel that has turned by 360 degrees) carries on from lap to lap.
Keys WithNeighbourLaps(Keys keys) {
  if (keys.size() < 2) return keys;
  Vec3 perLap(0);
  if (keys.back().at >= 1) {
    perLap = keys.back().value - keys.front().value;
    keys.pop_back();
  }
  Keys laps;
  for (const float lap : {-1.0f, 0.0f, 1.0f})
    for (const Key& key : keys) laps.push_back({key.at + lap, key.value + perLap * lap});
  return laps;
}

// The slope at a key: flat where the value turns back, so that nothing swings past what was written.
float Slope(const Keys& keys, std::size_t i, int axis) {
  if (i == 0 || i + 1 == keys.size()) return 0;
  const float before = (keys[i].value[axis] - keys[i - 1].value[axis]) / (keys[i].at - keys[i - 1].at);
  const float after = (keys[i + 1].value[axis] - keys[i].value[axis]) / (keys[i + 1].at - keys[i].at);
  return before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

Vec3 ValueAt(const Keys& keys, float at) {
  if (at <= keys.front().at) return keys.front().value;
  if (at >= keys.back().at) return keys.back().value;
  std::size_t i = 0;
  while (keys[i + 1].at < at) ++i;
  const Key &a = keys[i], &b = keys[i + 1];
  const float gap = b.at - a.at, t = (at - a.at) / gap, u = 1 - t;
  Vec3 value;
  for (int axis = 0; axis < 3; ++axis)
    value[axis] = a.value[axis] * u * u * (1 + 2 * t) + b.value[axis] * t * t * (3 - 2 * t) +
                  gap * t * u * (Slope(keys, i, axis) * u - Slope(keys, i + 1, axis) * t);
  return value;
}

std::string Mirrored(const std::string& part) {
  if (part.starts_with("left ")) return "right " + part.substr(5);
  if (part.starts_with("right ")) return "left " + part.substr(6);
  return part;
}

}  // namespace

class ClipReader {
 public:
  static std::shared_ptr<const Clip> Read(const std::string& name, const json& file) {
    ClipReader reader;
    Clip& clip = *reader.m_clip;
    clip.m_name = name;
    clip.m_length = file.at("seconds").get<float>();
    clip.m_loops = file.value("loop", false);
    for (const json& pose : file.at("poses")) reader.AddPose(pose, 0, false);
    if (file.value("mirror", false))
      for (const json& pose : file.at("poses")) reader.AddPose(pose, 0.5f, true);
    reader.Store();
    if (file.contains("events"))
      for (const json& event : file.at("events")) reader.AddEvent(event);
    std::ranges::stable_sort(clip.m_events, {}, &Clip::Event::at);
    return reader.m_clip;
  }

 private:
  void AddPose(const json& pose, float later, bool mirrored) {
    const float at = pose.at("at").get<float>() + later;
    for (const auto& [part, value] : pose.items()) {
      if (part == "at") continue;
      const auto add = [&](Channel channel, const json& numbers) {
        Vec3 v(numbers.at(0).get<float>(), numbers.at(1).get<float>(), numbers.at(2).get<float>());
        if (mirrored && channel == kTurn) v = {v.x, -v.y, -v.z};
        if (mirrored && channel == kMove) v.x = -v.x;
        Keys& keys = m_parts[mirrored ? Mirrored(part) : part][channel];
        if (!keys.empty() && keys.back().at >= at) throw std::runtime_error("poses must be in order of time");
        keys.push_back({at, v});
      };
      if (value.is_array()) add(kTurn, value);
      if (!value.is_object()) continue;
      if (value.contains("turn")) add(kTurn, value["turn"]);
      if (value.contains("move")) add(kMove, value["move"]);
      if (value.contains("scale")) add(kScale, value["scale"]);
    }
  }

  void AddEvent(const json& event) {
    const auto calls = ClipEvents::Named(event.at("call"));
    if (calls.empty()) throw std::runtime_error("no component offers '" + event.at("call").get<std::string>() + "'");
    for (const auto call : calls) m_clip->m_events.push_back({event.at("at").get<float>(), call});
  }

  void Store() {
    Clip& clip = *m_clip;
    for (auto& [part, channels] : m_parts) {
      clip.m_tracks.push_back({Clip::NumberOf(part), !channels[kMove].empty(), !channels[kScale].empty()});
      if (clip.m_loops)
        for (Keys& keys : channels) keys = WithNeighbourLaps(std::move(keys));
    }
    const int steps = std::max(static_cast<int>(std::lround(clip.m_length * kPosesPerSecond)), 1);
    for (int step = 0; step <= steps; ++step) {
      const float at = static_cast<float>(step) / static_cast<float>(steps);
      for (const auto& [part, channels] : m_parts) {
        const auto value = [&](Channel channel, Vec3 rest) {
          return channels[channel].empty() ? rest : ValueAt(channels[channel], at);
        };
        clip.m_poses.push_back({Euler(value(kTurn, kZero)), value(kMove, kZero), value(kScale, kOne)});
      }
    }
  }

  std::shared_ptr<Clip> m_clip = std::make_shared<Clip>();
  std::map<std::string, PartKeys> m_parts;
};

std::shared_ptr<const Clip> Clip::Named(const std::string& name) {
  static std::map<std::string, std::shared_ptr<const Clip>> clips;
  auto& clip = clips[name];
  if (clip) return clip;
  const auto path = Folders::Assets() / "animations" / "clips" / (name + ".json");
  try {
    std::ifstream file(path);
    if (!file) throw std::runtime_error("can't be read");
    return clip = ClipReader::Read(name, json::parse(file, nullptr, true, true));
  } catch (const std::exception& error) {
    throw std::runtime_error(path.string() + ": " + error.what());
  }
}
