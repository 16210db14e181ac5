/*
 * Flies amounts into a counter and writes the new total when they land. PlayReceive takes items
 * from a pool in turn, Fly moves them, and Arrive writes the total through Show and pulses the
 * counter. m_awaited holds the latest total still under way, so that TurnedOff can show it before
 * Clear drops the flights. PlayFloatingPopup shares the pool but leaves the total alone.
 */
#include "collections/ValueReceiveDisplay.h"

#include "core/sound/AudioManager.h"
#include "engine/interface/Tweens.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Sequence.h"
#include "ui/money/ShortNumber.h"

namespace {

constexpr float kSpread = 200;        // around the items' parent
constexpr float kExtraDelay = 0.05f;  // from one item that flies along to the next

void PlaySound(SoundClip clip) {
  if (clip) AudioManager::Play(clip);
}

}  // namespace

// The items become children of whatever is being built at the time of the call, and stay hidden
// until NextItem picks them.
void ValueReceiveDisplay::AddItems(Sprite icon, int count, float size) {
  for (int i = 0; i < count; ++i) {
    auto& image = Add<Image>("Amount", {.size = {size, size}, .sprite = icon});
    const Inside inside(image);
    auto& amount = Add<Text>({.at = {0, -size * 0.6f}, .textSize = size * 0.55f});
    m_items.push_back({image.transform(), amount, image.With<Group>()});
    image.object().SetActive(false);
  }
}

// --- Amounts that fly ---

// The one that has been under way for longest; it arrives first.
int ValueReceiveDisplay::NextItem() {
  // The pool must not be empty, because of the modulo below; both callers check that first. m_last
  // starts at -1, so item 0 comes first, and with 8 items 7 is followed by 0.
  m_handles.resize(m_items.size());
  m_last = (m_last + 1) % static_cast<int>(m_items.size());
  // An item still in flight is finished before it is used again, so its total isn't lost. This has
  // to come before SetActive(true), since the end of a flight hides the item.
  m_handles[m_last].Complete();
  // A floating amount leaves its group faded to 0.
  m_items[m_last].group->SetAlpha(1);
  m_items[m_last].item->object().SetActive(true);
  return m_last;
}

void ValueReceiveDisplay::PlayReceive(double after, double receive, double nextStage) {
  ValueReceiveInfo info{.ReceiveValue = receive, .NextStage = nextStage, .AfterValue = after};
  // With nothing to fly, the total is written at once.
  if (m_items.empty()) return Arrive(info);
  // With extraGraphics at 2, three items fly, held back by 0, 0.05 and 0.1 seconds. Only the first
  // carries the amount and the total, so the counter jumps once. Keep extraGraphics below the
  // number of items, or the loop comes round to the carrying one and finishes it early.
  for (int i = 0; i <= extraGraphics; ++i) {
    const int index = NextItem();
    const Item& item = m_items[index];
    const bool carries = i == 0;
    const bool readable = carries && receive > 0 && !BakeValue;
    item.amount->object().SetActive(readable);
    if (readable) item.amount->Format("+{}{}", ShortNumber(receive), m_receiveTextAppend);
    item.item->SetLocalPosition({kSpread * Random::InDisc(), 0});
    std::function<void()> arrived;
    if (carries) {
      info.Index = index;
      m_awaited = info;
      arrived = [this, info] { Arrive(info); };
    }
    m_handles[index] = Fly(*item.item, kExtraDelay * static_cast<float>(i), std::move(arrived));
  }
  PlaySound(m_spawnValueSound);
}

// The former flight is completed first: its total gets written, and if the same item is passed
// again, it is hidden before it is shown anew rather than after.
void ValueReceiveDisplay::PlayReceiveAt(Vec3 from, Transform& item, double after) {
  m_single.Complete();
  m_singleItem = item;
  item.object().SetActive(true);
  item.SetPosition(from);
  const ValueReceiveInfo info{.AfterValue = after};
  m_awaited = info;
  m_single = Fly(item, 0, [this, info] { Arrive(info); });
  PlaySound(m_spawnValueSound);
}

