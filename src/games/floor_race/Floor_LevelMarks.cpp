/*
 * Lays coloured bands and numbers on the terrace's ramp and on both ramps of every piece of
 * furniture. Build makes one mesh for each level across all ramps, so that Show can recolour a
 * level everywhere at once. Calls and the end of a hazard reach Show through events, while
 * LateFrame hides the numbers that are far from the eye.
 */
#include "games/floor_race/Floor_LevelMarks.h"

#include "engine/graphics/View.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "games/floor_race/BaseFloorGameManager.h"
#include "games/floor_race/Track.h"

namespace {

constexpr float kRun = track::kLevelHeight * track::kSlope;  // metres ahead in each level
// kSlope is metres ahead for each metre up: a slope of 2 would give about 26.6 degrees.
const float kPitch = std::atan(1 / track::kSlope) * kDegrees;
// A level's length measured on the slanted surface, longer than kRun, which is measured on the
// floor.
const float kAlong = kRun / std::cos(kPitch * kRadians);

struct Ramp {
  Vec3 foot;  // the middle of its lower edge
  float way;  // 1: it rises towards +x
  float width;
  int levels;
  float read = 1;  // on the way up; -1: on the way down
};

std::vector<Ramp> AllRamps() {
  // The terrace's ramp falls towards +x, has one level more than the others and is read on the way
  // down.
  std::vector<Ramp> ramps{{{track::kTerrace * track::kSlope, 0, 0}, -1, track::kDepth, track::kHighestLevel + 2, -1}};
  for (int piece = 0; piece < track::kPieces; ++piece)
    for (const float end : {-1.0f, 1.0f})
      ramps.push_back(
          {track::PieceAt(piece) + kRight * (end * track::kFoot), -end, track::kDepth, track::kHighestLevel + 1});
  return ramps;
}

// The middle of a level, a little above the ramp.
Vec3 On(const Ramp& ramp, int level, float above) {
  // Levels count from 1, so the middle of the first is half a level up and that of the third two
  // and a half.
  const float up = (static_cast<float>(level) - 0.5f) * track::kLevelHeight;
  const Vec3 normal = AngleAxis(ramp.way * kPitch, kForward) * kUp;
  return ramp.foot + Vec3(ramp.way * up * track::kSlope, up, 0) + normal * above;
}

Object& AddNumbers(const Ramp& ramp) {
  constexpr float kUnit = 0.01f;
  const float length = kAlong * static_cast<float>(ramp.levels);
  const Vec3 ahead = AngleAxis(ramp.way * kPitch, kForward) * (kRight * ramp.way),
             down = AngleAxis(ramp.way * kPitch, kForward) * -kUp;
  // Half the ramp's length up from its foot, and 0.1 metres off the surface, since down points
  // into it.
  const Vec3 middle = ramp.foot + ahead * (length / 2) - down * 0.1f;
  auto& numbers = Add<WorldCanvas>("Numbers", {.at = middle, .size = {300, length / kUnit}, .unit = kUnit}, [&] {
    for (int level = 1; level <= ramp.levels; ++level)
      Add<Text>({.at = {0, ((static_cast<float>(level) - 0.5f) * kAlong - length / 2) / kUnit * ramp.read},
                 .text = std::to_string(level),
                 .textSize = 96});
  });
  // For a ramp read downwards both the canvas and the offsets in it are reversed. The two cancel
  // out, so each number stays on its level and only the digits turn round.
  numbers.transform().LookAlong(down, ahead * ramp.read);
  return numbers.object();
}

}  // namespace

void Floor_LevelMarks::Build(const Settings& settings) {
  m_colours = settings;
  const std::vector<Ramp> ramps = AllRamps();
  for (const Ramp& ramp : ramps) m_numbers.emplace_back(AddNumbers(ramp));
  // The topmost level exists on the terrace's ramp alone; the test below leaves the others out of
  // its mesh.
  for (int level = 1; level <= track::kHighestLevel + 2; ++level) {
    MeshData band;
    for (const Ramp& ramp : ramps)
      if (level <= ramp.levels)
        band.Add(Shapes::Box({kAlong - 0.06f, 0.08f, ramp.width - 0.5f}, 0)
                     .Turn(AngleAxis(ramp.way * kPitch, kForward))
                     .Move(On(ramp, level, 0.02f)));
    m_bands.emplace_back(Add<MeshRenderer>("Level").Show(band));
    m_bands.back()->SetCastsShadow(false);
  }
}

void Floor_LevelMarks::Wake() {
  auto& floor = *BaseFloorGameManager::Instance;
  floor.OnCalled.Add(*this, &Floor_LevelMarks::Show);
  floor.OnHazardOver.Add(*this, [this] { Show(0); });
}

// A level called while this was off is caught up with here.
void Floor_LevelMarks::TurnedOn() { Show(BaseFloorGameManager::Instance->CalledLevel()); }

// From farther away they are just noise.
void Floor_LevelMarks::LateFrame() {
  constexpr float kReadable = 60;  // metres
  const float eye = View::Current().position.x;
  for (const auto& numbers : m_numbers) {
    const bool near = std::abs(numbers->Position().x - eye) < kReadable;
    if (near != numbers->ActiveSelf()) numbers->SetActive(near);
  }
}

void Floor_LevelMarks::Show(int level) {
  for (int i = 0; i < static_cast<int>(m_bands.size()); ++i) {
    const Colour dry = i % 2 ? m_colours.light : m_colours.dark;
    // Band 0 is level 1: with level 3 called, bands 0 to 2 are deadly and the rest green. Level 0
    // brings back the two colours in turn, dark at the bottom.
    m_bands[static_cast<std::size_t>(i)]->SetColour(level == 0 ? dry : i < level ? Colours::Deadly : Colours::Green);
  }
}
