/*
 * Lays one grid of spots and puts three sets of pickups on it, one for each kind. Taking a thing
 * pays the wallet and starts a timer, after which a newly drawn kind appears on the same spot.
 * Build must fill m_things before Wake connects to them.
 */
#include "games/pet_yard/CoinField.h"

#include "engine/maths/Random.h"

namespace {

constexpr struct {
  const char* model;
  float size, hover;
} kLooks[] = {{"coin", 0.95f, 0.55f}, {"gem", 0.9f, 0.55f}, {"trophy", 0.42f, 0.3f}};
constexpr float kFastest = 14, kSlowest = 20;  // seconds
constexpr float kGems = 0.07f, kCups = 0.05f;

}  // namespace

void CoinField::Build(const Settings& settings) {
  std::vector<Vec3> spots;
  for (int i = 0; i < settings.columns * settings.rows; ++i) {
    const Vec2 cell(i % settings.columns, i / settings.columns);
    // Centres the grid: with 9 columns and a gap of 2.3, x runs from -9.2 to 9.2.
    const Vec2 at = (cell - Vec2(settings.columns - 1, settings.rows - 1) * 0.5f) * settings.gap;
    spots.push_back(settings.at + Vec3(at.x, 0, at.y));
  }
  for (int kind = 0; kind < Kinds; ++kind) {
    const auto& look = kLooks[kind];
    // The sets share their spots, so an index means the same place in each.
    m_things[kind] = Add<Pickups>(
        look.model,
        {.model = look.model, .size = look.size, .hover = look.hover, .spots = spots, .there = kind == Coin});
  }
}

void CoinField::Wake() {
  for (int kind = 0; kind < Kinds; ++kind) {
    m_things[kind]->m_collector = m_player;
    m_things[kind]->OnTaken.Add(*this, [this, kind](int spot) {
      Pay(kind);
      After(Random::Between(kFastest, kSlowest), [this, spot] { GrowBack(spot); });
    });
  }
}

void CoinField::Pay(int kind) {
  switch (kind) {
    case Coin: return m_wallet->coins->AddMoney(m_worth->Value() * m_wallet->coins->m_moneyMultiplier);
    case Gem: return m_wallet->gems->AddMoney(1);
    default: m_wallet->cups->AddMoney(1);
  }
}

void CoinField::GrowBack(int spot) {
  const float luck = Random::Share();
  // A draw of 0.03 gives a cup, 0.08 a gem, and anything from 0.12 up a coin.
  m_things[luck < kCups ? Cup : luck < kCups + kGems ? Gem : Coin]->Put(spot);
}
