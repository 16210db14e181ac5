#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "gameplay/machines/MotorTriggerZone.h"

// A pad whose ring empties while the player stands there and reads nothing else. Then something happens, as a rule an
// advertisement.
class RingPad : public MotorTriggerZone {
 public:
  struct Settings {
    Vec3 at{0};
    float radius = 1.3f;
    float yaw = 0;  // of who reads it, as he comes
    Colour colour = Colours::Usable;
  };
  void Build(const Settings& settings);

  Ref<Image> missionFill;  // the ring
  Ref<Object> m_adIcon;    // that it costs advertisements, and how many:
  Ref<Text> m_adText;
  float m_duration = 0.5f;  // seconds
  Event<> OnEmpty;
  bool m_refills = true;  // when the player steps off: what would have happened doesn't

 protected:
  virtual bool CanFill() { return true; }  // asked when he comes
  virtual void OnRingEmpty() { OnEmpty.Raise(); }
  void RefillRing();

  void OnMotorEnter(CharacterMotor& motor) override;
  void OnMotorExit(CharacterMotor& motor) override;
  void TurnedOff() override;
  void Frame() override;

 private:
  bool m_empties = false;
};
