/*
 * Takes the cost of a rebirth from the purse, raises the multiplier, and puts speed, health,
 * upgrade prices and the reward back to their start. OnRebirthed comes after all of these, so
 * listeners see the finished state, and only then follow the notice, sound and confetti.
 */
#include "games/money_run/G67_Rebirth.h"

#include "characters/moving/G67_CharacterSpeed.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/sound/AudioManager.h"
#include "engine/data/Texts.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/runners/G67_CharacterHeal.h"
#include "ui/money/ShortNumber.h"

void G67_Rebirth::Rebirth() {
  constexpr float kCelebrates = 2;
  G67_DollarsManager& dollars = *G67_DollarsManager::Instance;
  if (dollars.Dollars() < m_cost)
    return G67_NotifyManager::ShowTopNotice("Not enough dollars for a rebirth yet!", Colour(1, 0, 0), 2);

  G67_CharacterSpeed::Instance->ResetSpeed();
  G67_CharacterHeal::Instance->ResetMaxHealth();
  ++currentRebirths;
  m_multiplier += kBetterPay;
  // Pays the old cost, so it must stay ahead of the next line. Dollars beyond that, from a gift,
  // remain his.
  dollars.AddDollars(-m_cost);
  // The first 5000 becomes about 11700, which is also the new cap of the purse.
  m_cost = CappedPurse::Times(m_cost, kDearer);
  dollars._mapMultiplyDollar = 1;
  dollars.SetUpgradeCosts(G67_DollarsManager::kFirstCost, G67_DollarsManager::kFirstCost,
                          G67_DollarsManager::kFirstCost);
  // Gives 600, or 1200 while double cash is on. Its event announces the prices set above, too.
  dollars.ResetDollarReward();
  OnRebirthed.Raise();

  G67_NotifyManager::ShowTopNotice(
      Format("Reborn! Each run pays x{0}", ShortNumber(m_multiplier, ShortNumber::Style::TwoDecimals)), Colour(0, 1, 0),
      2);
  AudioManager::PlayPetUnlockedSound();
  Celebrate(true);
  After(kCelebrates, [this] { Celebrate(false); });
  AnalyticsLogger::LogEvent(GameConstants::RebirthEventName(),
                            {{GameConstants::ParamRebirthIndex, int64_t{currentRebirths}}});
}

void G67_Rebirth::Celebrate(bool on) {
  for (const Ref<Object>& confetti : {_Confetti1, _Confetti2})
    if (confetti) confetti->SetActive(on);
}
