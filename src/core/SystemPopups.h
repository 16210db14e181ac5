#pragma once

#include "engine/time/Time.h"
#include "ui/popups/BasePopup.h"

// A dialog that stops the game and fades in over everything.
class BlockingPopup : public BasePopup {
 public:
  void Show() override;

 protected:
  struct Message {
    const char* title;
    const char* icon;
    const char* text;
    const char* button;
  };
  ButtonEffectLogic& AddMessage(const Message& message);
  void FadeOut();

 private:
  PauseReason m_pause;
};

// There for as long as the device has no network.
class NoInternetPopup : public BlockingPopup {
 public:
  void Build();
  void Hide() override;

 protected:
  void Wake() override;
  void Frame() override;

 private:
  Ref<ButtonEffectLogic> btnWifi;
};

// Stays for the rest of the run.
class ForceUpdatePopup : public BlockingPopup {
 public:
  void Build();
  void Hide() override {}

 protected:
  void Wake() override;

 private:
  Ref<ButtonEffectLogic> buttonForce;
};
