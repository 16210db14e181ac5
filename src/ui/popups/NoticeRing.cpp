/*
 * Shows a text at the next place of a ring and frees that place after a fixed time.
 */
#include "ui/popups/NoticeRing.h"

#include "engine/time/Tween.h"

void NoticeRing::ShowNotice(std::string_view text, bool refuses) {
  m_busy.resize(notifies.size());
  const std::size_t place = m_next;
  // A dropped text raises no event and leaves the turn where it is. Without any places this also
  // returns before the modulo by 0.
  if (place >= m_busy.size() || m_busy[place]) return;
  m_busy[place] = true;
  m_next = (place + 1) % m_busy.size();
  OnAnyNotice.Raise(refuses);
  txtNotifies[place]->SetText(text);
  notifies[place]->SetActive(true);
  Tween(notifies[place]->transform()).ScaleTo(1).From(0.6f).For(0.25f).Ease(Ease::OutBack);
  After(m_seconds, [this, place] {
    m_busy[place] = false;
    notifies[place]->SetActive(false);
  });
}
