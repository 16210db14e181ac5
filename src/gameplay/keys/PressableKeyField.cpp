/*
 * Runs a grid of keys that sink under the player and rise behind him. Lay works out the grid from
 * the box collider and must come before the rest. Came and Went note the player; Came also reports
 * the field active, after which ActiveKeyFieldList calls Step each frame. Step lets Detect mark
 * the keys underfoot, moves those in m_active, and reports the field inactive when he has gone and
 * no key is left in the list. Offsets run from 0 at rest down to the negative m_pressedDepth.
 */
#include "gameplay/keys/PressableKeyField.h"

#include "core/sound/AudioManager.h"
#include "engine/time/Time.h"
#include "gameplay/keys/KeyGroupRenderer.h"
#include "gameplay/keys/KeyboardKeyManager.h"
#include "ui/GameUtils.h"

namespace {

constexpr float kPitchOfScale = 0.68f, kHeightOfScale = 0.18f;
constexpr float kNearlyDown = 0.01f, kAtRest = 0.005f;

const KeyPress& HowKeysGiveWay() {
  static const KeyPress alone;
  return KeyboardKeyManager::Instance ? *KeyboardKeyManager::Instance : alone;
}

}  // namespace

void PressableKeyField::Lay() {
  const KeyPress& press = HowKeysGiveWay();
  if (m_keyScale < 0.1f) m_keyScale = press.m_default;
  if (!m_keyboardBox) m_keyboardBox = Get<BoxCollider>();
  m_gridSize = m_keyScale * kPitchOfScale;
  // With a depth of -0.4, a key of scale 1.1 sinks to -0.4 - 0.5 * 0.2 = -0.5.
  m_pressedDepth = press.keyPressDepth - press.m_basePressDown * (m_keyScale - press.m_default);

  const Vec3 size = m_keyboardBox->Size(), corner = m_keyboardBox->Centre() - size / 2.0f;
  // What was measured to hold so many keys does, whatever the last digit says.
  const Vec2 room = Vec2(size.x, size.z) / m_gridSize + 1e-3f;
  // Whole keys only: 2 m at a pitch of 0.612 hold 3, and the 0.164 m left over is shared by both
  // edges.
  m_gridCount = room;
  m_totalCnt = m_gridCount.x * m_gridCount.y;
  const Vec2 margin = (Vec2(size.x, size.z) - Vec2(m_gridCount) * m_gridSize) / 2.0f;
  m_minCorner =
      transform().ToWorld(corner + Vec3(margin.x, 0, margin.y)) + transform().Up() * m_keyScale * kHeightOfScale;

  m_bounds.clear();
  for (BoxCollider* hole : object().FindAllBelow<BoxCollider>(Search::All)) {
    if (hole == m_keyboardBox) continue;
    m_bounds.push_back({hole->transform(), Bounds::Around(hole->Centre(), hole->Size())});
    hole->Enable(false);
  }
  if (m_totalCnt > 0) return;
  m_keyboardBox->Enable(false);
  Enable(false);
}

Vec3 PressableKeyField::KeyCentre(int column, int row) const {
  const Vec2 at = (Vec2(column, row) + 0.5f) * m_gridSize;
  return m_minCorner + transform().Right() * at.x + transform().Forward() * at.y;
}

bool PressableKeyField::IsInHole(Vec3 point) const {
  return std::ranges::any_of(m_bounds, [point](const Hole& hole) {
    return hole.place && GameUtils::IsPointInLocalBounds(*hole.place, hole.bounds, point);
  });
}

void PressableKeyField::SetActiveAction(bool active) {
  if (std::exchange(m_listed, active) != active) OnKeyboardActiveState->Raise(*this, active);
}

void PressableKeyField::Came(Collider& who) {
  if (!KeyboardKeyManager::Instance || KeyboardKeyManager::Instance->m_player != &who.transform()) return;
  playerTransform = who.transform();
  SetActiveAction(true);
}

void PressableKeyField::Went(Collider& who) {
  if (playerTransform == &who.transform()) playerTransform = nullptr;
}

void PressableKeyField::Rest() {
  // Keys must be put back before the list is emptied, as nothing moves them afterwards.
  for (ActiveKey& active : m_active) {
    active.offset = 0;
    MoveKey(active);
  }
  m_active.clear();
}

