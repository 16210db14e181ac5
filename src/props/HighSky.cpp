/*
 * Fills the air around a tall thing and makes the climb felt. Build hangs up the clouds once and
 * adds one flier per `every` metres, lowest first. Frame tints the sky by the camera's height,
 * moves the fliers near it and plays a cry when it rises past a gull. Since heights are evenly
 * spaced, a height divided by `every` gives an index into m_fliers.
 */
#include "props/HighSky.h"

#include "core/AudioManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/Surroundings.h"
#include "engine/time/Time.h"

namespace {

constexpr Colour kThinAir{0.3f, 0.3f, 0.5f};  // times the sky's own
constexpr float kGolden = 137.5f;             // degrees: no two are above each other

// Sorted by `upTo`, because AddFlier takes the first row that fits. The last share is above 1, so
// a row is found for every height below the top.
constexpr struct {
  float upTo;  // a share of the height
  const char* model;
  const char* clip;
  float scale, speed, away;  // metres a second; metres farther than the nearest
} kKinds[] = {{0.14f, "shared/gull", "flutter", 1, 6, 0},
              {0.3f, "shared/kite", nullptr, 1, 1.5f, 3},
              {0.52f, "shared/hot-air-balloon", nullptr, 1, 1, 12},
              {1.1f, "shared/propeller-plane", "fan-spin", 1.4f, 14, 16}};

}  // namespace

void HighSky::Build(const Settings& settings) {
  m_settings = settings;
  transform().SetLocalPosition(settings.at);
  AddClouds();
  // `every` must be above 0, or the loop would not end. With 50 and a top of 1000 there are 19
  // fliers, from 50 m to 950 m.
  for (float height = settings.every; height < settings.top; height += settings.every) AddFlier(height);
}

void HighSky::AddClouds() const {
  constexpr int kClouds = 26;
  for (int i = 0; i < kClouds; ++i) {
    const auto index = static_cast<float>(i);
    const float share = 0.08f + 0.9f * index / kClouds, away = 38 + std::fmod(index * 47, 110.0f);
    Add<Figure>("Cloud", {.model = "cloud",
                          .at = Yaw(index * kGolden) * Vec3(0, 0, away) + Middle(share * m_settings.top),
                          .turn = {0, index * kGolden, 0},
                          .scale = Vec3(6 + std::fmod(index * 5, 8.0f))})
        .SetCastsShadow(false);
  }
}

void HighSky::AddFlier(float height) {
  // With a top of 1000, a flier at 250 m is past the gulls' 140 but below the kites' 300, so it is
  // a kite.
  const auto& kind =
      *std::ranges::find_if(kKinds, [&](const auto& each) { return height < each.upTo * m_settings.top; });
  const auto index = static_cast<float>(m_fliers.size());
  const float away = m_settings.nearest + kind.away + std::fmod(index * 3, 7.0f);
  const float yaw = index * kGolden;
  auto& figure = Add<Figure>("Flies by", {.model = kind.model,
                                          .at = Yaw(yaw) * Vec3(0, 0, away) + Middle(height),
                                          .turn = {0, yaw + 90, 0},
                                          .scale = Vec3(kind.scale)});
  figure.SetCastsShadow(false);
  if (kind.clip) figure.With<ClipPlayer>().Use(kind.clip);
  // Metres a second over the radius give radians a second. A gull 9 m away turns by 6 / 9, about
  // 38 degrees a second.
  const float degrees = kind.speed / away * kDegrees;
  // The gull is known by being the first row of kKinds, so that row must stay first.
  m_fliers.push_back({figure, away, degrees, &kind == kKinds});
}

void HighSky::Frame() {
  constexpr float kNear = 200;  // metres
  const Camera* camera = Camera::Main();
  if (!camera) return;
  const float height = camera->Position().y - Position().y;
  Surroundings::Current().sky.tint = Lerp(Colours::White, kThinAir, height / m_settings.top);

  const int count = static_cast<int>(m_fliers.size());
  const auto place = [&](float metres) { return std::clamp(ToInt(metres / m_settings.every), 0, count); };
  // Fliers outside this window stand still. At 500 m with one every 50 m, indices 6 to 13 move,
  // which fly at 350 m to 700 m.
  for (int i = place(height - kNear); i < place(height + kNear); ++i) {
    const Flier& flier = m_fliers[static_cast<std::size_t>(i)];
    Transform& it = flier.figure->transform();
    const float yaw = it.LocalEulerAngles().y + flier.speed * Time::Delta();
    // A flier faces along its circle, 90 degrees ahead of its place on it. The height is read back
    // from y, so `lean` may only point aside: an upward part would lift the flier each frame.
    it.SetLocalPosition(Middle(it.LocalPosition().y) + Yaw(yaw - 90) * Vec3(0, 0, flier.away));
    it.SetLocalEulerAngles({0, yaw, 0});
  }
  const int passed = place(height);
  // Sinking makes no sound. After a jump from 2 to 5 only the flier at index 4 counts, and
  // `passed` is at least 1 here, so the index is valid.
  if (std::exchange(m_passed, passed) < passed && m_fliers[static_cast<std::size_t>(passed - 1)].isGull)
    AudioManager::Play("gull");
}
