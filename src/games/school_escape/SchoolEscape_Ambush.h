#pragma once

#include "engine/physics/Collider.h"
#include "props/escape/EscapeScreen.h"

// On a trigger, what happens once to whoever enters it. It works again for a player who comes back to a checkpoint.
class SchoolEscape_Ambush : public Component {
 public:
  Ref<Object> player;
  Ref<EscapeScreen> screen;

 protected:
  void Begin() override;
  void TriggerEntered(Collider& other) override;
  virtual void Spring() = 0;
  virtual void Rearm() { m_fired = false; }

 private:
  bool m_fired = false;
};
