#include "engine/animation/Clip.h"
#include "engine/animation/ClipEvents.h"
#include "engine/data/Asset.h"

#include <array>
#include <map>
#include <optional>

namespace {

constexpr float kPosesPerSecond = 60;

// --- The file ---

// How a part stands: [x, y, z] degrees, or a record when there is more to it.
struct PartEntry {
  std::optional<Vec3> turn, move, scale;
  std::optional<float> alpha;
};
struct PoseEntry {
  float at = 0;  // share of the clip
  std::map<std::string, PartEntry> parts;
};
struct EventEntry {
  float at = 0;
  std::string call;
};
struct ClipFile {
  float seconds = 1;
  bool loop = false;
  bool mirror = false;  // the poses are the first half; the second is the same with left and right changed
  std::vector<PoseEntry> poses;
  std::vector<EventEntry> events;
};

void ReadData(const DataPlace& place, PartEntry& part) {
  if (place.IsList())
    part.turn = records::ReadOne<Vec3>(place);
  else
    records::ReadFields(place, part);
}

void ReadData(const DataPlace& place, PoseEntry& pose) {
  place.ForEachKey([&pose](const std::string& key, const DataPlace& value) {
    if (key == "at")
      records::Read(value, pose.at);
    else
      records::Read(value, pose.parts[key]);
  });
}

void ReadData(const DataPlace& place, EventEntry& event) {
  records::ReadFields(place, event);
  if (ClipEvents::Named(event.call).empty()) place.Fail("no component lets clips call '" + event.call + "'");
}

// --- From the keys of one part to its value at any time ---

struct Key {
  float at;
  Vec3 value;
};
using Keys = std::vector<Key>;

// In the order of Clip::Change.
enum Channel { kTurn, kMove, kScale, kAlpha, kChannels };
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
  for (const float lap : {-1.0f, 0.0f, 1.0f, 2.0f})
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

Vec3 ValueAt(const Keys& keys, float at, Vec3 rest) {
  if (keys.empty()) return rest;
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
  explicit ClipReader(const std::string& name) {
    const auto file = ReadAsset<ClipFile>("animations/clips/" + name);
    if (file.seconds <= 0) throw DataError("assets/animations/clips/" + name + ".json: 'seconds' must be above 0");
    m_clip->m_name = name;
    m_clip->m_length = file.seconds;
    m_clip->m_loops = file.loop;
    for (const PoseEntry& pose : file.poses) AddPose(pose, 0);
    if (file.mirror)
      for (const PoseEntry& pose : file.poses) AddPose(pose, 0.5f);
    for (const EventEntry& event : file.events)
      for (const auto call : ClipEvents::Named(event.call)) m_clip->m_events.push_back({event.at, call});
    std::ranges::stable_sort(m_clip->m_events, {}, &Clip::Event::at);
    StorePoses();
  }

  std::shared_ptr<const Clip> Done() const { return m_clip; }

 private:
  void AddPose(const PoseEntry& pose, float later) {
    const bool mirrored = later > 0;
    for (const auto& [part, entry] : pose.parts) {
      PartKeys& keys = m_parts[mirrored ? Mirrored(part) : part];
      const auto add = [&](Channel channel, std::optional<Vec3> value, Vec3 mirror) {
        if (value) keys[channel].push_back({pose.at + later, mirrored ? *value * mirror : *value});
      };
      add(kTurn, entry.turn, {1, -1, -1});
      add(kMove, entry.move, {-1, 1, 1});
      add(kScale, entry.scale, kOne);
      if (entry.alpha) add(kAlpha, Vec3(*entry.alpha), kOne);
    }
  }

  void StorePoses() {
    for (auto& [part, channels] : m_parts) {
      uint8_t changes = 0;
      for (int channel = 0; channel < kChannels; ++channel) changes |= !channels[channel].empty() << channel;
      m_clip->m_tracks.push_back({Clip::MakePartNumber(part), changes});
      if (m_clip->m_loops)
        for (Keys& keys : channels) keys = WithNeighbourLaps(std::move(keys));
    }
    const int steps = std::max(static_cast<int>(std::lround(m_clip->m_length * kPosesPerSecond)), 1);
    for (int step = 0; step <= steps; ++step) {
      const float at = static_cast<float>(step) / static_cast<float>(steps);
      for (const auto& [part, keys] : m_parts)
        m_clip->m_poses.push_back({Euler(ValueAt(keys[kTurn], at, kZero)), ValueAt(keys[kMove], at, kZero),
                                   ValueAt(keys[kScale], at, kOne), ValueAt(keys[kAlpha], at, kOne).x});
    }
  }

  std::shared_ptr<Clip> m_clip = std::make_shared<Clip>();
  std::map<std::string, PartKeys> m_parts;
};

static const bool g_readAtStart =
    AssetFile::ReadAtStart("animations/clips", [](const std::string& name) { Clip::Named(name); });

std::shared_ptr<const Clip> Clip::Named(const std::string& name) {
  static std::map<std::string, std::shared_ptr<const Clip>> clips;
  auto& clip = clips[name];
  if (!clip) clip = ClipReader(name).Done();
  return clip;
}
