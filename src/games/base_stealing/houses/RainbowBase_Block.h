#pragma once

#include "engine/effects/Particles.h"
#include "engine/interface/Text.h"
#include "engine/models/Figure.h"

// Walks about, and offers the looks that a house can have, one after the other. Two advertisements get one, and from
// then on each gets one.
class RainbowBase_Block : public Component {
 public:
  struct Settings {
    std::vector<Vec3> path;  // it comes at the first point, and goes at the last
  };
  void Build(const Settings& settings);

  Ref<Text> adsAmountText, nameText;
  Ref<Object> getIndicator;
  Ref<Particles> deSpawnParticle;
  Ref<Figure> m_look;
  std::vector<Vec3> m_posList;
  float m_moveSpeed = 1.6f;

  void OnAdWatched(int skin);
  int OfferedSkin() const { return m_skinIndex; }

 protected:
  void Wake() override;
  void TurnedOn() override;

 private:
  Routine Patrol();
  void ShowOffer();
  void Grant(int skin);
  void Despawn();
  void Leave();
  void Respawn() { object().SetActive(true); }

  int m_adsWatched = 0;
  int m_skinIndex = 1;
};
