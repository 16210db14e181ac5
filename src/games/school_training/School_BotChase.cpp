#include "games/school_training/School_BotChase.h"

#include "engine/time/Time.h"
#include "games/school_training/School_CharacterTraining.h"
#include "ui/popups/BasePopup.h"

void School_BotChase::Begin() {
  m_hands->SetActive(false);
  School_CharacterTraining::Instance->OnPlayerDead.Add(*this, [this] { ClearTargets(); });
  RoomGuard::Begin();
}

// He watches whoever he will hunt. A head start is for running: it waits for who reads.
void School_BotChase::Frame() {
  m_hands->SetActive(Target());
  if (!m_looksUp.Running()) return;
  BasePopup::FindOpen() ? m_looksUp.Pause() : m_looksUp.Resume();
  const std::vector<Collider*> here = room->Inside();
  if (here.empty() || agent->Velocity() != kZero) return;
  const Quat towards = LookRotation(Flat(here.front()->Position() - Position()));
  transform().SetRotation(RotateTowards(transform().Rotation(), towards, agent->m_turnSpeed * Time::Delta()));
}

// His head start begins anew with each who comes: others are often through before it ends, and who comes back has one.
void School_BotChase::Notice(Object& /*who*/) {
  if (!m_looksUp.Running()) myAnim.FadeTo("startled");
  m_looksUp.Stop();
  m_looksUp = After(m_headStart, [this] {
    const std::vector<Collider*> here = room->Inside();
    Chase(here.empty() ? nullptr : &here.front()->object());  // nobody: he looks where he looked before
  });
}
