/*
 * Shows a tool turning above a plate, under a film sign, and opens the unlock popup for it when
 * TryUnlock is called. m_id is both the tool's place in the toolbar's templates and the index that
 * the zone reports. The toolbar adds its counters in that same order, so the two have to agree.
 */
#include "gameplay/gear/GearWorldPickup.h"

#include "core/ads/RewardButtonGate.h"
#include "engine/effects/Billboard.h"
#include "engine/effects/SpriteRenderer.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/SphereCollider.h"
#include "engine/time/Tween.h"
#include "gameplay/gear/UnlockGearPopup.h"
#include "ui/UIController.h"

void GearWorldPickup::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  m_toolBar = settings.toolbar;
  m_id = settings.tool;
  With<RewardButtonGate>();
  auto& trigger = With<SphereCollider>();
  trigger.SetRadius(0.9f);
  trigger.SetTrigger();
  Add<MeshRenderer>("Plate", {.at = {0, 0.06f, 0}})
      .Show(Shapes::Cylinder(0.95f, 0.12f, 0.05f).Paint(Colours::Usable), Colours::White);
  m_figure = Add<Figure>("Tool", {.model = Tool().m_icon.ModelName(), .at = {0, 1.15f, 0}, .scale = Vec3(1.6f)});
  const ::Inside sign(Add<Billboard>("Sign", {.at = {0, 2.1f, 0}}));
  Add<SpriteRenderer>("Film", {.sprite = "film", .height = 0.5f, .turn = {0, 180, 0}});
}

const GearToolData& GearWorldPickup::Tool() const {
  // Throws for an index outside the templates. Build already reads the model name through this, so
  // the toolbar needs its templates before.
  return m_toolBar->m_gearTemplates.at(static_cast<std::size_t>(m_id));
}

void GearWorldPickup::Begin() {
  if (Tool().Unlocked) return object().SetActive(false);
  // 120 degrees in 1.2 seconds make a full turn in 3.6; being linear, the repeats join without a
  // halt.
  Tween(m_figure->transform()).TurnLocalBy(Yaw(120)).For(1.2f).Ease(Ease::Linear).Repeat(kEndless);
  m_toolBar->m_dataHolder->AddListener(*this, false);
}

void GearWorldPickup::TryUnlock() {
  auto* popup = UIController::GetElement<UnlockGearPopup>();
  popup->Open(*this, m_id);
  popup->Show();
}
