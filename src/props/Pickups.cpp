/*
 * Checks each frame which spots the collector has passed, and draws what is left in one instanced
 * call. m_there runs parallel to the spots: Frame clears an entry and raises OnTaken with its
 * index, Put and PutAll set it again.
 */
#include "props/Pickups.h"

#include "core/sound/AudioManager.h"
#include "engine/graphics/InstancedDraw.h"
#include "engine/models/Model.h"
#include "engine/time/Time.h"

namespace {
constexpr float kReach = 1.1f, kTall = 2;  // metres from the collector's feet
constexpr float kLeap = 5;                 // in one frame: he was put elsewhere
constexpr double kTurn = 120;              // degrees a second
}  // namespace

void Pickups::Build(const Settings& settings) {
  m_settings = settings;
  m_there.assign(settings.spots.size(), settings.there);
  m_glitter = Add<Particles>("Glitter", {.effect = "coins", .scale = 0.5f});
}

void Pickups::TurnedOn() {
  // Else the way covered while this was off would count as one step.
  if (m_collector) m_collectorWas = m_collector->Position();
}

void Pickups::Frame() {
  if (!m_collector) return;
  const Vec3 to = m_collector->Position(), from = std::exchange(m_collectorWas, to);
  // After a leap the way is zero, so only the place of arrival is tested.
  const Vec3 way = Distance(from, to) < kLeap ? Flat(to - from) : kZero;
  // The floor avoids dividing by zero while he stands still.
  const float length = std::max(SquaredLength(way), 1e-6f);
  for (std::size_t i = 0; i < m_there.size(); ++i) {
    // The point of his way nearest to the spot. From z = 0 to 4 with a spot at 1, the share is 3 *
    // 4 / 16 = 0.75, which gives 4 - 3 = 1.
    const Vec3 spot = m_settings.spots[i], passed = to - way * Clamp01(dot(to - spot, way) / length);
    if (!m_there[i] || FlatDistance(passed, spot) > kReach || std::abs(to.y - spot.y) > kTall) continue;
    // Cleared before OnTaken, so that a listener can put the thing back at once.
    m_there[i] = false;
    AudioManager::PlayCoinCollectSound();
    m_glitter->PlayAt(spot + kUp * m_settings.hover);
    OnTaken.Raise(static_cast<int>(i));
  }
}

void Pickups::LateFrame() {
  // Wrapped as a double before it becomes a float, or the turning would get jerky after a long
  // time.
  const Quat turn = Yaw(static_cast<float>(std::fmod(Time::Now() * kTurn, 360)));
  m_matrices.clear();
  for (std::size_t i = 0; i < m_there.size(); ++i)
    if (m_there[i])
      m_matrices.push_back(Placement(m_settings.spots[i] + kUp * m_settings.hover, turn, Vec3(m_settings.size)));
  static const MaterialValues kShines = MaterialValues().Set(Property::Glow, 0.5f);  // else gold is brown in the shade
  const Model& model = Model::Named(m_settings.model);
  InstancedDraw{
      .mesh = model.GetMesh(), .material = model.Materials().front(), .matrices = m_matrices, .values = &kShines}
      .Submit();
}
