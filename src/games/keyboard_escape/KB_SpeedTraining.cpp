/*
 * Turns metres into points. Each frame adds speed times time to m_distance, and whenever
 * m_trainingCooldown has passed, the whole steps in it are paid at m_addSpeed each. Recompute
 * keeps that rate ready: Wake calls it, and so does a change of the pad or of a bonus stat. Wake
 * listens to the stats that are in m_bonusStats at that moment, so the list must be filled before.
 */
#include "games/keyboard_escape/KB_SpeedTraining.h"

#include "collections/pets/InventoryListDisplayPopup.h"
#include "engine/time/Time.h"

void KB_SpeedTraining::Wake() {
  for (const BonusStats& bonus : m_bonusStats) bonus.m_stat->OnStatChange.Add(*this, [this](double) { Recompute(); });
  if (m_pad) m_pad->OnNewStatSet.Add(*this, &KB_SpeedTraining::SetPadBase);
  if (auto* bag = FindInScene<InventoryListDisplayPopup>(Search::All))
    bag->OnMultiplier.Add(*this, &KB_SpeedTraining::SetPetPercent);
  Recompute();
}

void KB_SpeedTraining::SetTraining(bool training) {
  IsTraining = training;
  m_sinceLook = 0;
}

void KB_SpeedTraining::SetPadBase(int base) {
  m_padBase = base;
  Recompute();
}

const BonusStats* KB_SpeedTraining::GetBonusStat(int type) const {
  const auto found = std::ranges::find(m_bonusStats, type, &BonusStats::m_type);
  // Points into m_bonusStats, so it is good only until that list changes; null if the type isn't
  // there.
  return found == m_bonusStats.end() ? nullptr : &*found;
}

void KB_SpeedTraining::Recompute() {
  m_addSpeed = m_padBase;
  // A pad of 2, a treadmill of 3 and a trail of 1.5, with the others at 1, make 9 points for each
  // step.
  for (const BonusStats& bonus : m_bonusStats) m_addSpeed *= bonus.m_stat->Value();
  if (m_effectEmitter) m_effectEmitter->SetAllValueTextsShort(m_addSpeed);
}

float KB_SpeedTraining::Speed() const {
  // On a treadmill he gets nowhere, so the speed he could run at counts instead of his velocity.
  if (IsTraining) return m_movement->MaxStableMoveSpeed;
  const Vec3 velocity = Motor->BaseVelocity();
  if (m_trussClimb && m_trussClimb->StateActive()) return velocity.y;
  // The part along Up is taken out, so that jumping and falling earn nothing.
  return Length(velocity - Motor->Up() * glm::dot(velocity, Motor->Up()));
}

void KB_SpeedTraining::Frame() {
  m_sinceLook += Time::Delta();
  m_sincePopup += Time::Delta();
  m_distance += static_cast<double>(Time::Delta() * Speed());
  if (m_sinceLook < m_trainingCooldown) return;
  m_sinceLook = 0;
  const double gains = std::floor(m_distance / m_distancePerSpeedGain);
  // Too short a way is kept for the next look: with steps of 1 metre, 0.6 pays nothing, and
  // another 0.6 makes 1.2 and pays one.
  if (gains <= 0) return;
  m_distance = 0;
  m_addValue->AddMoney(m_addSpeed * gains);
  if (!m_effectEmitter || m_sincePopup <= m_emitCooldown) return;
  m_sincePopup = 0;
  m_effectEmitter->PlayFloatingPopup(0.6f);
}
