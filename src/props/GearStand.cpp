#include "props/GearStand.h"

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/gear/GearShopPopup.h"

void GearStand::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  transform().SetLocalScale(0.8f);
  Add<Figure>("Stall", {.model = "gear-stand"});
  auto& body = With<BoxCollider>();
  body.SetSize({2.6f, 2.2f, 1.2f});
  body.SetCentre({0, 1.1f, 0.1f});

  const auto& gears = settings.gears->gearsData;
  for (std::size_t i = 0; i < std::min<std::size_t>(gears.size(), 3); ++i)
    Add<Figure>("On display", {.model = gears[i].gearsData.m_icon.ModelName(),
                               .at = {0.7f * (static_cast<float>(i) - 1), 1.06f, 0.25f},
                               .scale = Vec3(0.95f)});

  auto& interact = With<EventInteract>();
  interact.nameIndicator = "Tools";
  interact._disIndicator = 3;
  interact.HideOnClick = false;  // who closes the shop may want to open it again
  interact.posIndicator = AddObject("Button", {.at = {0, 1.5f, 0.8f}}).transform();
  With<GearShopOpener>();
}
