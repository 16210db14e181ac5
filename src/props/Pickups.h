#pragma once

#include "engine/effects/Particles.h"
#include "engine/events/Event.h"

// Things of one kind that lie about, such as coins. Whoever runs over one has it, however fast he is.
//
//   auto& coins = Add<Pickups>("Coins", {.spots = {{0, 0, 4}, {0, 0, 6}}});
//   coins.m_collector = player.character.transform();
//   coins.OnTaken.Add(*wallet.coins, [&money = *wallet.coins](int) { money.AddMoney(5); });
class Pickups : public Component {
 public:
  struct Settings {
    const char* model = "coin";
    float size = 0.95f, hover = 0.55f;  // times that of the model; metres
    std::vector<Vec3> spots;            // in the world
    bool there = true;                  // at first
  };
  void Build(const Settings& settings);

  Ref<Transform> m_collector;
  Event<int> OnTaken;  // which of the spots is empty now

  void Put(int spot) { m_there[static_cast<std::size_t>(spot)] = true; }
  void PutAll() { m_there.assign(m_settings.spots.size(), true); }

 protected:
  void TurnedOn() override;
  void Frame() override;
  void LateFrame() override;

 private:
  Settings m_settings;
  std::vector<bool> m_there;
  Vec3 m_collectorWas{0};
  Ref<Particles> m_glitter;
  std::vector<Mat4> m_matrices;
};
