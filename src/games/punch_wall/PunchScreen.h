/*
 * Holds references to what AddPunchScreen builds, for the scene to connect.
 */
#pragma once

#include "gameplay/screen/TrainerProgressBar.h"
#include "games/punch_wall/AscendPopup.h"
#include "games/punch_wall/PunchModeStateInitializer.h"
#include "games/punch_wall/TrainClickerUI.h"
#include "props/creatures/CollectorScreen.h"

// All that lies over the gym.
struct PunchScreen : CollectorScreen {
  Ref<AscendPopup> ascending;
  // Works on the wallet's own coin number.
  Ref<ValueReceiveDisplay> coinsFly;
  // By bodypart: arms, chest, legs, in the order of the machines.
  std::array<Ref<ValueReceiveDisplay>, AscendDataManager::kBodyparts> strengths;
  Ref<ButtonEffectLogic> punch, autoPunch, home, ascend, leave;
  Ref<TrainerProgressBar> progress;
  Ref<Object> ascendDot;
  Ref<TrainClickerUI> clicker;
  Ref<PunchTrainSwapper> swapper;
};
PunchScreen AddPunchScreen();
