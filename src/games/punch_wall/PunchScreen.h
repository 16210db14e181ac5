#pragma once

#include "collections/pets/PetPopups.h"
#include "collections/shops/UnlockSkinPopup.h"
#include "collections/shops/UnlockWingPopup.h"
#include "collections/zones/TeleportPopup.h"
#include "gameplay/screen/TrainerProgressBar.h"
#include "games/punch_wall/AscendPopup.h"
#include "games/punch_wall/PunchModeStateInitializer.h"
#include "games/punch_wall/TrainClickerUI.h"
#include "props/GameScreen.h"

// All that lies over the gym.
struct PunchScreen : GameScreen {
  Rewards rewards;
  PetPopups pets;
  Ref<UnlockSkinPopup> skinOffer;
  Ref<UnlockWingPopup> wingOffer;
  Ref<TeleportPopup> maps;
  Ref<AscendPopup> ascending;
  Ref<ValueReceiveDisplay> coinsFly;
  std::array<Ref<ValueReceiveDisplay>, AscendDataManager::kBodyparts> strengths;
  Ref<ButtonEffectLogic> punch, autoPunch, home, ascend, leave;
  Ref<TrainerProgressBar> progress;
  Ref<Object> ascendDot;
  Ref<TrainClickerUI> clicker;
  Ref<PunchTrainSwapper> swapper;
};
PunchScreen AddPunchScreen();
