#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Image.h"

class G67_SummonZone;

// Fills while the player stands where giants are called. Once it is full, one comes.
class G67_ProgressBarUI : public Component {
 public:
  static constexpr float kSeconds = 3;

  struct Settings {
    At at = At::Bottom(520);
  };
  void Build(const Settings& settings);

  Ref<Image> _processBar;
  Event<> OnFilled;

  void Follow(G67_SummonZone& zone);

 protected:
  void Frame() override;
  void TurnedOff() override { SetFilling(false); }

 private:
  void SetFilling(bool fills);

  Ref<Object> m_shown;
  float m_fill = 0;
  bool m_fills = false;
};
