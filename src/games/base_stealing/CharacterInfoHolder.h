#pragma once

#include "characters/moving/PlinthStateController.h"
#include "engine/models/Figure.h"
#include "games/base_stealing/NormalMovement.h"

// What weapons, gear and stolen goods change about a character. Whoever adds something subtracts the same again.
class CharacterInfoHolder : public Component {
 public:
  AnimatorRef m_animator;
  Ref<NormalMovement> m_movement;
  Ref<CharacterMotor> m_characterActor;
  Ref<PlinthStateController> m_stateController;
  Ref<Figure> m_graphicObject;
  Ref<Transform> m_weaponPos;  // where weapons are held
  Ref<Object> m_skin, m_stoneSkin;
  bool m_isPlayer = false;

  bool IsPlayer() const { return m_isPlayer; }
  void PlayAnimation(NameId state) { m_animator.FadeTo(state); }
  void AddUpperBodyLayerUse(int users);  // 1 or -1: several carried things may need it at once
  void SetLayer2Active(bool active) { m_animator.SetLayerWeight(2, active); }
  void SetLayer3Active(bool active) { m_animator.SetLayerWeight(3, active); }
  void AddSpeedMultiplier(float add) { m_movement->m_currentSpeedMultiplier += add; }
  void AddAccelerationMultiplier(float add) { m_movement->m_accelerationMultiplier += add; }
  void AddGravityMultiplier(float add) {
    m_movement->m_gravityMul += add;
    m_movement->m_gravityAscending += add;
  }
  void SetPetrified(bool petrified);
  void SetGroundedListener(bool listens);  // heard at each take-off and landing, while an ability lasts

 private:
  void ChangePlaces(Figure& stone, bool petrified) const;

  int m_upperBodyUsers = 0;
};
