#pragma once

#include "engine/objects/Component.h"

// Keeps what the player has reached on the bridge. It loads that a second after the start, and stores nothing before.
// Whatever changes is stored in the same frame: what he pays, and what he gets for it.
class G67_ProgressSaver : public Component {
 public:
  static constexpr float kLoadsAfter = 1;  // seconds

  void LoadProgress();
  void SaveProgress() const;

 protected:
  void Begin() override;
  void LateFrame() override;
  void TurnedOff() override { SaveProgress(); }
  void ApplicationPaused(bool paused) override {
    if (paused) SaveProgress();
  }
  void ApplicationFocused(bool focused) override {
    if (!focused) SaveProgress();
  }
  void ApplicationQuits() override { SaveProgress(); }

 private:
  bool m_loaded = false, m_changed = false;
};
