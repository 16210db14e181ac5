/*
 * Fills a house's plates with creatures, exchanges them in turn while the house is unlocked, and
 * sends its owner after the player who takes one. Init ties each plate to the house: a creature
 * taken by the player starts the chase, and one that has reached a home is followed by a new one
 * from Spawn. SetUnlocked swaps what stands before the house and restarts the cycle, which Reroll
 * serves plate by plate. RerollAll does the same for all ordinary plates at once and then spreads
 * the news.
 */
#include "games/boss_base/SFB_BossBase.h"

#include "core/ParticleManager.h"
#include "core/sound/AudioManager.h"
#include "engine/data/Texts.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/boss_base/SFB_GameController.h"

namespace {
constexpr auto kSpecial = CollectibleRarityEnum::CELESTIAL;
constexpr auto kNoteworthy = CollectibleRarityEnum::MYTHIC;
}  // namespace

void SFB_BossBase::Init(bool unlocked) {
  for (int i = 0; i < static_cast<int>(m_plates.size()); ++i) {
    SFB_BasePlate& plate = *m_plates[static_cast<std::size_t>(i)];
    plate.Init(i);
    plate.OnBrainrotTaken.Add(*this, [this](int) {
      m_bossChases = true;
      m_boss->ChaseTarget(0);
    });
    plate.OnOwningBrainrotStolenDone.Add(*this, &SFB_BossBase::Spawn);
    Spawn(i);
  }
  m_bossNameText->SetText(m_bossName);
  MoneyView::SetFormattedShortNumber(static_cast<double>(m_requiredMoney), *m_purchaseText, "<icon=coin> {0}{1}");
  m_totalMutationWeight = m_mutationPool.GetTotalWeight();  // not for the first creatures: those are plain
  SetUnlocked(unlocked);
  ResetBoss();
}

// --- Whose it is ---

void SFB_BossBase::SetUnlocked(bool unlocked) {
  m_isUnlocked = unlocked;
  m_lazer->SetActive(!unlocked);
  m_purchasePlate->SetActive(!unlocked);
  m_normalPlate->SetActive(unlocked);
  for (const auto& plate : m_plates) plate->m_interact->Enable(unlocked);
  StartCycle();
}

void SFB_BossBase::AttemptUnlockBase() {
  // TrySpend comes last because it takes the money: a house already owned must not be paid for
  // again.
  if (m_isUnlocked || !m_moneyController->TrySpend(static_cast<double>(m_requiredMoney))) return;
  SetUnlocked(true);
  SFB_GameController::Instance->MarkUnlocked(BaseId);
  ParticleManager::PlayConfetti();
  AudioManager::PlayUpgradeSound();
}

// --- Creatures ---

const Mutation_DataSO& SFB_BossBase::PickMutation() const {
  return PlinthBrainrot_DataController::PickWeightedMutation(m_totalMutationWeight, m_mutationPool);
}

void SFB_BossBase::Spawn(int plate) {
  SFB_BasePlate& place = *m_plates[static_cast<std::size_t>(plate)];
  BrainrotInteract* creature =
      m_dataController->SpawnRandomOfRarity(place.IsSpecialPlate ? kSpecial : m_rarityPool.Pick(m_luckMultiplier));
  if (!creature) return;
  m_dataController->ApplyMutation(*creature->m_brainrot, PickMutation());
  place.Place(*creature);
}

const CollectibleRarity_SO* SFB_BossBase::Reroll(SFB_BasePlate& plate) {
  const CollectibleRarity_SO* rarity = nullptr;
  const auto* data = m_dataController->PickRandomDataWithRarity(m_rarityPool.Pick(m_luckMultiplier), rarity);
  if (data) plate.Refresh(*data, PickMutation(), *m_dataController);
  return rarity;
}

void SFB_BossBase::StartCycle() {
  // Without this, unlocking or turning on again would leave an older RefreshInTurn running beside
  // the new one.
  StopRoutines();
  if (m_isUnlocked && object().Active()) Start(RefreshInTurn());
}

Routine SFB_BossBase::RefreshInTurn() {
  // With nothing but special plates the loop would go round without ever waiting. No plates at all
  // count as that too, which keeps the remainder below from dividing by 0.
  if (std::ranges::all_of(m_plates, &SFB_BasePlate::IsSpecialPlate)) co_return;
  for (std::size_t next = 0;; next = (next + 1) % m_plates.size()) {
    if (m_plates[next]->IsSpecialPlate) continue;
    // Ordinary plates share one clock: with four of them and 60 seconds, each changes every 240.
    co_await Seconds(m_spawnCycle);
    Reroll(*m_plates[next]);
  }
}

void SFB_BossBase::RerollAll() {
  ResetBoss();
  News news;
  for (const auto& plate : m_plates) {
    if (plate->IsSpecialPlate) continue;
    const CollectibleRarity_SO* rarity = Reroll(*plate);
    // The map is sorted by the enum, so Tell goes through the rarities in that order, not in that
    // of the plates.
    if (rarity && rarity->m_enum >= kNoteworthy) news.try_emplace(rarity->m_enum, rarity->Rarity);
  }
  if (object().Active()) Start(Tell(std::move(news)));
}

// One after another, when it has been said that the door is open.
Routine SFB_BossBase::Tell(News news) {
  constexpr float kAfter = 6, kEach = 3;
  co_await Seconds(kAfter);
  for (const auto& [rarity, name] : news) {
    G67_NotifyManager::ShowTopNotice(Format("{0} on a plate!", name), Colour(1, 0.92f, 0.016f), kEach - 1);
    co_await Seconds(kEach);
  }
}

SFB_BasePlate* SFB_BossBase::FreePlate() const {
  const auto free = std::ranges::find_if(m_plates, [](const auto& plate) { return plate->HasBrainrot(); });
  return free == m_plates.end() ? nullptr : free->Get();
}

// --- Its owner ---

void SFB_BossBase::ResetBoss() {
  m_bossChases = false;
  m_boss->ReturnTo(*m_bossIdlePosition);
}

void SFB_BossBase::CalmBoss() {
  // The controller calls every house when the player has nothing left, so an owner who isn't after
  // him must not be called off.
  if (!m_bossChases) return;
  m_bossChases = false;
  m_boss->CallOff(*m_bossIdlePosition);
}
