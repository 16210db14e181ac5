#pragma once

#include "engine/motion/CharacterMotor.h"
#include "games/base_stealing/houses/BaseSlot.h"

class MeshRenderer;
class Reward_BaseSlot;

// A character's house: its creatures, its door, and what is being stolen from it.
class BaseManager : public Component {
 public:
  // --- Built by the scene ---
  std::vector<Ref<BaseSlot>> baseSlots;  // in use, the ground floor first; others join when they are opened
  std::vector<Ref<BaseSlot>> _baseSlots2nd;
  std::vector<Ref<Reward_BaseSlot>> rewardSlot;
  Ref<Transform> baseCollectPos;            // where creatures arrive, and thieves must bring them
  Ref<Transform> m_computer;                // where bots close the door
  std::vector<Ref<Object>> m_upstairs;      // there once it can be used
  std::vector<Ref<Object>> lockedCollider;  // closed doors, with all that shows them
  std::vector<Ref<Particles>> confettiParticles;
  std::vector<Ref<Text>> lockedTimerText;
  Ref<Text> bonusText, baseNameText;
  Ref<Object> rebirthInteract;
  std::vector<Ref<MeshRenderer>> m_walls, m_trims;  // what a skin paints
  bool IsPlayer = false;

  std::string m_name;  // a bot's
  int m_bonus = 0;     // a bot's multiplier, 2 or more

  Event<int> onBrainrotSold;                    // from this slot
  Event<int, BaseBrainrot&> onBrainrotBuy;      // this slot belongs to it from now on: it stands there or is on its way
  Event<BaseBrainrot&> OnStealingBrainrot;      // one who lives here has taken it
  Event<BaseBrainrot*> OnBrainrotStolenAction;  // the first one that is being stolen from here; none: it is over
  Event<BaseManager&, bool> OnBaseClosed;

  void SetInfoTriggerOwner(CharacterMotor& owner) { m_owner = owner; }
  CharacterMotor* Owner() const { return m_owner.Get(); }
  void SetupBase(bool isPlayer);  // the player's as he left it, others at random
  void SetBaseName(const std::string& name);
  void ApplySkin(int index);
  void ResetForRebirth();

  // --- Creatures ---
  const std::vector<Ref<BaseSlot>>& GetSlots() const { return baseSlots; }
  int FilledCount() const;
  bool IsFull() const;  // also counts what is on its way, and what its thief carries
  bool IsEmpty() const { return FilledCount() == 0; }
  bool HasBrainrot(int id) const;
  // Keeps a slot for one that will come: nobody else gets it.
  void AddIncoming(BaseBrainrot& brainrot);
  void RemoveIncoming(BaseBrainrot& brainrot);
  bool Expects(const BaseBrainrot& brainrot) const;
  bool Expects(int id) const;
  void PlaceBrainrot(BaseBrainrot& brainrot);  // it has arrived
  void ClearSlot(int index);
  void SellSlot(int index);
  void SetSlotStolen(int index, bool stolen);
  void ReseatBrainrot(BaseBrainrot& brainrot);
  void AddSlot(BaseSlot& slot);
  int64_t TotalValue(float multiplier) const;
  Vec3 CollectPosition() const { return baseCollectPos->Position(); }
  Transform* FirstFilledSlotPlate() const;
  Transform* FirstCheapFilledSlot() const;
  BaseSlot* RandomFilledSlot() const;
  std::vector<Ref<BaseBrainrot>> m_stolenBrainrots;  // those that are being carried away

  // --- Its door ---
  void Lock(int seconds, bool add);  // one that is closed already stays closed for longer, if `add` is set
  void Unlock();
  void LockForBot() { Lock(m_bonus * 10 + 60, false); }
  bool IsLocked() const { return m_lockSecondsLeft > 1; }
  int LockSecondsLeft() const { return m_lockSecondsLeft; }
  void OnLockPadEntered();  // by the player, whosever house it is

 protected:
  void TurnedOff() override { m_lockTimer.Stop(); }

 private:
  void SetupPlayerBase();
  void SetupBotBase();
  void OpenSecondFloor(int slots);
  void Watch(BaseBrainrot& brainrot);
  void Forget(BaseBrainrot& brainrot);
  void OnBrainrotStealStarted(BaseBrainrot& brainrot);
  void OnStolenBrainrotReturned(BaseBrainrot& brainrot);
  void TrackStolen(BaseBrainrot& brainrot, bool add);
  void LockedTimerProcessing();
  void ShowLocked(bool locked);
  void ShowBonus(float multiplier);
  BaseSlot* Slot(int index) const;

  Ref<CharacterMotor> m_owner;
  int m_lockSecondsLeft = 0;
  TweenHandle m_lockTimer;
};
