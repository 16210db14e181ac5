#pragma once

#include "engine/events/Event.h"
#include "engine/interface/ProgressBar.h"

class G67_SummonZone;

// Fills while the player stands where giants are called. Once it is full, one comes.
class G67_ProgressBarUI : public Component {
 public:
  static constexpr float kSeconds = 3;

  struct Settings {
    At at = At::Bottom(520);
  };
  void Build(const Settings& settings);

  Event<> OnFilled;

  void Follow(G67_SummonZone& zone);

 protected:
  void Frame() override;
  void TurnedOff() override { SetFilling(false); }

 private:
  void SetFilling(bool fills);

  Ref<ProgressBar> m_bar;
  float m_fill = 0;
  bool m_fills = false;
};
