#pragma once

#include "engine/interface/Rect.h"
#include "engine/time/TweenHandle.h"

// The pointer of a wheel of fortune: it flicks at every peg that passes. Pegs go by from right to left.
class LuckySpinPointer : public Component {
 public:
  std::vector<Ref<Rect>> m_tfs;  // the pegs, in the order in which they pass

  void Run();
  void Stop();

 protected:
  void Wake() override { Stop(); }
  void LateFrame() override;

 private:
  bool HasPassed(const Rect& peg) const { return peg.Position().x < Position().x; }

  std::size_t m_currentIndx = 0;
  TweenHandle m_flick;
};
