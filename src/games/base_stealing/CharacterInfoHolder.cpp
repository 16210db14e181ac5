/*
 * Changes how a character looks and moves while effects are on it. Users of the upper body layer
 * are counted, while petrifying stops motor, states and animation together and swaps the skin for
 * a stone one. Calling SetPetrified with false turns all of this back.
 */
#include "games/base_stealing/CharacterInfoHolder.h"

#include "games/base_stealing/Pilferix_AudioManager.h"

void CharacterInfoHolder::AddUpperBodyLayerUse(int users) {
  // Two users give 2; when one leaves, 1 remains and the layer stays on.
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
  if (petrified) m_stoneSkin->SetActive(true);
  if (auto* stone = m_stoneSkin->Find<Figure>()) ChangePlaces(*stone, petrified);
  m_skin->SetActive(!petrified);
  m_stoneSkin->SetActive(petrified);
}

// It stays as it was, also with what it carries on its head.
void CharacterInfoHolder::ChangePlaces(Figure& stone, bool petrified) const {
  const Figure& own = *m_graphicObject;
  if (petrified) {
    stone.transform().SetLocalPosition(own.transform().LocalPosition());
    // Parts are matched by index, so both figures need them in the same order.
    for (std::size_t i = 0; i < stone.Parts().size(); ++i)
      stone.Parts()[i]->SetLocalRotation(own.Parts()[i]->LocalRotation());
  }
  const Object& from = (petrified ? own : stone).Part("hat");
  Object& to = (petrified ? stone : own).Part("hat");
  while (from.ChildCount() > 0) from.Child(0).SetParent(&to, Keep::LocalPlace);
}

void CharacterInfoHolder::SetGroundedListener(bool listens) {
  // Removed first, so that asking twice doesn't play the sound twice.
  m_characterActor->OnGroundedChanged.Remove(*this);
  if (!listens) return;
  m_characterActor->OnGroundedChanged.Add(*this, [](bool) { Pilferix_AudioManager::PlayGravityCoil(); });
}
