/*
 * Loops: waits out the cooldown, points its two hands at the parts of the first row that holds,
 * and hides them after the duration, or sooner if that row stops holding.
 */
#include "ui/lessons/HintGesture.h"

#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"

void HintGesture::Build() {
  m_gesture = Add<HandGesture>("Hint");
  m_gesture2 = Add<HandGesture>("Hint behind it");
}

Routine HintGesture::Hint() {
  while (true) {
    co_await Seconds(CheckCooldown);
    const auto row = std::ranges::find_if(m_rows, [](const Row& candidate) { return candidate.affordable(); });
    if (row != m_rows.end()) {
      if (row->button) m_gesture->PointAt(*row->button);
      if (row->tab) m_gesture2->PointAt(*row->tab);
    }
    const double end = Time::Now() + CheckDuration;
    // Without a row it still waits the full time, so a round lasts 60 + 10 = 70 s by default. The
    // row points into m_rows, which must stay as it is meanwhile.
    co_await Until([&] { return Time::Now() >= end || (row != m_rows.end() && !row->affordable()); });
    Hide();
  }
}

void HintGesture::Hide() {
  for (const Ref<HandGesture>& hand : {m_gesture, m_gesture2})
    if (hand) hand->Hide();
}
