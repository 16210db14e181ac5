/*
 * Fills the sky around the way up with circling figures and plays a sound when the player passes
 * one that has it. Build spaces them by height, picks their models from the layers and puts each
 * in its place. After that Frame compares their heights with the player's and moves only those
 * near him.
 */
#include "games/space/SkyTraffic.h"

#include "core/AudioManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/time/Time.h"

namespace {

const struct Kind {
  const char* model;
  float scale;
  const char *clip, *sound;
  float speed;  // metres a second
} kKinds[] = {{"cloud", 2.2f, nullptr, nullptr, 0.6f},
              {"shared/gull", 1.6f, "flutter", "gull", 7},
              {"shared/kite", 1, nullptr, nullptr, 1},
              {"shared/hot-air-balloon", 0.7f, nullptr, nullptr, 1.2f},
              {"shared/propeller-plane", 1, "fan-spin", nullptr, 11},
              {"space/satellite", 1, nullptr, "satellite", 3},
              {"space/cow", 1, "wobble", "cow", 1.5f},
              {"pets/alien", 3, nullptr, nullptr, 5},
              {"pets/comet", 4, nullptr, nullptr, 12},
              {"pets/planet", 6, nullptr, nullptr, 0.5f}};

const Kind& KindOf(const std::string& model) {
  // The models named in the layers must stand in the table above, as the entry found is used
  // without a check.
  return *std::ranges::find_if(kKinds, [&](const Kind& kind) { return model == kind.model; });
}

constexpr float kNear = 150;  // metres: whoever is farther away waits

}  // namespace

void SkyTraffic::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  constexpr float kFirst = 0.13f, kNext = 1.075f, kLast = 7.5f;  // shares of the cup's height
  int count = 0;
  // The gaps grow with the height, by 7.5 percent each time. From 0.13 to below 7.5 that makes 57
  // flyers.
  for (float share = kFirst; share < kLast; share *= kNext, ++count) {
    // Finds the first layer that begins higher and takes the one before it, or the last if there
    // is none. So the layers must be sorted by height, and the first must begin at 0.13 or lower.
    const auto next = std::ranges::find_if(settings.layers, [share](const Layer& layer) { return layer.from > share; });
    const auto& models = std::prev(next)->models;
    const Kind& kind = KindOf(models[static_cast<std::size_t>(count) % models.size()]);
    auto& figure = Add<Figure>(kind.model, {.model = kind.model, .scale = Vec3(kind.scale)});
    if (kind.clip) figure.With<ClipPlayer>().Use(kind.clip);
    const float radius = 7 + 3.0f * static_cast<float>(count * 5 % 4);
    // Radii go 7, 10, 13, 16 and over again. Metres a second divided by the radius give radians a
    // second: a speed of 7 at radius 7 is 1, about 57 degrees. Every other flyer circles the other
    // way.
    m_flyers.push_back({.who = figure.transform(),
                        .height = share * settings.cupAt,
                        .radius = radius,
                        .speed = kind.speed / radius * kDegrees * (count % 2 == 0 ? 1.0f : -1.0f),
                        .angle = 137.5f * static_cast<float>(count),
                        .sound = kind.sound});
    // Frame leaves distant flyers alone, so without this they would all wait at the foot.
    Move(m_flyers.back(), 0);
  }
}

void SkyTraffic::Frame() {
  const float height = m_player->Position().y;
  for (Flyer& flyer : m_flyers) {
    const bool isBelow = flyer.height < height;
    // This comes before the check of the distance, so a player who passes in one great leap still
    // hears it. The exchange has to stand first, or isBelow would not be kept for flyers without a
    // sound.
    if (std::exchange(flyer.isBelow, isBelow) != isBelow && flyer.sound) AudioManager::Play(flyer.sound);
    if (std::abs(flyer.height - height) > kNear) continue;
    Move(flyer, Time::Delta());
  }
}

void SkyTraffic::Move(Flyer& flyer, float seconds) {
  flyer.angle += flyer.speed * seconds;
  flyer.who->SetLocalPosition(Yaw(flyer.angle) * kForward * flyer.radius + kUp * flyer.height);
  // A quarter turn from the radius points along the circle, and its sign follows the way round.
  flyer.who->SetLocalRotation(Yaw(flyer.angle + (flyer.speed > 0 ? 90.0f : -90)));
}
