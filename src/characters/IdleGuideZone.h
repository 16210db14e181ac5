#pragma once

#include "characters/Character.h"
#include "ui/GuideLine.h"

// Shows a player who lingers where else there is something to do. On a trigger.
class IdleGuideZone : public Component {
 public:
  Ref<Transform> m_player;  // none: whoever comes in first
  Ref<GuideLine> m_guideLine;
  std::vector<Ref<Transform>> m_gamePoints;
  Tag m_playerTag = kPlayerTag;
  float m_idleTime = 30;  // seconds

  void ShowGuide();
  void HideGuide();

 protected:
  void Wake() override { m_guideLine->object().SetActive(false); }
  void Frame() override;
  void TriggerEntered(Collider& other) override;
  void TriggerLeft(Collider& other) override;
  void TurnedOff() override { Leave(); }

 private:
  void Leave();

  bool m_playerInside = false;
  bool m_guideShown = false;
  float m_timer = 0;
};
