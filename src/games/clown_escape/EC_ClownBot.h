#pragma once

#include "engine/cameras/CameraRig.h"
#include "engine/physics/TriggerRelay.h"
#include "gameplay/chases/RoomGuard.h"

// Guards a tent with a custard pie. He isn't seen until somebody comes in: then he pops up at his post, and runs a
// moment later. Whom he touches sees the pie fly, and is dead, as his hands are deadly. Then he is out of sight again.
class EC_ClownBot : public RoomGuard {
 public:
  Ref<Object> m_graphic;
  Ref<TriggerRelay> m_hands;       // what he touches people with
  Ref<CameraRig> m_camera;         // shows a catch
  Ref<Transform> m_pie, m_splash;  // what flies there, and where it lands
  SoundClip m_popSound = "horn", m_pieSound = "pie-splats", m_foolClip = "clown-laughs";
  float m_noticeSeconds = 0.9f;  // between the two

  void SetModelVisible(bool visible);

 protected:
  void Begin() override;
  void Notice(Object& who) override;

 private:
  Routine PopUp(Ref<Object> who);
  void Catch(Object& who);
  void ThrowPie();
  void EndCatch();

  Ref<Object> m_caught;
  Vec3 m_pieInHand{0};
  RoutineHandle m_popUp;
};