// With the usual rest of 0.5 seconds and no delay a flight takes one second: 0.2 to pop up, 0.5 at
// rest, 0.3 to move. The target's position is read once, as the sequence is put together.
TweenHandle ValueReceiveDisplay::Fly(Transform& item, float delay, std::function<void()> arrived) {
  return Sequence(*this)
      .Then(Tween(item).ScaleTo(1.5f).From(0.1f).For(0.1f))
      .Then(Tween(item).ScaleTo(1).For(0.1f))
      .Wait(m_rest + delay)
      .Then(Tween(item).MoveTo(m_targetMove->Position()).Ease(Ease::InSine).For(0.3f))
      .OnDone([item = Ref(item), arrived = std::move(arrived)] {
        if (item) item->object().SetActive(false);
        if (arrived) arrived();
      });
}

void ValueReceiveDisplay::Arrive(const ValueReceiveInfo& info) {
  // Only the latest total ends the wait: with 110 and 120 under way, the arrival of 110 leaves 120
  // awaited.
  if (m_awaited && m_awaited->AfterValue == info.AfterValue) m_awaited.reset();
  Show(info);
  Pulse();
}

void ValueReceiveDisplay::Show(const ValueReceiveInfo& info) {
  // If 120 was on its way but spending has left 70 in the meantime, 70 is shown.
  const double total = m_money ? std::min(info.AfterValue, m_money->m_totalMoney) : info.AfterValue;
  WriteTotal(total);
  // The check also keeps the divisor above zero. From a start of 0, a total of 30 with the next
  // stage at 40 fills 0.75.
  if (m_fillImage && info.NextStage > m_stageStart)
    m_fillImage->SetFill(static_cast<float>((total - m_stageStart) / (info.NextStage - m_stageStart)));
}

void ValueReceiveDisplay::WriteTotal(double total) { MoneyView::SetShortNumberText(total, *m_valueTxt, false); }

void ValueReceiveDisplay::Pulse() {
  PlaySound(m_receiveValueSound);
  // The former pulse is stopped and the new one starts from 1, so quick arrivals don't add up in
  // size.
  m_pulse.Stop();
  m_pulse = Tween(m_valueTxt->object().Parent()->transform()).ScaleTo(1.3f).From(1).For(0.1f).ThereAndBack();
}

// --- Amounts that float away ---

void ValueReceiveDisplay::PlayFloatingPopup(float duration) {
  if (m_items.empty()) return;
  const int index = NextItem();
  const Item& item = m_items[index];
  const Vec2 to(Random::Between(-150, 149), Random::Between(100, 149));
  item.amount->object().SetActive(true);
  // Clear may have stopped a flight while it was popping up, which leaves the item at some other
  // scale.
  item.item->SetLocalScale(1);
  m_handles[index] = Sequence(*this)
                         .Then(Tween(*item.item).MoveLocalTo({to, 0}).From(0).For(duration))
                         .Then(Tween(*item.item).MoveLocalTo(Axis::Y, to.y - 10).For(0.5f))
                         .With(Tween(*item.group).FadeTo(0).For(duration))
                         .OnDone([item = item.item] { item->object().SetActive(false); });
}

// --- At once ---

void ValueReceiveDisplay::SetValueAndFill(double value, double max) {
  // Flights are dropped first, or a late arrival would overwrite the value set here.
  Clear();
  Show({.NextStage = max, .AfterValue = value});
}

void ValueReceiveDisplay::Clear() {
  m_awaited.reset();
  m_single.Stop();
  if (m_singleItem) m_singleItem->object().SetActive(false);
  for (TweenHandle& handle : m_handles) handle.Stop();
  for (const Item& item : m_items)
    if (item.item) item.item->object().SetActive(false);
}

// What was on its way has been earned, whether anybody saw it come or not.
void ValueReceiveDisplay::TurnedOff() {
  // Show has to come before Clear, which forgets m_awaited. It is called instead of Arrive, so
  // there is neither sound nor pulse.
  if (m_awaited && m_valueTxt) Show(*m_awaited);
  Clear();
}

void ValueReceiveDisplay::SetAllValueTextsShort(double value) {
  for (const Item& item : m_items) MoneyView::SetShortNumberText(value, *item.amount, false);
}

void ValueReceiveDisplay::SetAllValueTexts(double value, std::string_view format) {
  for (const Item& item : m_items) FormatValueText(value, *item.amount, format);
}

void ValueReceiveDisplay::FormatValueText(double value, Text& text, std::string_view format) const {
  MoneyView::SetFormattedShortNumberWithText(value, text, m_receiveTextAppend, format);
}
