/*
 * Stacks truss figures a metre apart from the foot up and gives them one common box on the truss
 * layer, centred at half the height so that it starts at the foot.
 */
#include "props/climb/Truss.h"

#include "characters/Layers.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

void Truss::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  for (int i = 0; i < settings.height; ++i) Add<Figure>("Rungs", {.model = "truss", .at = kUp * static_cast<float>(i)});
  const auto height = static_cast<float>(settings.height);
  auto& collider = With<BoxCollider>();
  collider.SetSize({1.2f, height, 0.5f});
  collider.SetCentre(kUp * (height / 2));
  object().SetLayer(kTrussLayer);
}
