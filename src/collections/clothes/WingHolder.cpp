/*
 * Shows, swaps or hides the wings on a character's back and sets the climbing bonus that comes
 * with them. The figure is built the first time wings are to be seen; later calls reuse it.
 */
#include "collections/clothes/WingHolder.h"

#include "engine/animation/ClipPlayer.h"
#include "gameplay/bots/ClimberAIBase.h"

void WingHolder::Wear(const WingDisplayData* wings, bool seen) {
  if (!m_body) m_body = object().FindBelow<Figure>(Search::All);
  seen = seen && wings;
  if (seen && m_wings) {
    m_wings->Show(wings->Model());
  } else if (seen) {
    const Building building;
    const Inside back(m_body->Part("back"));
    m_wings = Add<Figure>("Wings", {.model = wings->Model()});
    m_wings->With<ClipPlayer>().Use("flap");
  }
  if (m_wings) m_wings->object().SetActive(seen);
  // Asks for the wings, not for seen: hidden wings keep their bonus, and null sets it back to 0.
  if (auto* climber = object().Find<IClimbStats>()) climber->SetSpeedBonus(wings ? wings->m_climbSpeed : 0);
  OnWingAssigned.Raise();
}
