/*
 * Runs a chain of gifts that become ready with time played, and pays rewards for itself and for
 * other popups. Init() restores the marks and the remaining time; SetSlotTime() makes a gift
 * claimable when its seconds run out, and a click pays it. m_nextTime says up to which second time
 * has been counted, and s_counted keeps that for each mini-game, so that CatchUp() can take off
 * what is missing. Once the last gift is taken, the stored chain starts afresh.
 */
#include "collections/RewardItemManager.h"

#include "core/ParticleManager.h"
#include "core/saves/MiniGamePrefs.h"
#include "core/sound/AudioManager.h"
#include "engine/time/Time.h"

namespace {

constexpr char kReady = '1', kTaken = '2';
constexpr int kNewMarks = 50;
// Seconds of play until each gift is ready.
constexpr std::array<int, RewardItemManager::kSlots> kOffsets{0,    150,  300,  450,  600,  900,
                                                              1200, 1500, 1800, 2400, 3000, 3600};

int Now() { return ToInt(std::ceil(Time::Now())); }

}  // namespace

void RewardItemManager::Build() {
  AddDialog({.title = "Gifts", .colour = Colours::Purple}, [this] {
    Add<Grid>("Gifts", {.gap = 16, .columns = 3}, [this] {
      for (int i = 0; i < kSlots; ++i)
        m_items[static_cast<std::size_t>(i)] = Add<RewardItemSlot>(fmt::format("Gift {}", i + 1));
    });
  });
}

void RewardItemManager::Init() {
  m_rewardState = MiniGamePrefs::GetTimedRewardStates();
  m_trueInverseTime = MiniGamePrefs::GetTimedRewardSeconds();
  m_nextTime = s_counted[GamePrefs::CurrentMinigame];
  total = 0;
  for (int i = 0; i < kSlots; ++i) {
    RewardItemSlot& slot = Slot(i);
    slot.Setup(m_rewardData->at(static_cast<std::size_t>(i)), i);
    slot.OnRewardClicked.Add(*this, &RewardItemManager::OnSlotClicked);
    const char state = MarkAt(m_rewardState, i);
    if (state == kTaken) slot.MarkReceived();
    if (state == kReady) slot.SetClaimable();
    // Ends up as the gift after the last one that is ready or taken, which is the one the badge
    // waits for.
    if (state == kTaken || state == kReady) m_nextPendingIndex = i + 1;
    m_readyCount += state == kReady;
    total += state != kTaken;
  }
  if (total == 0) ResetChain();
  // Needs the marks from the loop, as gifts that are ready or taken are passed over, and the full
  // time that ResetChain() may have set.
  LayoutTimes();
  UpdateBadge();
}

// What was taken looks taken until the next visit.
void RewardItemManager::ResetChain() {
  m_trueInverseTime = kChainSeconds;
  m_rewardState.assign(kNewMarks, MiniGamePrefs::kUnset);
  MiniGamePrefs::SetTimedRewardStates(m_rewardState);
  m_isCounting = false;
  m_readyCount = 0;
  // Tells UpdateBadge() that there is nothing to wait for.
  m_nextPendingIndex = -1;
}

void RewardItemManager::LayoutTimes() {
  // The time played, as a negative number. After 200 seconds it is -200: the gift at 150 gets -50
  // and is ready, the one at 300 has 100 left.
  const int base = m_trueInverseTime - kChainSeconds;
  for (int i = 0; i < kSlots; ++i) SetSlotTime(i, base + kOffsets[static_cast<std::size_t>(i)]);
}

void RewardItemManager::SetSlotTime(int slot, int seconds) {
  RewardItemSlot& item = Slot(slot);
  // A gift gets past this only until it is ready, so it is counted in m_readyCount once.
  if (item.CanClick() || item.Received()) return;
  m_times[static_cast<std::size_t>(slot)] = std::max(seconds, 0);
  if (seconds > 0) return item.SetCountdown(seconds);
  item.SetClaimable();
  SaveState(slot, kReady);
  m_nextPendingIndex = slot + 1;
  ++m_readyCount;
}

