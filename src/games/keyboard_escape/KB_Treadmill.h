#pragma once

#include "characters/Visitors.h"
#include "engine/events/PerScene.h"
#include "engine/interface/Text.h"
#include "gameplay/using/EventInteract.h"

// Who stands on it runs without getting anywhere, and gains more speed than elsewhere. The better ones are locked until
// enough advertisements have been watched.
class KB_Treadmill : public Visitors {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 90;
    float multiplier = 1;
    int ads = 0;
    bool inCheckpoint = false;
  };
  void Build(const Settings& settings);

  static inline PerScene<Event<KB_Treadmill&>> PlayerEnterTreadmill, PlayerExitTreadmill, PlayerUnlockTreadmill;

  Ref<EventInteract> m_interact;  // unlocks it; may be missing
  float m_multiValue = 1;
  Ref<Text> m_trainingText;
  Ref<Transform> m_display;
  bool isInCheckPoint = false;  // in a room: no lesson leads there

  bool IsUnlocked() const { return m_unlocked; }
  void Relock();             // ends the training of who is on it
  void Offer(bool offered);  // nobody sees a locked one that can't be opened

 protected:
  void Wake() override;
  void Begin() override;
  void Came(Collider& who) override;
  void Went(Collider& who) override;

 private:
  bool NeedsAds() const { return m_interact && m_interact->m_hasAds; }
  void OnAdWatched();
  void Unlock();
  void StartTraining();
  void EndTraining();
  void ShowState();

  bool m_unlocked = true, m_offered = true;
  bool m_playerOn = false;
};
