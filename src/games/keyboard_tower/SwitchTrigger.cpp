/*
 * Turns its target on for a while when somebody with a fitting tag steps on it. Show switches
 * target, colour and waypoint together, so they agree.
 */
#include "games/keyboard_tower/SwitchTrigger.h"

#include "engine/physics/Collider.h"
#include "games/keyboard_tower/KeyboardTower_AudioManager.h"

void SwitchTrigger::TriggerEntered(Collider& other) {
  if (m_isOn || std::ranges::find(tagsToTrigger, other.object().tag()) == tagsToTrigger.end()) return;
  if (AudioManager::HearsFrom(Position())) AudioManager::Play(KeyboardTower_AudioManager::Instance->switchSound);
  Show(true);
  // After Show, which stops the timer held in m_end.
  m_end = After(activeTime, [this] { Show(false); });
}

void SwitchTrigger::Show(bool on) {
  m_isOn = on;
  m_end.Stop();
  if (targetObject) targetObject->SetActive(on);
  if (m_renderer) m_renderer->SetColour(on ? onMaterial : offMaterial);
  if (waypointWait) waypointWait->SetCanMove(on);
}
