#include "games/prison_dig/Dig_BaseInteract.h"

#include "engine/physics/BoxCollider.h"
#include "games/prison_dig/Prison.h"

BoxCollider& Dig_BaseInteract::AddReach(Vec3 size, Vec3 centre) {
  object().SetLayer(prison::kUseLayer);
  auto& reach = With<BoxCollider>();
  reach.SetSize(size);
  reach.SetCentre(centre);
  return reach;
}

void Dig_BaseInteract::AddOutline() {
  outlineObj = With<Outline>();
  outlineObj->Enable(false);
}
