/*
 * Shows what he holds before his eyes, and plays its clips. Two figures share the work, one for
 * shovels and one for bags and food; ShowHeld turns on at most one of them, by the type of the
 * tool. The shovel's clip calls Dig on the addon, which passes the hit on to the dig controller.
 */
#include "games/prison_dig/digging/Dig_HandControl.h"

#include "core/sound/AudioManager.h"
#include "engine/animation/ClipEvents.h"
#include "games/prison_dig/digging/Dig_DigController.h"
#include "games/prison_dig/screen/Dig_UIPopups.h"
#include "ui/UIController.h"

CALLED_BY_CLIPS(Dig_ShovelAnimationAddon, Dig)

// A third of a metre before a wall things of true size would vanish in it. Small and near they look the same.
void Dig_HandControl::Build() {
  transform().SetLocalPosition({-0.014f, -0.172f, 0.29f});
  transform().SetLocalScale(0.122f);
  const auto add = [](const char* name) -> Figure& {
    auto& figure = AddObject(name).With<Figure>();
    figure.SetCastsShadow(false);
    figure.With<ClipPlayer>();
    figure.object().SetActive(false);
    return figure;
  };
  m_shovel = add("Shovel");
  m_shovel->With<Dig_ShovelAnimationAddon>();
  // Made after the shovel, so that only the other figure is raised and enlarged by it.
  const Inside higher(AddObject("Nearer his eyes", {.at = {0, 0.5f, 0}, .scale = Vec3(1.05f)}));
  m_other = add("Bag or food");
}

Dig_ShovelAnimationAddon& Dig_HandControl::Shovel() const { return m_shovel->Get<Dig_ShovelAnimationAddon>(); }

void Dig_HandControl::ShowHeld(const Dig_ItemTool_SO* tool) {
  // The cast of a null tool gives null, so an empty hand turns both figures off.
  const bool isShovel = dynamic_cast<const Dig_ShovelData_SO*>(tool);
  m_shovel->object().SetActive(isShovel);
  m_other->object().SetActive(tool && !isShovel);
  if (!tool) return;
  const Dig_ModelApplier hand{isShovel ? m_shovel : m_other};
  // Stopped first, so that a swing or meal cut short doesn't go on with the new model.
  hand.figure->Get<ClipPlayer>().Stop();
  hand.Apply(tool->modelOffsetData);
  if (dynamic_cast<const Dig_BagData_SO*>(tool)) UIController::ShowElement<Dig_InventoryPopup>();
}

void Dig_HandControl::Eat(const Dig_FoodData_SO& food) {
  // This has to come before the clip, as it stops whatever the figure plays.
  ShowHeld(&food);
  m_other->Get<ClipPlayer>().Use("eat-view").Restart();
}

void Dig_ShovelAnimationAddon::PlaySwing(const std::string& clip) { Get<ClipPlayer>().Use(clip).Restart(); }

void Dig_ShovelAnimationAddon::Dig() { Dig_DigController::Instance->Dig(); }
