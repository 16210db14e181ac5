#pragma once

#include "collections/RedNoticeBadge.h"
#include "collections/RewardItemSlot.h"
#include "collections/pets/PetReceiver.h"
#include "core/MoneyGainEffect.h"
#include "ui/popups/BasePopup.h"

#include <array>
#include <map>

// Twelve gifts that get ready one after another within an hour of play, then begin anew. It is also the one place that
// hands out rewards.
class RewardItemManager : public BasePopup {
 public:
  static constexpr int kSlots = 12;
  static constexpr int kChainSeconds = 3600;

  // Up to which second of the game's clock each mini-game has counted: no later visit counts those again.
  static inline std::map<int, int> s_counted;

  Asset<RewardItemData_SO> m_rewardData;
  Ref<MoneyController> m_coin, m_gem, m_cup;
  Ref<MoneyGainEffect> m_coinAnim, m_gemAnim;
  Ref<PetReceiver> m_petPopup;  // shows pets, and takes them in; may be missing where none are given
  Ref<RedNoticeBadge> m_counter;  // on the button that opens this

  void Build();
  void Init() override;
  void Show() override;
  void KeepTime();  // what was played until now counts, whatever comes next

  void GrantReward(const RewardInfo& reward) {
    Pay(reward);
    Celebrate(reward);
  }
  void Pay(const RewardInfo& reward);        // it is his from now on; he sees nothing yet
  void Celebrate(const RewardInfo& reward);  // shows what was paid

  RewardItemSlot& Slot(int index) const { return *m_items[static_cast<std::size_t>(index)]; }

 protected:
  void Frame() override;
  void TurnedOff() override;

 private:
  void ResetChain();
  void LayoutTimes();
  void SetSlotTime(int slot, int seconds);
  void PassSeconds(int seconds);
  void CatchUp();
  void StoreTime() const;
  void OnSlotClicked(int slot);
  void UpdateBadge();
  void SaveState(int slot, char state);

  std::array<Ref<RewardItemSlot>, kSlots> m_items;
  std::array<int, kSlots> m_times{};      // seconds until each is ready
  std::string m_rewardState;              // a mark for each
  int m_nextTime = 0;                     // up to which second of the game's clock it has counted
  int m_trueInverseTime = kChainSeconds;  // until the last one is ready
  int total = kSlots;                     // not taken yet
  int m_readyCount = 0;
  int m_nextPendingIndex = -1;  // the one after the last that is ready
  bool m_isCounting = true;
};

// Counts on beside the popup, which hears of nothing while it is closed: a program may end without a word.
class GiftClock : public Component {
 public:
  Ref<RewardItemManager> m_gifts;

 protected:
  void Begin() override {
    m_loaded = true;
    Every(60, &GiftClock::Keep);
  }
  void TurnedOff() override { Keep(); }
  void ApplicationPaused(bool paused) override {
    if (paused) Keep();
  }

 private:
  void Keep() {
    if (m_loaded && m_gifts) m_gifts->KeepTime();
  }
  bool m_loaded = false;  // before that, there is nothing to keep
};
