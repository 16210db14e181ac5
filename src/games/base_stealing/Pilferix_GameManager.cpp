/*
 * Runs the session around the houses: it stores the exit time, counts down the money boost,
 * chooses the visible weather and fills the ranking. Begin subscribes to money changes, so the
 * ranking follows each gain and purchase. The boost is a single routine that feeds the screen once
 * a second, and the weather keeps a flag for each kind and derives sky and particles from them.
 */
#include "games/base_stealing/Pilferix_GameManager.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/saves/GamePrefs.h"
#include "engine/maths/Random.h"
#include "engine/time/Date.h"
#include "games/base_stealing/BrainrotTutorialManager.h"
#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/UIGamePlay.h"
#include "ui/GameUtils.h"

void Pilferix_GameManager::Wake() { Instance = *this; }

void Pilferix_GameManager::Begin() {
  Every(60, &Pilferix_GameManager::StoreExitTime);  // else whoever is killed is paid for the same absence again
  Pilferix_DataManager::Instance->OnMoneyChanged.Add(*this, [this](int64_t, bool) { RefreshRankingMoney(); });
  RefreshRanking();
  const auto& tutorial = BrainrotTutorialManager::Instance;
  // Later launches end here, so the rebirth event and the rename popup below belong to the first
  // launch alone.
  if (!GamePrefs::IsPilferixFirstLaunch()) {
    if (tutorial) tutorial->RefreshChecklist();
    return;
  }
  LogRebirthEvent();
  const auto& screens = Pilferix_UIController::Instance;
  if (screens && screens->renamePopup) screens->renamePopup->Show();
  GamePrefs::SetPilferixFirstLaunch(false);
}

void Pilferix_GameManager::StoreExitTime() { GamePrefs::SetPilferixLastExitTime(Date::Now().ToText()); }

void Pilferix_GameManager::LogRebirthEvent() {
  AnalyticsLogger::LogEvent(GameConstants::RebirthEventName(),
                            {{GameConstants::ParamRebirth, Pilferix_DataManager::s_rebirthCount}});
}

// --- Money boost ---

void Pilferix_GameManager::StartMoneyBoost() {
  constexpr float kSeconds = 180;
  // Both values grow, so the bar shows the share left of the joined boosts: with 100 of 180
  // seconds left, another boost gives 280 of 360.
  m_boostDuration += kSeconds;
  bootsTimer += kSeconds;
  // A running routine sees the longer timer by itself; a second one would count the same timer
  // down twice as fast.
  if (!m_boostRoutine.Running()) m_boostRoutine = Start(CountBoost());
}

Routine Pilferix_GameManager::CountBoost() {
  const auto& screen = UIGamePlay::Instance;
  bootsMoney = true;
  if (screen) screen->SetBoostNotice(true);
  for (; bootsTimer > 0; --bootsTimer) {
    if (screen) screen->SetBoostFill(bootsTimer / m_boostDuration);
    co_await Seconds(1);
  }
  // Resetting the total lets the next boost start with a full bar. If the boost was cleared during
  // the wait, the decrement left the timer at -1, and this returns it to 0.
  ClearMoneyBoost();
  bootsMoney = false;
  if (!screen) co_return;
  screen->SetBoostNotice(false);
  screen->StartOfferCountdown();
}

// --- Weather: the last one of those that are on is seen ---

void Pilferix_GameManager::SetWeather(int index, bool active) {
  m_weatherActive.at(static_cast<std::size_t>(index)) = active;
  // With weathers 0 and 2 on, 2 is seen; when 2 ends, 0 comes back. If none is on, -1 hides all
  // particle systems and selects the usual sky.
  int seen = -1;
  for (int i = 0; i < static_cast<int>(kWeathers.size()); ++i)
    if (m_weatherActive[static_cast<std::size_t>(i)]) seen = i;
  for (int i = 0; i < static_cast<int>(skyParticleSystems.size()); ++i)
    skyParticleSystems[static_cast<std::size_t>(i)]->SetActive(i == seen);
  ApplySkybox(seen);
}

void Pilferix_GameManager::ApplySkybox(int index) {
  // The new index is stored even when nothing else happens, and an unchanged one leaves the
  // surroundings alone.
  if (std::exchange(m_currentSkybox, index) == index || skyboxes.empty()) return;
  Surroundings::Current() = index < 0 ? skyboxes.back() : skyboxes.at(static_cast<std::size_t>(index));
}

// --- Ranking: the player in the middle, and others never far away ---

void Pilferix_GameManager::RefreshRanking() {
  if (!txtName) return;
  constexpr std::array kFlags{Colours::Blue, Colours::Green, Colours::Purple, Colours::Pink, Colours::Teal};
  imgFlag->SetColour(*Random::Pick(kFlags));
  const std::string name = GamePrefs::GetPlayerName();
  txtName->SetText(name.empty() ? "YOU" : "<plain>" + Upper(name));
  RefreshRankingMoney();
}

void Pilferix_GameManager::RefreshRankingMoney() {
  if (!txtName) return;
  constexpr struct {
    int64_t above, step;
  } kSteps[] = {{1'000'000'000, 500'000'000},
                {100'000'000, 50'000'000},
                {5'000'000, 2'000'000},
                {100'000, 50'000},
                {10'000, 5'000},
                {std::numeric_limits<int64_t>::min(), 500}};
  const int64_t money = Pilferix_DataManager::GetMoney();
  // The first row whose limit lies below the money wins, so 20,000 gives a step of 5,000. The last
  // row catches zero and small sums.
  const auto step =
      static_cast<int>(std::ranges::find_if(kSteps, [money](const auto& row) { return money > row.above; })->step);
  for (int i = 0; i < 5; ++i) {
    // The middle row is the player's exact sum. Random offsets lie between half a step and just
    // under a whole one, and the outer rows double theirs, so the order holds: for 20,000 the
    // second row stays below 25,000 and the first starts there.
    const int64_t shown = money + int64_t{2 - i} * Random::Below(step / 2, step);
    GameUtils::SetBrainrotValueText(shown, *txtCoins[static_cast<std::size_t>(i)], TypeTextDisplayBrainRot::Price);
  }
}
