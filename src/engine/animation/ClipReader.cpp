#include "engine/animation/Clip.h"
#include "engine/animation/ClipEvents.h"
#include "engine/data/Data.h"

#include <array>
#include <map>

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
  explicit ClipReader(const std::string& name) {
    m_clip->m_name = name;
  }

 private:
  std::shared_ptr<Clip> m_clip = std::make_shared<Clip>();
  std::map<std::string, PartKeys> m_parts;
};