void RewardItemManager::SaveState(int slot, char state) {
  SetMark(m_rewardState, slot, state);
  MiniGamePrefs::SetTimedRewardStates(m_rewardState);
}

void RewardItemManager::Frame() {
  if (!m_isCounting || Time::Now() <= m_nextTime) return;
  // One second a frame at most; after a long frame the next ones make up for the rest.
  m_nextTime += 1;
  PassSeconds(1);
}

void RewardItemManager::PassSeconds(int seconds) {
  m_trueInverseTime -= seconds;
  for (int i = 0; i < kSlots; ++i) SetSlotTime(i, m_times[static_cast<std::size_t>(i)] - seconds);
}

// It only counts while it is open, and catches up later: at first with all that was played since the program's start.
void RewardItemManager::CatchUp() {
  const int now = Now();
  // The mark moves on as the old one is read, so no second is taken off twice: from 40 to 100 it
  // passes 60.
  PassSeconds(now - std::exchange(m_nextTime, now));
}

void RewardItemManager::StoreTime() const {
  MiniGamePrefs::SetTimedRewardSeconds(m_trueInverseTime);
  s_counted[GamePrefs::CurrentMinigame] = m_nextTime;
}

void RewardItemManager::KeepTime() {
  CatchUp();
  StoreTime();
}

void RewardItemManager::Show() {
  BasePopup::Show();
  // A delayed badge isn't wanted while the popup is open; TurnedOff() sets it up again.
  if (m_counter) m_counter->StopAll();
  CatchUp();
}

void RewardItemManager::TurnedOff() {
  StoreTime();
  UpdateBadge();
}

void RewardItemManager::UpdateBadge() {
  if (!m_counter) return;
  // Either a gift is ready now, or none is left to wait for; no delay is needed.
  if (m_readyCount > 0 || m_nextPendingIndex < 0 || m_nextPendingIndex >= kSlots) {
    m_counter->StopAll();
    return m_counter->SetVisible(m_readyCount > 0);
  }
  const int uncounted = Now() - m_nextTime;  // seconds that opening it would catch up with
  // m_times stands still while nothing is counted: with 100 seconds noted and 30 uncounted, the
  // badge comes in 70.
  const int left = m_times[static_cast<std::size_t>(m_nextPendingIndex)] - uncounted;
  m_counter->ShowAfter(static_cast<float>(std::max(left, 0)));
}

void RewardItemManager::OnSlotClicked(int slot) {
  const RewardInfo& reward = m_rewardData->at(static_cast<std::size_t>(slot));
  if (reward.m_type == RewardType::PET && !m_petPopup->HasRoom()) return;  // it waits
  Slot(slot).MarkReceived();
  --total;
  --m_readyCount;
  GrantReward(reward);
  // ResetChain() has blanked and saved all the marks, so the last gift mustn't be saved as taken
  // after it.
  if (total == 0)
    ResetChain();
  else
    SaveState(slot, kTaken);
}

// Changes only what the player owns. The wheel calls this before it turns and Celebrate() when it
// stops.
void RewardItemManager::Pay(const RewardInfo& reward) {
  const auto amount = static_cast<double>(reward.m_amount);
  switch (reward.m_type) {
    case RewardType::COIN: return m_coinAnim->m_controller->AddMoney(amount, false);
    case RewardType::GEM: return m_gemAnim->m_controller->AddMoney(amount, false);
    case RewardType::CUP: return m_cup->AddMoney(amount, false);
    case RewardType::PET: return m_petPopup->TakeIn(reward.m_petId);
  }
}

void RewardItemManager::Celebrate(const RewardInfo& reward) {
  ParticleManager::PlayConfetti();
  const auto amount = static_cast<double>(reward.m_amount);
  switch (reward.m_type) {
    case RewardType::COIN: return m_coinAnim->Celebrate(amount);
    case RewardType::GEM: return m_gemAnim->Celebrate(amount);
    // Pay() has already added the cups, so only the view is brought up to the total.
    case RewardType::CUP: return m_cup->RefreshView(m_cup->m_totalMoney);
    case RewardType::PET:
      AudioManager::PlayCongratsSound();
      return m_petPopup->ShowPet(reward.m_petId, *this);
  }
}
