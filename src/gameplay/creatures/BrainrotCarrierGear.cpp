/*
 * Piles creatures into a tower and sets them down again. AddToStack and RemoveFromStack change the
 * list and have Arrange work out the places anew. DropAll takes the whole list at once, frees each
 * creature and, where ResetPositionOnDrop asks for it, puts it where LandingPlace says.
 */
#include "gameplay/creatures/BrainrotCarrierGear.h"

#include "characters/Layers.h"
#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"
#include "gameplay/creatures/BrainrotVisual.h"

namespace {

constexpr float kFall = 100;

Ref<BrainrotInteract> RefTo(const BrainrotInteract& creature) { return const_cast<BrainrotInteract&>(creature); }

}  // namespace

bool BrainrotCarrierGear::Holds(const BrainrotInteract& creature) const {
  return std::ranges::find(m_brainrots, RefTo(creature)) != m_brainrots.end();
}

bool BrainrotCarrierGear::AddToStack(BrainrotInteract& creature) {
  // Also false for one that is already stacked, so that no creature is in the list twice.
  if (IsFull() || Holds(creature)) return false;
  m_brainrots.push_back(creature);
  creature.object().SetParent(&m_equipGraphic->object(), Keep::LocalPlace);
  creature.transform().SetLocalRotation(kNoRotation);
  Arrange();
  return true;
}

void BrainrotCarrierGear::RemoveFromStack(const BrainrotInteract& creature) {
  std::erase(m_brainrots, RefTo(creature));
  Arrange();
}

// Each stands on the one below.
void BrainrotCarrierGear::Arrange() {
  // Empty references leave first, so those above them sink into the gap.
  std::erase(m_brainrots, nullptr);
  float height = 0;
  for (const auto& creature : m_brainrots) {
    creature->transform().SetLocalPosition(kUp * height);
    // Heights of 1, 2 and 1 give places at 0, 1 and 3.
    height += creature->m_brainrot->m_meshComponent->Height();
  }
}

void BrainrotCarrierGear::DropAll() {
  // The member is empty before the loop starts, so whoever answers the events below finds no stack
  // any more.
  const std::vector<Ref<BrainrotInteract>> dropped = std::exchange(m_brainrots, {});
  for (std::size_t i = 0; i < dropped.size(); ++i) {
    if (!dropped[i]) continue;
    Transform& transform = dropped[i]->transform();
    transform.object().SetParent(nullptr);
    transform.SetLocalScale(1);  // the head may have been squashed by a landing
    if (ResetPositionOnDrop) {
      transform.SetEulerAngles({0, Random::Between(-180.0f, 180.0f), 0});
      transform.SetPosition(LandingPlace(transform.Position(), static_cast<int>(i)));
    }
    PlinthBaseBrainrot& unit = *dropped[i]->m_brainrot;
    unit.SetTaken(false);
    unit.SetStatInfoVisible(true);
    unit.RequestPause.Raise(unit, false);
    unit.SetTimerVisible(true);
  }
  OnDropBrainrot.Raise();
}

Vec3 BrainrotCarrierGear::LandingPlace(Vec3 from, int index) const {
  if (!usingRaycastDrop) return {from.x, yDrop, from.z};
  const auto below = [](Vec3 point) {
    // Characters are left out, so the ray goes past the carrier himself.
    return Physics::Raycast(point, -kUp, kFall, LayerMask::All().Without(kCharacterLayer));
  };
  const auto ground = below(from);
  // Nothing was hit within kFall, so the fixed height has to do.
  if (!ground) return {from.x, yDrop, from.z};
  if (index == 0) return ground->point;
  // Beside the first one, where there is level ground.
  const auto beside = below(from + Euler(0, static_cast<float>(index) * 140, 0) * kForward);
  // Indices 1 and 2 look 140 and 280 degrees round. Ground that is 0.3 higher or lower is taken;
  // from 0.5 on, or with no hit, the creature lands straight below instead.
  return beside && std::abs(beside->point.y - ground->point.y) < 0.5f ? beside->point : ground->point;
}
