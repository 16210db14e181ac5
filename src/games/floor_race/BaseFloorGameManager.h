#pragma once

#include "characters/Visitors.h"
#include "collections/CupPickup.h"

// The rhythm of the floor: a pause, a warning, a level, and then what comes up to that level. Whoever brings a hazard
// derives from this. Also takes the player from the end of the track back to its start.
class BaseFloorGameManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;  // others listen to it when they wake
  static inline Ref<BaseFloorGameManager> Instance;

  float floorSpeed = 8;          // seconds for which the hazard moves
  float floorTimeDuration = 20;  // seconds of pause
  Ref<Visitors> portalTrigger;
  Ref<CupPickup> _cupScript;
  Ref<Transform> respawnPos;  // the start of the track
  int floorLevel = 0;         // how high it comes, or came last

  Event<> OnWarned;      // it is about to come
  Event<int> OnCalled;   // to this level
  Event<> OnHazardOver;  // the floor is dry again
  Event<> OnRunAgain;    // the cup is there again; so is what else is found on a run

  bool IsFloorSafe() const { return !m_warned; }
  int CalledLevel() const { return m_called; }  // 0 while the floor is dry, and until the level is known

  void RunAgain();
  virtual void AbortHazard() {}  // the player was revived
  void ShowTrainingHintOnce();
  void HideTrainingHint();

 protected:
  void Wake() override;
  void Begin() override { Start(Floor()); }

  virtual void StartHazard() = 0;
  virtual void EndHazard();  // whoever has started it calls this once it is over
  bool HazardRuns() const { return m_hazardRuns; }

 private:
  Routine Floor();

  bool m_warned = false;
  int m_called = 0;
  bool m_hazardRuns = false;
  bool m_hintShown = false;
};
