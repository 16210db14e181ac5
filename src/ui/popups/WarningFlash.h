#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Image.h"

// A picture over the whole screen that pulses when there is danger.
class WarningFlash : public Component {
 public:
  static inline Ref<WarningFlash> Instance;

  Sprite m_warningSprite, m_flashingSprite;
  Ref<Image> m_image;
  Ref<Group> m_canvasGroup;
  Ref<Image> m_warningImage;  // there during the endless warning

  void Flash(bool useWarningSprite);  // twice
  void StartWarning();                // until it is stopped
  void Stop();

 protected:
  void Wake() override;
};

// A red rim around the screen of a game, with a sign while the warning lasts.
WarningFlash& AddWarningFlash(Sprite sign, const At& at);
