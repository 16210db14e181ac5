#pragma once

#include "core/CountdownText.h"

// Over the pads where the player calls a giant: the minutes until that is free again.
class G67_Free999UI : public Component {
 public:
  int countdownMinutes = 15;
  Event<bool> OnReadyChanged;

  std::vector<Ref<Text>> m_texts;

  bool IsReady() const { return m_isReady; }
  void Restart();

 protected:
  void Begin() override;

 private:
  void SetReady(bool ready) { OnReadyChanged.Raise(m_isReady = ready); }
  bool m_isReady = false;
};
