/*
 * Starts the prison and sets it back for a new game, calling player, bots, screen and tutorial in
 * an order that matters. Begin() works with what Dig_DataController has loaded; NewGame() first
 * writes the beginnings there and then has inventory, hand and clock start over. Quest rewards in
 * the main currency are added to his money here, too.
 */
#include "games/prison_dig/Dig_GameManager.h"

#include "collections/clothes/AISkinRandomizer.h"
#include "core/MoneyGainEffect.h"
#include "engine/scenes/Scene.h"
#include "gameplay/lessons/QuestManager.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_Inventory.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/Prison.h"
#include "games/prison_dig/digging/Dig_DigController.h"
#include "games/prison_dig/screen/Dig_TutorController.h"
#include "games/prison_dig/screen/Dig_UIGame.h"

using Data = Dig_DataController;

void Dig_MapController::StartMap() {
  std::vector<Ref<Object>> bots;
  for (const Ref<Kestrin_BotAIBase>& bot : ais) bots.emplace_back(bot->object());
  AISkinRandomizer(*kSkins, bots).RandomizeAll(&Dig_GameManager::Instance->uiGame->m_depth->Get<RaceIconBar>());
  // A loop of its own, so that all bots have their skins before the first is set up.
  for (const Ref<Kestrin_BotAIBase>& bot : ais) bot->Setup();
}

void Dig_GameManager::Wake() {
  Instance = *this;
  QuestManager::OnRewardGranted().Add(*this, &Dig_GameManager::OnQuestReward);
}

// The bots are ready before the top bar tells them what part of the day it is.
void Dig_GameManager::Begin() {
  player->ShowHimself(false);
  player->Hold(Data::GetCurrentShovel());
  player->inventory->LoadFromSave();
  // Loading the energy raises no event, so its value is told here.
  g_dig->OnEnergyChanged.Raise(Data::Energy(), Data::MaxEnergy());
  mapController->StartMap();
  tutorController->InitDirection();
  uiGame->uiTop->StartClock();
  tutorController->StartTutorial();
}

// Who is in the ground is put back first, else he would stand in the earth.
void Dig_GameManager::NewGame() {
  // An entry may be empty, and bots above the floor stay where they are.
  for (const Ref<Kestrin_BotAIBase>& bot : mapController->ais)
    if (bot && bot->Position().y < -prison::kFloor) bot->ResetBot();
  digController->ResetTerrain();
  uiGame->moneyController->ResetMoney();
  Data::SetDay(0);
  Data::SetDayPart(Data::Morning);
  Data::SetBagLevel(0);
  Data::SetShovelLevel(0);
  Data::ResetItems();
  Data::ClearFood();
  Data::ResetOwnedTools();
  // Inventory and hand come after the levels, finds and tools; sooner, he would hold the shovel of
  // the old game.
  player->inventory->LoadFromSave();
  player->Hold(Data::GetCurrentShovel());
  uiGame->Crouch(false);
  g_dig->OnNewGame.Raise();
  // This tells the energy as well, so no event is raised here as in Begin().
  Data::SetEnergy(Data::MaxEnergy());
  uiGame->uiTop->StartClock();
}

void Dig_GameManager::OnQuestReward(CurrencyMiniGame currency, int amount) {
  if (currency == CurrencyMiniGame::Main) uiGame->moneyAnim->AddMoney(amount);
}
