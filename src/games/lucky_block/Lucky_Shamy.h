#pragma once

#include "gameplay/bots/WalkingGiant.h"

class BrainrotInteract;

// Lives at the far end, and comes for whoever carries a creature away, nearest first, or hammers at his blocks. Who
// stops hammering is forgotten after a while. The player is spared until he has learned how everything goes.
class Lucky_Shamy : public WalkingGiant {
 public:
  Ref<Transform> posBoss;  // where he lives
  Ref<Object> frozen;      // what is seen while he can't move

  void SetFrozen(bool isFrozen);
  Object* Chased() const;  // none: he is at home, or on his way
  bool IsHome() const { return m_state == State::Idle; }

 protected:
  void Wake() override;
  void Begin() override { Start(Live()); }

 private:
  enum class State { Idle, Chase, Back };

  static bool Spares(const Object& who);
  void HandleBlockHit(Object& hitter);
  void HandleBrainrotTaken(BrainrotInteract& creature, Object& carrier);
  void ForgetCarrier(Object& carrier);
  void GoBack();
  void GiveUp();
  Ref<Object> NearestCarrier() const;
  Routine Live();
  Routine TurnAtHome();

  State m_state = State::Idle;
  Ref<Object> m_miner, m_carrier;
  std::vector<Ref<Object>> m_carriers;
  float m_sinceHit = 0;  // seconds since the miner's last blow
  bool m_busy = false;   // slaps
};
