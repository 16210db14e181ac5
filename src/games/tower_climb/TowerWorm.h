#pragma once

#include "characters/Layers.h"
#include "characters/bots/WaypointNode.h"
#include "engine/events/Event.h"
#include "engine/events/PerScene.h"

enum class WormState { Idle, Lock, ChasingDown, ChasingUp, Lingering, Returning };

class WormWaypoint : public WaypointNode {
 public:
  bool IsScanPoint = false;  // on its way home it looks around here
};

// Lives in the tower and hunts whoever climbs its part of it. It keeps to its own way, down along one chain of
// waypoints and up along another; so who stands beside it isn't touched. Who hides isn't hunted.
class TowerWorm : public Component {
 public:
  static inline PerScene<std::vector<Ref<TowerWorm>>> All;
  static TowerWorm* NearestTo(Vec3 place);  // none: there is no worm
  static bool AnyHunts(const Object& who);
  static bool AnyThreatens(Vec3 place, float within);

  Ref<Transform> SpawnWaypoint;                              // its home
  std::vector<Ref<WormWaypoint>> DescendChain, ReturnChain;  // in the order in which it takes them
  float ChaseSpeed = 3, ReturnSpeed = 1.2f;                  // metres a second
  float DetectRange = 10;
  LayerMask TargetLayer = LayerMask(kCharacterLayer) | kRunnerLayer;
  float LockDuration = 1.2f;  // seconds in which it stares before it comes
  float LingerDuration = 6;
  float ScanPauseMin = 0.5f, ScanPauseMax = 1.5f;
  float IdleScanDelay = 1;
  float WaypointArrivalDist = 0.3f;
  LayerMask GroundLayer = kDefaultLayer;
  float GroundRayDistance = 5;
  float DirectionSwitchThreshold = 2.5f;  // metres above or below it at which a hunt turns around
  int SafeZoneLingerBuffer = 2;           // waypoints above the nearest one at which it begins to linger
  float ChainEndWaitDuration = 4;
  bool PreferPlayer = false;  // while he is near:
  float PlayerPriorityRange = 20;
  Ref<Transform> HeadBone;  // looks at whom it hunts; may be missing
  float HeadRotateSpeed = 5;

  Event<WormState> OnStateChanged;

  Object* Target() const { return m_target.Get(); }
  WormState State() const { return m_state; }
  bool Hunts(const Object& who) const;  // it is on its way to him
  bool Threatens(Vec3 place) const;     // it comes down the way, and will soon be there
  void ClearTarget() { SetTarget(nullptr); }

 protected:
  void Wake() override { All->emplace_back(*this); }
  void Begin() override;
  void Frame() override;
  void LateFrame() override;

 private:
  using Chain = std::vector<Ref<WormWaypoint>>;

  static bool IsValid(const Object* who);
  Object* FindTarget() const;
  float GroundHeight(Vec3 point) const;
  int NearestIndex(const Chain& chain) const;
  int ReturnStartIndex() const;

  void SetTarget(Object* target);
  void SetState(WormState state);
  void ChooseChase(const Object& target);
  bool ChaseAnother();  // false: there is nobody

  void ChaseDown(float dt);
  void ChaseUp(float dt);
  void Linger(float dt);
  void Return(float dt);
  void GoUp(WormState how);
  void GoDown(WormState how);
  void GoHome();
  bool Scans(float dt);  // looks around; false: it doesn't, or is done with it
  void StartScan();
  bool Follow(const Chain& chain, int& index, float speed, float dt);  // whether it has come to the next one
  bool MoveTowards(Vec3 place, float speed, float dt);

  Ref<Object> m_target;
  WormState m_state = WormState::Idle;
  float m_stateTimer = 0;
  bool m_scanning = false;
  float m_scanTimer = 0, m_scanPause = 0;
  int m_descendIndex = 0, m_returnIndex = 0;
  float m_chainEndTimer = 0;
  Quat m_headRest = kNoRotation, m_headTurn = kNoRotation;
};
