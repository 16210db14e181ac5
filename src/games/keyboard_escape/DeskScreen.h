#pragma once

#include "collections/boosts/StockItemShopPopup.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/trails/TrailItemShopPopup.h"
#include "collections/widgets/VideoStatBonus.h"
#include "games/keyboard_escape/GearBonusButton.h"
#include "games/keyboard_escape/KB_RebirthParts.h"
#include "games/keyboard_escape/KB_SpeedTraining.h"
#include "games/keyboard_escape/KB_TeleportPopup.h"
#include "props/GameScreen.h"

namespace desk {

// All that the game shows over the world.
struct DeskScreen : GameScreen {
  Ref<MoneyController> points;  // of speed
  Ref<MoneyLevelBar> levels;
  Ref<ValueReceiveDisplay> gains;
  Ref<CountdownText> headStart;  // of who is about to be hunted
  Ref<TrailItemShopPopup> trails;
  Ref<KB_TeleportPopup> rooms;
  Ref<RebirthScript> rebirth;
  Ref<KB_RebirthTrainingRequirement> rebirthNeeds;
  Ref<Kestrin_RevivePopup> revival;
  Ref<StockItemShopPopup> boosts;
  Ref<CooldownButton> twice;  // the training
  Ref<GearBonusButton> coil;
};
struct Stats {  // what multiplies his training
  Ref<PlinthStat> treadmill, trail, boost, pets, rebirth;
};
DeskScreen AddScreen(Object& character, const Stats& stats);

}  // namespace desk
