#pragma once

#include "engine/interface/Image.h"

// A red dot on a button: there is something for the player behind it.
class RedNoticeBadge : public Component {
 public:
  Ref<Object> m_redNotice;

  void Build();

  void SetVisible(bool visible) { m_redNotice->SetActive(visible); }
  void ShowAfter(float seconds);  // hidden until then
  void StopAll() { CancelCalls(); }
};
