#pragma once

#include "engine/cameras/FixedRig.h"
#include "engine/effects/Particles.h"
#include "engine/interface/Group.h"
#include "games/punch_wall/FallingWall.h"

class PunchWallController;

// Now and then lets a wall fall from the sky, which takes some 20 to 34 punches and pays for each.
class WallSpawner : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Registers;
  static constexpr float kFallsFrom = 7;  // metres
  static inline Ref<WallSpawner> Instance;

  float m_every = 60;  // seconds; not while he trains
  std::vector<Ref<FallingWall>> InactiveWalls, ActiveWalls;
  std::vector<Ref<Transform>> m_spawnPositions;
  Ref<Object> m_droppingCollisionBox;  // marks where one will land
  Ref<PunchWallController> m_punchWallScript;
  Ref<Particles> m_slamParticle;
  Ref<FixedRig> m_cutsceneCam;  // shows the first one that ever falls; stands where it sees the first place
  std::vector<Ref<Group>> m_buttons;  // out of sight meanwhile
  Event<FallingWall&> OnWallSpawned;

  void SpawnWall();  // nothing happens where there is no wall or no place left
  FallingWall* TakeWall();
  void ReturnWall(FallingWall& wall);

 protected:
  void Wake() override;

 private:
  void ShowCutscene(const FallingWall& wall);
  void LetPlay(bool plays);
  void Slam(FallingWall& wall);

  std::vector<int> m_currentSpawnPosIds;  // the places that are free
  Vec3 m_offset{0};                       // from a place to the camera
};
