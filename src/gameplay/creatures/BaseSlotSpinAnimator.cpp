/*
 * Gives the creature on each activated slot an endless turning sequence, which the slot keeps so
 * that deactivation can stop it.
 */
#include "gameplay/creatures/BaseSlotSpinAnimator.h"

#include "engine/maths/Random.h"
#include "engine/time/Sequence.h"
#include "gameplay/creatures/BrainrotVisual.h"

void BaseSlotSpinAnimator::Wake() {
  auto& base = Get<Brainrot_BaseManager>();
  base.OnSlotActivated.Add(*this, [this](Brainrot_BaseSlot& slot) {
    Transform& model = slot.Creature()->m_meshComponent->m_renderer->transform();
    Sequence turning(model);
    // The default turns of 35, -70 and 35 add up to 0, so no cycle leaves the model askew.
    for (const float degrees : m_turns) turning.Then(Tween(model).Spin(kUp, degrees).For(m_secondsEach));
    slot.m_animSequence = turning.Delay(Random::Between(0.2f, 1.0f)).RestAfterEachCycle(m_rest).Repeat(kEndless);
  });
  base.OnSlotDeactivated.Add(*this, [](Brainrot_BaseSlot& slot) {
    slot.m_animSequence.Stop();
    // The stop may catch it in mid-turn, so a creature that is still there is set straight.
    if (const PlinthBaseBrainrot* creature = slot.BrainrotInteractComponent->m_brainrot.Get())
      creature->m_meshComponent->m_renderer->transform().SetLocalRotation(kNoRotation);
  });
}
