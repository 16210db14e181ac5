/*
 * Places everything once in Build, then works from the camera's height above its own foot in
 * Frame. Clouds, stars and fliers are spread by index, not by chance, so they come out the same
 * each time. Fliers are one step of settings.every apart, so Frame divides a height by that step
 * to find which of them to move, meet or sound. A flier's angle and height are kept only in his
 * transform.
 */
#include "props/climb/HighSky.h"

#include "core/sound/AudioManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/Surroundings.h"
#include "engine/time/Time.h"

namespace {

constexpr float kGolden = 137.5f;  // degrees: no two are above each other

}  // namespace

// Sorted by upTo, as AddFlier takes the first that reaches high enough. With a top of 1000 m and
// somebody every 50 m, gulls fly at 50 and 100 m, kites at 150 to 250 m.
const std::vector<HighSky::Kind> HighSky::kOverLand{
    {.upTo = 0.14f, .model = "shared/gull", .clip = "flutter", .speed = 6, .sound = "gull"},
    {.upTo = 0.3f, .model = "shared/kite", .speed = 1.5f, .away = 3},
    {.upTo = 0.52f, .model = "shared/hot-air-balloon", .away = 12},
    {.model = "shared/propeller-plane", .clip = "fan-spin", .scale = 1.4f, .speed = 14, .away = 16}};

void HighSky::Build(const Settings& settings) {
  m_settings = settings;
  transform().SetLocalPosition(settings.at);
  AddClouds();
  if (settings.stars) AddStars();
  const float highest = settings.top * settings.beyond;
  for (float height = settings.every; height < highest; height += settings.every) AddFlier(height);
}

void HighSky::AddClouds() const {
  for (int i = 0; i < m_settings.clouds; ++i) {
    const auto index = static_cast<float>(i);
    const float share = 0.08f + 0.9f * index / static_cast<float>(m_settings.clouds),
                away = 38 + std::fmod(index * 47, 110.0f);
    Add<Figure>("Cloud", {.model = "cloud",
                          .at = Yaw(index * kGolden) * Vec3(0, 0, away) + Middle(share * m_settings.top),
                          .turn = {0, index * kGolden, 0},
                          .scale = Vec3(6 + std::fmod(index * 5, 8.0f))})
        .SetCastsShadow(false);
  }
}

// They are as far from whoever looks, wherever he is.
void HighSky::AddStars() {
  constexpr int kStars = 260;
  constexpr float kFar = 260, kLowest = 0.12f;
  MeshData sky;
  for (int i = 0; i < kStars; ++i) {
    // Equal steps in height cover equal areas of a sphere, so the stars are spread evenly. The
    // lowest is about 7 degrees above the horizon.
    const float height = kLowest + (1 - kLowest) * (static_cast<float>(i) + 0.5f) / kStars;
    const Vec3 way = Yaw(kGolden * static_cast<float>(i)) * Vec3(std::sqrt(1 - height * height), height, 0);
    const float size = 0.5f + 0.35f * static_cast<float>(i * 7 % 5);
    sky.Add(Shapes::Quad(Vec2(size)).Turn(Vec3(0, 0, 45)).Turn(LookRotation(way)).Move(way * kFar));
  }
  auto& stars = Add<MeshRenderer>("Stars");
  stars.Show(std::move(sky)).SetMaterial(Material::Make({.glow = 1, .name = "stars"})).SetCastsShadow(false);
  m_stars = stars.transform();
}

