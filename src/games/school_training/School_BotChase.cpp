#include "games/school_training/School_BotChase.h"

#include "games/school_training/School_CharacterTraining.h"

void School_BotChase::Begin() {
  m_hands->SetActive(false);
  School_CharacterTraining::Instance->OnPlayerDead.Add(*this, [this] { ClearTargets(); });
  RoomGuard::Begin();
}

void School_BotChase::Notice(Object& who) {
  if (m_looksUp.Running()) return;
  myAnim.FadeTo("startled");
  m_looksUp = After(m_headStart, [this, who = Ref(who)] {
    if (who && room->Has(*who) && !Target()) Chase(who.Get());
  });
}
