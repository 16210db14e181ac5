#pragma once

#include "engine/interface/Rect.h"
#include "engine/time/TweenHandle.h"

// The pointer of a wheel of fortune: it flicks at every marker that passes.
class LuckySpinPointer : public Component {
 public:
  std::vector<Ref<Rect>> m_tfs;  // the markers, in the order in which they pass

  void Run();
  void Stop();

 protected:
  void Wake() override { Enable(false); }
  void LateFrame() override;

 private:
  std::size_t m_currentIndx = 0;
  TweenHandle m_flick;
};
