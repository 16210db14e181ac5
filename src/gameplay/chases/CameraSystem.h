#pragma once

#include "characters/player/PlayerView.h"
#include "engine/events/Event.h"
#include "gameplay/chases/CloseUpRig.h"

#include <optional>

// On the player's character: what the screen shows. As a rule that is his own view, from behind or through his eyes;
// for a moment it is whoever has seen or caught him, from close by. He is neither seen nor moves then. However he comes
// back to a checkpoint, the view is his own again.
class CameraSystem : public Component {
 public:
  static inline Ref<CameraSystem> Instance;

  Ref<CameraRig> botCamAngry;
  Ref<Object> playerTarget;  // what is seen of him; none: his figure
  Event<bool> OnCloseUp;     // begins or ends: the screen leaves it the room

  void SetBotView(bool attack, CameraRig* caught = nullptr);  // with the rig of who has caught him
  void SetGunView(bool aiming);                               // his own: through his eyes, or from behind
  void ShowGunCamera() { SetGunView(true); }
  void ShowPlayer();  // his own, as he moves now
  void HoldPlayer();  // he stands still until the next close-up is over
  bool IsCloseUp() const { return bool(m_closeUp); }
  bool LooksThroughEyes() const { return m_behind.has_value(); }

 protected:
  void Wake() override;

 private:
  struct Settings {  // of the player's view
    float distance, lowest, highest, pitch, pitchSpeed;
    Vec3 offset;
  };
  static Settings Exchange(const Settings& settings);
  void LookThroughEyes(bool on);
  void Show(CameraRig* closeUp);
  void Hold(bool held);

  Ref<CameraRig> m_closeUp;
  bool m_holds = false;
  std::optional<Settings> m_behind;  // as it was before he looked through his eyes
};

// A rig for one: it waits, switched off.
CloseUpRig& AddCloseUp(Vec3 at, Transform& lookAt);
