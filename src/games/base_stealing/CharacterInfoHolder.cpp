#include "games/base_stealing/CharacterInfoHolder.h"

#include "core/AudioManager.h"

void CharacterInfoHolder::AddUpperBodyLayerUse(int users) {
  m_upperBodyUsers += users;
  m_animator.SetLayerWeight(1, m_upperBodyUsers > 0);
}

void CharacterInfoHolder::SetPetrified(bool petrified) {
  if (petrified) m_stateController->ChangeState(*m_movement);  // who lies or flies does so no longer
  m_animator.Enable(!petrified);
  m_characterActor->SetBaseVelocity(kZero);
  m_characterActor->Capsule().Enable(!petrified);
  m_characterActor->Enable(!petrified);
  m_stateController->Enable(!petrified);
  auto* stone = m_stoneSkin->Find<Figure>();
  for (std::size_t i = 0; petrified && stone && i < stone->Parts().size(); ++i)  // it stays as it was
    stone->Parts()[i]->SetLocalRotation(m_graphicObject->Parts()[i]->LocalRotation());
  m_skin->SetActive(!petrified);
  m_stoneSkin->SetActive(petrified);
}

void CharacterInfoHolder::SetGroundedListener(bool listens) {
  m_characterActor->OnGroundedChanged.Remove(*this);
  if (!listens) return;
  m_characterActor->OnGroundedChanged.Add(*this, [](bool) {
    if (AudioManager::Instance) AudioManager::Instance->PlaySound("bounce");
  });
}
