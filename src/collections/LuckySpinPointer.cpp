/*
 * Follows the pegs of a turning wheel and flicks the pointer whenever the awaited one has crossed
 * it. Run() picks the first peg to wait for, and LateFrame() goes round the list from there.
 */
#include "collections/LuckySpinPointer.h"

#include "engine/time/Tween.h"

namespace {
constexpr float kPushed = 152.84f, kAtRest = 180;  // degrees; it hangs down
}

void LuckySpinPointer::Run() {
  Enable();
  float highest = -kInfinity;
  for (std::size_t i = 0; i < m_tfs.size(); ++i) {
    // Of the pegs still to come, the highest is the nearest.
    if (HasPassed(*m_tfs[i]) || m_tfs[i]->Position().y <= highest) continue;
    highest = m_tfs[i]->Position().y;
    m_currentIndx = i;
  }
}

void LuckySpinPointer::LateFrame() {
  if (m_tfs.empty() || !HasPassed(*m_tfs[m_currentIndx])) return;
  m_currentIndx = (m_currentIndx + 1) % m_tfs.size();
  m_flick.Stop();
  m_flick = Tween(transform()).EulerLocalTo({0, 0, kAtRest}).From({0, 0, kPushed}).For(0.2f);
}

void LuckySpinPointer::Stop() {
  Enable(false);
  m_flick.Stop();
  transform().SetLocalEulerAngles({0, 0, kAtRest});
}
