/*
 * Gives things in the prison a box by which they are looked at and an outline, and asks the
 * tutorial whether it leads to them.
 */
#include "games/prison_dig/Dig_BaseInteract.h"

#include "engine/navigation/NavSurface.h"
#include "engine/physics/BoxCollider.h"
#include "games/prison_dig/Prison.h"
#include "games/prison_dig/screen/Dig_TutorController.h"

BoxCollider& Dig_BaseInteract::AddReach(Vec3 size, Vec3 centre) {
  object().SetLayer(prison::kUseLayer);
  With<NavSurface>().m_ignored = true;  // nobody walks on it, or bumps into it
  auto& reach = With<BoxCollider>();
  reach.SetSize(size);
  reach.SetCentre(centre);
  return reach;
}

void Dig_BaseInteract::AddOutline() {
  outlineObj = With<Outline>();
  // Off at first, so that nothing is outlined before he looks at it.
  outlineObj->Enable(false);
}

bool Dig_BaseInteract::HelpsLearner() const { return Dig_TutorController::LeadsTo(transform()); }
