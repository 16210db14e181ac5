#pragma once

#include "characters/gear/GearBase.h"

// A tool that is used with a button: it swings, and then needs a moment. Subclasses say what the swing does.
class ActionGear : public GearBase {
 public:
  float m_cooldown = 0.5f;  // seconds between two uses
  std::string ActionName = "swing";

  void OnSetup() override;
  void Tick(float dt) override;
  void Use() override;

 protected:
  virtual void GearAction();

  Ref<Transform> m_owner;  // the character
  bool m_isPlayer = false;

 private:
  bool m_coolsDown = false;
  float m_remaining = 0;
};
