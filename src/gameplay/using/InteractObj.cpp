/*
 * Turns visits to a trigger into a button and its press. A visitor passes through PlayerCame to
 * OnPlayerEnter, which checks the tag and shows the button. Interact takes it away and marks it
 * used, and the next Frame notes which popup is open. From m_used and m_opened, WantsButton tells
 * whether the button may come back.
 */
#include "gameplay/using/InteractObj.h"

#include "characters/Character.h"

void InteractObj::Wake() {
  if (!indicatorTransform) indicatorTransform = transform();
  m_visitors = _triggerBox->object().GetOrAdd<Visitors>();
  m_visitors->OnCame.Add(*this, &InteractObj::PlayerCame);
  m_visitors->OnWent.Add(*this, &InteractObj::PlayerWent);
}

// PlayerCame ignores visitors while this isn't running, so those who are inside already are taken
// up here.
void InteractObj::TurnedOn() {
  for (Collider* who : m_visitors->Inside()) PlayerCame(*who);
}

void InteractObj::TurnedOff() {
  if (m_player) PlayerWent(*m_player);  // nobody else would take the button away
}

void InteractObj::PlayerCame(Collider& player) {
  if (!Running() || playerInside) return;
  m_player = player;
  OnPlayerEnter(player);
}

void InteractObj::PlayerWent(Collider& player) {
  if (playerInside) OnPlayerExit(player);
}

void InteractObj::OnPlayerEnter(Collider& other) {
  if (!other.HasTag(kPlayerTag)) return;
  playerInside = true;
  IndicatorController::CameInReach(*this);
  ShowButton();
}

float InteractObj::DistanceToPlayer() const { return m_player ? Distance(m_player->Position(), Position()) : 0; }

void InteractObj::ShowButton() {
  // Shown again, it can be used again: a popup from an earlier press no longer matters.
  m_used = false;
  SetOutlinesEnabled(true);
  const auto use = [self = Ref(*this)] {
    if (self) self->Interact();
  };
  if (const auto controller = IndicatorController::Instance)
    controller->ShowNamedIndicator(*indicatorTransform, actionName, use, false, false);
}

void InteractObj::OnPlayerExit(Collider& other) {
  if (!other.HasTag(kPlayerTag)) return;
  playerInside = false;
  SetOutlinesEnabled(false);
  IndicatorController::WentOutOfReach(*this);
  IndicatorController::HideIndicatorAt(indicatorTransform ? *indicatorTransform : transform());
}

void InteractObj::Interact() {
  if (!playerInside) return;
  SetOutlinesEnabled(false);
  IndicatorController::HideIndicator(true);
  // With m_opened null, WantsButton stays false until Frame has looked for a popup.
  m_used = m_justUsed = true;
  m_opened = nullptr;
}

// The popup may have been opened before the press was told to this class, or after.
void InteractObj::Frame() {
  // One look for each press. If no popup is open then, m_opened stays null and the button waits
  // until he comes in again.
  if (std::exchange(m_justUsed, false)) m_opened = BasePopup::FindOpen();
}

void InteractObj::SetOutlinesEnabled(bool enabled) {
  for (const Ref<Outline>& outline : _outlines)
    if (outline) outline->Enable(enabled);
}
