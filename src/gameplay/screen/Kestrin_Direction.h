#pragma once

#include "engine/effects/Line.h"
#include "engine/navigation/WayAhead.h"
#include "gameplay/lessons/TutorialParticipant.h"

// A line on the ground that runs from the player to what his tutorial is about. A mode says what that is.
class Kestrin_Direction : public Component, public TutorialParticipant {
 public:
  float speed = 1;              // of the line's texture, in lengths of it a second
  bool m_roundCorners = false;  // in buildings with a mesh to walk on: it ends at the next corner of the way
  Ref<Line> line;
  Ref<Transform> player;

  Line& AddArrows(Transform& from);  // a line of its own, from the player; its arrows run by themselves

  virtual void Init();
  virtual bool HasTarget() const { return bool(m_target); }
  virtual void ResolveTarget() = 0;  // sets the target for the present step, or leaves it as it is

  Transform* GetTarget() const { return m_target.Get(); }
  void RefreshLine();
  void SetActiveFlag(bool active) { m_active = active; }

  bool IsTutorialActive() const override { return m_active; }
  void BeginTutorial() override;
  void EndTutorial() override;

 protected:
  void Frame() override;

  Ref<Transform> m_target;
  bool m_flat = false;  // ends at the height at which it begins

 private:
  void Place();

  WayAhead m_way;
  float m_height = 0.51f;
  float m_offset = 0;
  bool m_active = false;
};
