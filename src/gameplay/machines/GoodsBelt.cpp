/*
 * Draws ids in batches and hands them to Send: the first batch at once, spread along the belt,
 * then one at a time from its start.
 */
#include "gameplay/machines/GoodsBelt.h"

#include "engine/time/Tween.h"

Vec3 GoodsBelt::FillPosition(int place) const {
  if (maxSpawned < 2) return startPos->Position();
  // With 10 things and a reach of 1, place 3 gives 3 / 9, a third of the way. A single thing would
  // divide by zero, hence the test above.
  const float share = Clamp01(static_cast<float>(place) / static_cast<float>(maxSpawned - 1) * m_firstReach);
  return Lerp(startPos->Position(), endPos->Position(), share);
}

TweenHandle GoodsBelt::Ride(Transform& thing, Vec3 from, Vec3 to, float speed, std::function<void()> arrived) {
  thing.SetPosition(from);
  thing.SetForward(Flat(to - from));
  return Tween(thing).MoveTo(to).AtSpeed(speed).Ease(Ease::Linear).OnDone(std::move(arrived));
}

void GoodsBelt::DrawQueue() {
  for (int i = 0; i < maxSpawned; ++i)
    if (const int id = DrawId(); id >= 0) m_queue.push_back(id);
}

int GoodsBelt::TakeNext() {
  const int id = m_queue.front();
  m_queue.erase(m_queue.begin());
  return id;
}

Routine GoodsBelt::Run() {
  DrawQueue();
  // The first drawn lies farthest along, as if it had been sent first.
  for (int place = 0; !m_queue.empty(); ++place) Send(TakeNext(), FillPosition(maxSpawned - 1 - place), place);
  while (true) {
    co_await Seconds(timeFrequency);
    if (m_queue.empty()) DrawQueue();
    // The other thing's turn takes an interval of its own.
    if (SendOther()) co_await Seconds(timeFrequency);
    if (!m_queue.empty()) Send(TakeNext(), startPos->Position(), -1);
  }
}
