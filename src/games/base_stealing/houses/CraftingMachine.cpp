/*
 * Crafts a creature while the machine shakes: Craft draws it, reserves a slot, hides it for three
 * seconds, then shows it and sends it home.
 */
#include "games/base_stealing/houses/CraftingMachine.h"

#include "engine/physics/BoxCollider.h"
#include "engine/time/Tween.h"
#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/creatures/BaseBrainrot.h"

namespace {
constexpr float kSeconds = 3;
}

void CraftingMachine::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  m_look = Add<Figure>("Machine", {.model = "crafting-machine"});
  auto& body = With<BoxCollider>();
  body.SetCentre({0, 1.2f, 0});
  body.SetSize({2.6f, 2.4f, 2});
  spawnerPos = AddObject("Way out", {.at = {0, 0, 1.7f}}).transform();
  spawningParticle = Add<Particles>("Steam", {.effect = "vanish", .at = {0, 1, 1.2f}});
}

void CraftingMachine::StartCrafting() { Start(Craft()); }

// Its slot is kept from the beginning: it is paid for.
Routine CraftingMachine::Craft() {
  const Ref<BaseManager> home = Pilferix::Player::Instance->m_base;
  const Ref<BaseBrainrot> gift =
      CreatureGift::Make(m_roll.Draw(Pilferix_DataManager::Instance->brainrotData), spawnerPos->Position());
  CreatureGift::Reserve(*gift, *home);
  gift->object().SetActive(false);
  co_await Tween(m_look->transform()).Shake(0.05f, 60).For(kSeconds);
  // The creature may have gone during the shaking, as the routine was suspended.
  if (!gift) co_return;
  gift->object().SetActive(true);
  spawningParticle->Play();
  Pilferix::Player::Instance->PlayBuySuccess();
  // Tried again until it succeeds, so the creature isn't sent home without a slot. The captured
  // references stay valid, since the routine's locals live on while it waits.
  co_await Until([&gift, &home] { return CreatureGift::Reserve(*gift, *home); });
  CreatureGift::SendHome(*gift, *home);
}
