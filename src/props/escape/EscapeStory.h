#pragma once

#include "gameplay/CourseHub.h"
#include "gameplay/fights/Gun.h"
#include "props/escape/EscapeScreen.h"

// What happens to somebody who escapes, and the fight for which he finds a gun: until it is over he looks through his
// own eyes. A death interrupts it. A subclass knows who is after him, and what he fights.
class EscapeStory : public CourseHub {
 public:
  Ref<EscapeScreen> screen;
  Ref<Object> player;
  Ref<Particles> carExplosion;  // of whoever dies at the wheel
  Ref<Gun> gunObject;
  Ref<Object> gunPickup;   // lies there until the fight
  Ref<Object> skinOffers;  // nobody tries on clothes in the fight

  virtual void StartCombat();  // also when he takes the gun
  bool IsInCombat() const { return isInCombat; }

 protected:
  void Wake() override;
  void OnPlayerDied() override;
  virtual void ShowCombat(bool shown) const;  // what belongs to it on the screen, and in his hand
  virtual void LeaveCombat();
  void LookThroughEyes(bool on) const;

 private:
  bool isInCombat = false;
};
