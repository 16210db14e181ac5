#pragma once

#include "collections/album/CollectibleManager.h"
#include "engine/effects/SpriteRenderer.h"
#include "games/obby_course/IObbyActivatable.h"

// Can be used for four seconds at a time, while it flashes, and then is gone for ten.
class Obby_BlinkingInteract : public Component {
 public:
  Ref<EventInteract> m_interact;
  Ref<SpriteRenderer> m_renderer;

 protected:
  void Begin() override { Start(Blink()); }

 private:
  Routine Blink() {
    constexpr float kHidden = 10, kFlash = 0.2f;
    constexpr int kFlashes = 20;
    while (true) {
      m_renderer->Enable(false);
      m_interact->OnExitRange();
      m_interact->UnregisterSelf();
      co_await Seconds(kHidden);
      m_interact->RegisterSelf();
      m_renderer->Enable();
      for (int i = 0; i < kFlashes; ++i) {
        co_await Seconds(kFlash);
        m_renderer->SetColour(i % 2 ? Colours::Blue : Colours::Red);
      }
    }
  }
};

// Whoever uses it has one more in his album.
class Obby_CollectibleUnlockInteract : public Component {
 public:
  std::string m_name;
  int m_id = 0;

 protected:
  void Wake() override {
    TriggerActionOf(*this).Add(*this, [this] { CollectibleManager::Instance->Unlock(m_id); });
  }
};
