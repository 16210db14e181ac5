#include "games/school_training/School_BotChase.h"

#include "games/school_training/School_CharacterTraining.h"

void School_BotChase::Begin() {
  m_hands->SetActive(false);
  School_CharacterTraining::Instance->OnPlayerDead.Add(*this, [this] { ClearTargets(); });
  RoomGuard::Begin();
}

// His head start begins anew with each who comes: others are often through before it ends, and who comes back has one.
void School_BotChase::Notice(Object& /*who*/) {
  if (!m_looksUp.Running()) myAnim.FadeTo("startled");
  m_looksUp.Stop();
  m_looksUp = After(m_headStart, [this] {
    if (const std::vector<Collider*> here = room->Inside(); !here.empty()) Chase(&here.front()->object());
  });
}
