#pragma once

#include "characters/Visitors.h"
#include "ui/markers/GuideLine.h"

// Shows a player who lingers where else there is something to do. On a trigger.
class IdleGuideZone : public Visitors {
 public:
  Ref<Transform> m_player;  // none: whoever comes in first
  Ref<GuideLine> m_guideLine;
  std::vector<Ref<Transform>> m_gamePoints;
  float m_idleTime = 30;  // seconds

  void ShowGuide();
  void HideGuide();

 protected:
  void Wake() override { HideGuide(); }
  void Frame() override;
  void Came(Collider& who) override;
  void Went(Collider& who) override;

 private:
  bool m_playerInside = false;
  bool m_guideShown = false;
  float m_timer = 0;
};
