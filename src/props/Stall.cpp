/*
 * Turns its object into a stall with a solid body, a row of models on the counter and a button in
 * front. Using it runs `use` if there is one; otherwise other components can listen to the same
 * EventInteract.
 */
#include "props/Stall.h"

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

void Stall::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  // Shrinks all that is placed below: the counter's 1.06 becomes about 0.85 m.
  transform().SetLocalScale(0.8f);
  Add<Figure>("Stall", {.model = settings.model});
  auto& body = With<BoxCollider>();
  body.SetSize({2.6f, 2.2f, 1.2f});
  body.SetCentre({0, 1.1f, 0.1f});
  // Centres the row: three models stand at -0.7, 0 and 0.7. For an empty list the value is
  // meaningless, but the loop then does not use it.
  float x = -0.35f * static_cast<float>(settings.shown.size() - 1);
  for (const std::string& model : settings.shown) {
    Add<Figure>("On display", {.model = model,
                               .at = {x, 1.06f, 0.25f},
                               .turn = {0, settings.shownYaw, 0},
                               .scale = Vec3(settings.shownSize)});
    x += 0.7f;
  }

  auto& interact = With<EventInteract>();
  interact.nameIndicator = settings.offers;
  interact._disIndicator = 3;
  interact.HideOnClick = false;  // who closes a shop may want to open it again
  interact.posIndicator = AddObject("Button", {.at = {0, 1.5f, 0.8f}}).transform();
  if (settings.use) interact.InteractAction.Add(*this, settings.use);
}
