#include "props/SpeedStand.h"

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/EventInteract.h"

void SpeedStand::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  transform().SetLocalScale(0.8f);
  Add<Figure>("Stall", {.model = "gear-stand"});
  auto& body = With<BoxCollider>();
  body.SetSize({2.6f, 2.2f, 1.2f});
  body.SetCentre({0, 1.1f, 0.1f});
  for (const float x : {-0.7f, 0.0f, 0.7f})
    Add<Figure>("On display", {.model = "speed-coil", .at = {x, 1.06f, 0.25f}, .scale = Vec3(0.95f)});

  auto& interact = With<EventInteract>();
  interact.nameIndicator = "Speed";
  interact._disIndicator = 3;
  interact.HideOnClick = false;  // who closes the shop may want to open it again
  interact.posIndicator = AddObject("Button", {.at = {0, 1.5f, 0.8f}}).transform();
  interact.InteractAction.Add(*this, [shop = settings.shop] {
    if (!shop->isShow) shop->Show();
  });
}