void HighSky::AddFlier(float height) {
  const auto isHere = [&](const Kind& each) { return height < each.upTo * m_settings.top; };
  const auto& kinds = m_settings.kinds;
  const auto first = std::ranges::find_if(kinds, isHere);
  // Then nobody comes higher up either, so the list has no gaps and entry i flies at (i + 1) *
  // every.
  if (first == kinds.end()) return;  // nobody comes up here
  const auto end = std::find_if(first, kinds.end(), [&](const Kind& each) { return each.upTo > first->upTo; });
  const Kind& kind = first[static_cast<std::ptrdiff_t>(m_fliers.size()) % (end - first)];
  const auto index = static_cast<float>(m_fliers.size());
  const float size = m_settings.size, away = size * (m_settings.nearest + kind.away + std::fmod(index * 3, 7.0f));
  const float yaw = index * kGolden;
  auto& figure = Add<Figure>("Flies by", {.model = kind.model,
                                          .at = Yaw(yaw) * Vec3(0, 0, away) + Middle(height),
                                          .turn = {0, yaw + 90, 0},
                                          .scale = Vec3(size * kind.scale)});
  figure.SetCastsShadow(false);
  if (kind.clip) figure.With<ClipPlayer>().Use(kind.clip);
  // Speed over radius: a gull with 6 m/s at 9 m turns about 38 degrees a second. The size is in
  // both and cancels out.
  const float degrees = size * kind.speed / away * kDegrees;
  m_fliers.push_back({figure, away, degrees, kind.sound});
}

// The fog, too, or the sea would end in a bright line.
void HighSky::Darken(Colour air) {
  Surroundings& around = Surroundings::Current();
  // A fog other than the one set here last becomes the new base. Darkening starts from that base,
  // or it would be multiplied again in each frame.
  if (around.fog != m_fog) m_fogBelow = around.fog;  // another map has its own
  around.sky.tint = air;
  m_fog = around.fog = m_fogBelow * air;
}

// They come into the picture, and are in its middle after that time.
void HighSky::Meet(int first, int end, float seconds) {
  const float ahead = Camera::Main()->transform().EulerAngles().y + 90;
  for (int i = first; i < end; ++i) {
    const Flier& flier = m_fliers[static_cast<std::size_t>(i)];
    // He faces 90 degrees ahead of his place on the circle. With 38 degrees a second and 2 seconds
    // he starts 76 degrees before the middle; the loop in Frame then moves him there.
    flier.figure->transform().SetLocalEulerAngles({0, ahead - flier.speed * seconds, 0});
  }
}

void HighSky::Frame() {
  constexpr float kNear = 200;  // metres
  const Camera* camera = Camera::Main();
  if (!camera) return;
  const float height = camera->Position().y - Position().y;
  Darken(Lerp(Colours::White, m_settings.thinAir, height / m_settings.top));
  if (m_stars) m_stars->SetPosition(camera->Position());

  const int count = static_cast<int>(m_fliers.size());
  const auto place = [&](float metres) { return std::clamp(ToInt(metres / m_settings.every), 0, count); };
  if (m_settings.meets) {
    constexpr float kAbove = 28, kLongest = 3;  // metres, where nobody sees even the farthest yet; seconds
    const float rises = (height - std::exchange(m_height, height)) / std::max(Time::Delta(), 1e-3f);
    const int met = place(height + kAbove);
    // At 14 m/s the 28 m take 2 s; below about 9 m/s the limit of 3 s holds.
    Meet(std::exchange(m_met, met), met, std::min(kAbove / std::max(rises, 1.0f), kLongest));
  }
  for (int i = place(height - kNear); i < place(height + kNear); ++i) {
    const Flier& flier = m_fliers[static_cast<std::size_t>(i)];
    Transform& it = flier.figure->transform();
    const float yaw = it.LocalEulerAngles().y + flier.speed * Time::Delta();
    // Middle gives back the same height only while lean has no upward part; otherwise they would
    // drift in each frame.
    it.SetLocalPosition(Middle(it.LocalPosition().y) + Yaw(yaw - 90) * Vec3(0, 0, flier.away));
    it.SetLocalEulerAngles({0, yaw, 0});
  }
  const int passed = place(height);
  // The count is stored even when nothing sounds, so after a fall the same fliers sound again.
  // Beyond this line passed is at least 1.
  if (std::exchange(m_passed, passed) >= passed || Time::Now() < m_quietUntil) return;
  const char* sound = m_fliers[static_cast<std::size_t>(passed - 1)].sound;
  if (!sound) return;
  AudioManager::Play(sound);
  constexpr double kBetween = 0.5;  // seconds, however many he passes
  m_quietUntil = Time::Now() + kBetween;
}
