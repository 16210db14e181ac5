/*
 * Lets the player collect coins and gems by the path he covered since the last frame, and draws
 * what is left, turning, in one instanced call for each kind. Both steps share the taken flags:
 * Frame sets them, LateFrame skips those spots and GrowBack clears them all.
 */
#include "games/floor_race/Floor_Coins.h"

#include "core/AudioManager.h"
#include "engine/graphics/InstancedDraw.h"
#include "engine/models/Model.h"
#include "engine/time/Time.h"

namespace {
constexpr float kReach = 1.2f, kTall = 2;  // metres from the player's feet
constexpr float kHover = 0.55f;
constexpr float kLeap = 5;  // in one frame: he was put elsewhere
}  // namespace

void Floor_Coins::Build(const Settings& settings) {
  m_worth = settings.worth;
  m_kinds[0].spots = settings.coins;
  m_kinds[1].spots = settings.gems;
  m_glitter = Add<Particles>("Glitter", {.effect = "coins", .scale = 0.5f});
  GrowBack();
}

void Floor_Coins::GrowBack() {
  // The flags get their number from the spots, so Build fills in the spots first.
  for (Kind& kind : m_kinds) kind.taken.assign(kind.spots.size(), false);
}

void Floor_Coins::TurnedOn() { m_playerWas = m_player->Position(); }

// He is so fast that he may have passed one between two pictures.
void Floor_Coins::Frame() {
  const Vec3 to = m_player->Position(), from = std::exchange(m_playerWas, to);
  // The old position has already been replaced, so the next frame measures from the new place and
  // nothing between is collected.
  if (Distance(from, to) > kLeap) return;
  const Vec3 way = Flat(to - from);
  // When he stands still the path has no length; the lower limit avoids dividing by zero.
  const float length = std::max(SquaredLength(way), 1e-6f);
  for (Kind& kind : m_kinds)
    for (std::size_t i = 0; i < kind.spots.size(); ++i) {
      if (kind.taken[i]) continue;
      // The point of his path closest to the spot. Going from x 0 to x 4 past a coin at x 3, z 1,
      // the share is 12 / 16, so the nearest point is x 3, one metre away and within reach.
      const Vec3 spot = kind.spots[i], nearest = from + way * Clamp01(dot(spot - from, way) / length);
      if (FlatDistance(nearest, spot) > kReach || std::abs(to.y - spot.y) > kTall) continue;
      kind.taken[i] = true;
      Take(kind, spot);
    }
}

void Floor_Coins::Take(const Kind& kind, Vec3 spot) {
  // The kind is known by its address, so it must come in as a reference into m_kinds, not as a
  // copy.
  if (&kind == &m_kinds[0])
    m_wallet->coins->AddMoney(m_worth);
  else
    m_wallet->gems->AddMoney(1);
  if (AudioManager::Instance) AudioManager::Instance->PlayCoinCollectSound();
  m_glitter->PlayAt(spot + kUp * kHover);
}

void Floor_Coins::LateFrame() {
  // 120 degrees a second make a full turn every three seconds.
  const Quat turn = Yaw(static_cast<float>(std::fmod(Time::Now() * 120, 360)));
  for (const Kind& kind : m_kinds) {
    m_matrices.clear();
    for (std::size_t i = 0; i < kind.spots.size(); ++i)
      if (!kind.taken[i]) m_matrices.push_back(Placement(kind.spots[i] + kUp * kHover, turn, Vec3(kind.size)));
    const Model& model = Model::Named(kind.model);
    InstancedDraw{.mesh = model.GetMesh(), .material = model.Materials().front(), .matrices = m_matrices}.Submit();
  }
}
