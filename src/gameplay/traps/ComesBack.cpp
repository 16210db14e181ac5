/*
 * UseUp marks the object as used, hides it and starts a timer that ends in ComeBack. Without a
 * delay it is neither marked nor hidden, and only OnUsed is raised.
 */
#include "gameplay/traps/ComesBack.h"

#include "engine/time/Time.h"

float ComesBack::Remaining() const { return m_used ? static_cast<float>(std::max(m_backAt - Time::Now(), 0.0)) : 0; }

void ComesBack::SetVisible(bool visible) {
  for (Renderer* renderer : object().FindAllBelow<Renderer>(Search::All)) renderer->Enable(visible);
  for (Collider* collider : object().FindAllBelow<Collider>(Search::All)) collider->Enable(visible);
}

// Its time runs on while it is switched off.
void ComesBack::UseUp(Leaves what) {
  if (RespawnDelay > 0) {
    m_used = true;
    m_backAt = Time::Now() + RespawnDelay;
    // Another use starts the wait anew; the earlier timer would end it too soon.
    m_return.Stop();
    m_return = After(RespawnDelay, [this] { ComeBack(); });
    if (what == Leaves::Nothing) SetVisible(false);
  }
  OnUsed.Raise();
}

void ComesBack::ComeBack() {
  // Cleared before OnBack, whose listeners so find it usable again.
  m_used = false;
  SetVisible(true);
  OnBack.Raise();
}
