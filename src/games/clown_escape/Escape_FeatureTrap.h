#pragma once

#include "characters/checkpoints/CheckpointManager.h"

// On the player: pads make him faster or let him jump higher, until he dies, is brought to a checkpoint or reaches the
// next one. A second pad of a kind adds nothing.
class Escape_FeatureTrap : public Component {
 public:
  static inline const Tag kSpeedPad{"speed pad"}, kJumpPad{"jump pad"};

  Ref<CheckpointManager> m_checkPointManager;
  float m_speedBuff = 17, m_airBuff = 14, m_jumpBuff = 4;  // metres a second
  Ref<Object> m_particalSpeed, m_particalJump;             // seen meanwhile; may be missing

  bool IsFast() const { return m_isBuffSpeed; }
  bool JumpsHigh() const { return m_isJumpSpeed; }

 protected:
  void Wake() override;
  void TurnedOff() override { EndBuffs(); }
  void TriggerEntered(Collider& other) override;

 private:
  void SetSpeed(bool on);
  void SetJump(bool on);
  void EndBuffs();

  bool m_isBuffSpeed = false, m_isJumpSpeed = false;
};
