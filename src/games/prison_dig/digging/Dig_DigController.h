#pragma once

#include "engine/effects/Particles.h"
#include "engine/physics/HitPoint.h"
#include "gameplay/digging/DiggableGround.h"
#include "games/prison_dig/Dig_Assets.h"

class Dig_ItemInteract;
class Dig_ItemScatter;
class Dig_ShovelAnimationAddon;

// Swings the shovel, and makes the hole. The tunnel is kept with each swing.
class Dig_DigController : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static inline Ref<Dig_DigController> Instance;

  Ref<DiggableGround> ground;
  Ref<Dig_ItemScatter> itemManager;
  Ref<Dig_ShovelAnimationAddon> animAddon;
  Ref<Particles> m_dirt;

  void RequestDig();                         // a swing begins, if he may
  bool IsEarthAhead() const;                 // where he looks, and in reach
  bool HasWorkHere() const;                  // he sees a find, or could look at earth in reach
  bool HasReachedVein() const;               // with his tunnel: the one that leads out
  void Dig();                                // it hits
  void BotDig(Vec3 origin, Vec3 direction);  // of any length; costs and finds nothing
  void ResetTerrain();

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;

 private:
  bool HasEnergy() const;
  std::optional<HitPoint> Ahead() const;
  bool CanAim();
  const Dig_ItemInteract* FindVisible() const;
  std::optional<Vec3> FindEarth() const;  // the nearest that he could look at, and reaches
  bool HelpsToAim();
  void Carve(Vec3 centre, const ShovelUpgradeData& shovel);
  void TellWhoScratches(int firmness, int strength);

  bool ready = true;
  float timer = 0;
  HitPoint m_aimed;
  int m_scratches = 0;             // the strength that he was told of
  double m_helpedAt = -kInfinity;  // to aim
};