void PressableKeyField::TurnedOff() {
  Visitors::TurnedOff();
  Rest();
  SetActiveAction(false);
}

void PressableKeyField::Step() {
  for (ActiveKey& active : m_active) active.held = false;
  if (playerTransform && m_parentGroup && m_parentGroup->Running()) Detect();

  LetRisingBeHeard();

  const KeyPress& press = HowKeysGiveWay();
  // A share of the way that is left, clamped so that a long frame does not overshoot: at speed 22,
  // 0.02 s gives 0.44 and 0.05 s gives 1.
  const float sinks = Clamp01(Time::Delta() * press.m_pressSpeed),
              rises = Clamp01(Time::Delta() * press.springStiffness);
  for (ActiveKey& active : m_active) {
    // A key once touched goes down to within 1 cm of the bottom, even if the player has already
    // left it.
    if (active.held || active.pressing) {
      active.offset += (m_pressedDepth - active.offset) * sinks;
      if (!active.held && active.offset < m_pressedDepth + kNearlyDown) active.pressing = false;
    } else {
      active.offset -= active.offset * rises;
      // Shrinking by a share comes close to 0 but seldom reaches it, and finished keys are removed
      // below by an offset of exactly 0.
      if (active.offset > -kAtRest) active.offset = 0;
    }
    MoveKey(active);
  }
  std::erase_if(m_active, [](const ActiveKey& active) { return active.offset == 0; });
  if (!playerTransform && m_active.empty()) SetActiveAction(false);
}

void PressableKeyField::Detect() {
  const Vec3 from = playerTransform->Position() - m_minCorner;
  const Vec2 feet(dot(from, transform().Right()), dot(from, transform().Forward()));
  const float reach = HowKeysGiveWay().playerRadius / 2;
  // Off the field, clamping leaves first beyond last and the loops do not run. With a reach of
  // 0.25 and a pitch of 0.612, feet at 1 touch columns 1 and 2.
  const auto first = glm::max(glm::ivec2(glm::floor((feet - reach) / m_gridSize)), 0);
  const auto last = glm::min(glm::ivec2(glm::floor((feet + reach) / m_gridSize)), m_gridCount - 1);
  bool anyNew = false;
  for (int column = first.x; column <= last.x; ++column)
    for (int row = first.y; row <= last.y; ++row)
      if (!IsInHole(KeyCentre(column, row))) anyNew |= Hold(column * m_gridCount.y + row);
  if (!anyNew) return;
  m_lastNew = Time::Now();
  KeyboardKeyManager::Instance->PlayKeySound();
}

void PressableKeyField::LetRisingBeHeard() {
  constexpr double kStopped = 0.3;
  constexpr std::size_t kMany = 8;
  // Heard once per stop: after 0.3 s without a new key, if at least 8 are still in the list.
  // Clearing m_lastNew keeps it silent until another key is pressed.
  if (m_lastNew == 0 || Time::Now() < m_lastNew + kStopped || m_active.size() < kMany) return;
  m_lastNew = 0;
  if (KeyboardKeyManager::Instance) AudioManager::Play(KeyboardKeyManager::Instance->m_riseSound);
}

bool PressableKeyField::Hold(int key) {
  if (const auto known = std::ranges::find(m_active, key, &ActiveKey::key); known != m_active.end()) {
    known->held = true;
    return false;
  }
  // When the list is full, the key added longest ago goes to rest at once to make room.
  if (m_active.size() == kMostActive) {
    const auto oldest = std::ranges::min_element(m_active, {}, &ActiveKey::stamp);
    oldest->offset = 0;
    MoveKey(*oldest);
    m_active.erase(oldest);
  }
  m_active.push_back({key, 0, true, true, ++m_stamp});
  return true;
}

void PressableKeyField::MoveKey(const ActiveKey& active) {
  if (!m_parentGroup) return;
  // Undoes the numbering of Detect: with 10 rows, key 23 is column 2, row 3.
  const Vec3 centre = KeyCentre(active.key / m_gridCount.y, active.key % m_gridCount.y);
  m_parentGroup->MoveKey(m_startId + active.key, centre + transform().Up() * active.offset);
}
