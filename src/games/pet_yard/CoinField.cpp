#include "games/pet_yard/CoinField.h"

#include "core/AudioManager.h"
#include "engine/graphics/InstancedDraw.h"
#include "engine/maths/Random.h"
#include "engine/models/Model.h"
#include "engine/time/Time.h"

namespace {

constexpr const char* kModels[] = {"coin", "gem", "trophy"};
constexpr float kSizes[] = {0.95f, 0.9f, 0.42f}, kHeights[] = {0.55f, 0.55f, 0.3f};
constexpr float kReach = 1.1f, kTall = 2;  // metres from the player's feet
constexpr float kFastest = 14, kSlowest = 20;
constexpr float kGems = 0.07f, kCups = 0.05f;

}  // namespace

void CoinField::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  for (int i = 0; i < settings.columns * settings.rows; ++i) {
    const Vec2 cell(i % settings.columns, i / settings.columns);
    const Vec2 at = (cell - Vec2(settings.columns - 1, settings.rows - 1) * 0.5f) * settings.gap;
    m_spots.push_back({.at = settings.at + Vec3(at.x, 0, at.y)});
  }
  m_glitter = Add<Particles>("Glitter", {.effect = "coins", .scale = 0.5f});
}

void CoinField::Frame() {
  for (Spot& spot : m_spots) {
    if (spot.growsIn > 0) {
      spot.growsIn = std::max(0.0f, spot.growsIn - Time::Delta());
      continue;
    }
    const Vec3 way = m_player ? m_player->Position() - spot.at : Vec3(kInfinity);
    if (SquaredLength(Flat(way)) < kReach * kReach && std::abs(way.y) < kTall) Collect(spot);
  }
}

void CoinField::Collect(Spot& spot) {
  switch (spot.kind) {
    case Coin: m_wallet->coins->AddMoney(m_worth->Value() * m_wallet->coins->m_moneyMultiplier); break;
    case Gem: m_wallet->gems->AddMoney(1); break;
    default: m_wallet->cups->AddMoney(1);
  }
  if (AudioManager::Instance) AudioManager::Instance->PlayCoinCollectSound();
  m_glitter->PlayAt(spot.at + kUp * 0.6f);
  spot.growsIn = Random::Between(kFastest, kSlowest);
  const float luck = Random::Share();
  spot.kind = luck < kCups ? Cup : luck < kCups + kGems ? Gem : Coin;
}

void CoinField::LateFrame() {
  const Quat turn = Yaw(static_cast<float>(std::fmod(Time::Now() * 120, 360)));
  for (auto& matrices : m_matrices) matrices.clear();
  for (const Spot& spot : m_spots)
    if (spot.growsIn <= 0)
      m_matrices[spot.kind].push_back(Placement(spot.at + kUp * kHeights[spot.kind], turn, Vec3(kSizes[spot.kind])));
  for (int kind = 0; kind < Kinds; ++kind) {
    const Model& model = Model::Named(kModels[kind]);
    InstancedDraw{.mesh = model.GetMesh(), .material = model.Materials().front(), .matrices = m_matrices[kind]}
        .Submit();
  }
}
