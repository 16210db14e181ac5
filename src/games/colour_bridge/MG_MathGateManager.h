#pragma once

#include "engine/events/Event.h"
#include "engine/events/PerScene.h"
#include "engine/sound/SoundClip.h"
#include "games/colour_bridge/MG_MathGate.h"

// Knows which gate comes next: only that one shows its sum.
class MG_MathGateManager : public Component {
 public:
  static inline Ref<MG_MathGateManager> Instance;

  std::vector<Ref<MG_MathGate>> gates;  // in the order of the way
  SoundClip passAudio = "right";
  static inline PerScene<Event<>> OnGatesReset;

  int GateCount() const { return static_cast<int>(gates.size()); }
  void OnGatePassed(const MG_MathGate& gate);
  void ResetGates();  // other sums, from the first one on

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override { ResetGates(); }

 private:
  void UpdateVisible() const;
  int m_current = 0;
};

// Where the player comes back to the first gate.
class MG_ResetTrigger : public Component {
 protected:
  void TriggerEntered(Collider& other) override {
    if (other.HasTag(kPlayerTag) && MG_MathGateManager::Instance) MG_MathGateManager::Instance->ResetGates();
  }
};
