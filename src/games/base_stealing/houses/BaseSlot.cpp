/*
 * Keeps the creature on a pedestal and the money it earns. Init or Place puts a creature there and
 * starts from zero, Frame adds income once a second, and PlayerEntered pays it out through
 * Collect, or waits for the next income if there is none. isEmpty decides whether the slot holds a
 * creature, as m_brainrot keeps its old value after Clear.
 */
#include "games/base_stealing/houses/BaseSlot.h"

#include "core/GameConstants.h"
#include "core/saves/GamePrefs.h"
#include "engine/time/Time.h"
#include "games/base_stealing/BrainrotTutorialManager.h"
#include "games/base_stealing/Pilferix_AudioManager.h"
#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/Pilferix_GameManager.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/creatures/Pilferix_BrainrotPool.h"
#include "games/base_stealing/houses/BaseManager.h"
#include "ui/GameUtils.h"

void BaseSlot::Init(int slotID, int id, Brainrot_Mutation mutation, BaseManager& baseManager) {
  m_slotIndex = slotID;
  Clear();
  if (id < 0) return;
  BaseBrainrot& creature = Pilferix_BrainrotPool::Instance->GetBrainrot(id);
  creature.SetMutation(mutation);
  Place(creature, baseManager);
  creature.object().SetActive(true);
  // After Place, which sets the profit that this needs and would wipe the offline money.
  if (baseManager.IsPlayer) ShowOfflineEarnings();
}

void BaseSlot::Place(BaseBrainrot& brainrot, BaseManager& baseManager) {
  m_expected = nullptr;
  m_brainrot = brainrot;
  isEmpty = false;
  m_tickTimer = 0;
  // Read once: a later change of the creature's profit doesn't reach the slot before the next
  // Place.
  m_profitPerSecond = brainrot.CurrentProfit();
  m_earned = m_offlineEarned = 0;
  offlineProfitText->object().SetActive(false);
  earnMoneyText->SetText("$0");
  Seat(brainrot);
  SetEarning(true);
  brainrot.Settle(baseManager, m_slotIndex);
}

void BaseSlot::Seat(BaseBrainrot& brainrot) {
  brainrot.object().SetParent(&object());
  brainrot.transform().SetPosition(pedestal->Position());
  brainrot.FaceTowards(Plate->Position());
}

void BaseSlot::Clear() {
  isEmpty = true;
  SetEarning(false);
}

void BaseSlot::ClearAndSave() {
  if (isEmpty) return;
  Clear();
  GamePrefs::SetPilferixBaseSlot(m_slotIndex, -1, -1);
  // Clear leaves m_brainrot set, so the creature can still be reached here.
  m_brainrot->SetState(Brainrot_State::ReturnPool);
}

void BaseSlot::SetEarning(bool earning) {
  m_isEarning = earning;
  statGroup->SetActive(earning);
}

// --- Money ---

int64_t BaseSlot::Income() const {
  return ToInt64(Pilferix_DataManager::GetIncomeMultiplier() * static_cast<double>(m_profitPerSecond));
}

void BaseSlot::Frame() {
  if (isEmpty || !m_isEarning || (m_tickTimer += Time::Delta()) < 1) return;
  m_tickTimer = 0;
  m_earned += Income();
  // Out of sight only the text is spared; the money still grows.
  if (!onVisibleCallBack->isInvisible)
    GameUtils::SetBrainrotValueText(m_earned, *earnMoneyText, TypeTextDisplayBrainRot::Price);
  if (m_isAwaited) PlayerEntered();
}

void BaseSlot::ShowOfflineEarnings() {
  const int minutes = Pilferix_DataManager::userOfflineTime;
  if (minutes <= 0) return;
  // One Income() for each unit of time away: 120 at an income of 100 give 12000.
  m_offlineEarned = minutes * Income();
  offlineProfitText->object().SetActive(true);
  GameUtils::SetMoneyText(m_offlineEarned, *offlineProfitText, GameConstants::TextOfflineCashFormat);
}

void BaseSlot::PlayerEntered() {
  // Offline money alone doesn't count here: he waits for the first income and then gets both.
  m_isAwaited = isEmpty || !m_earned;
  if (m_isAwaited) return;
  if (BrainrotTutorialManager::Instance)
    BrainrotTutorialManager::Instance->CompleteTutorial(BrainrotTutorialManager::kCollect);
  Collect();
}

void BaseSlot::Collect() {
  if (isEmpty) return;
  Pilferix_AudioManager::PlayBuy();
  if (m_offlineEarned) Pilferix_GameManager::StoreExitTime();  // who is killed now isn't paid for it again
  const int64_t money = std::exchange(m_earned, 0) + std::exchange(m_offlineEarned, 0);
  Pilferix::Player::Instance->AddMoney(money);
  earnMoneyText->SetText("$0");
  offlineProfitText->object().SetActive(false);
}
