#pragma once

#include "engine/effects/Outline.h"
#include "engine/effects/Particles.h"
#include "engine/events/Event.h"
#include "engine/interface/Text.h"
#include "engine/models/Figure.h"
#include "games/base_stealing/creatures/SO_BrainrotData.h"
#include "games/base_stealing/houses/NoInteract.h"
#include "ui/Brainrot_Mutation.h"

enum class Brainrot_State { ReturnPool, MovingInConveyor, MovingToBase, InBase, Steal, None };

inline const Tag kBrainrotTag("creature");

// A creature that rides the belt, walks to the house that has bought it, earns money there, and is sold or stolen.
class BaseBrainrot : public NoInteract {
 public:
  // --- Built by the scene ---
  int id = 0;
  float baseSpeed = 1.5f;
  Brainrot_Rarity brainrotRarity = Brainrot_Rarity::Common;
  int price = 0, profitMoney = 0;  // without a mutation
  bool cantMutated = false;
  Ref<Figure> m_figure;
  Ref<Outline> m_outline;      // from afar it tells what is worth running for
  Ref<Particles> m_sparkling;  // of a mutation
  Ref<Text> mutationText, nameText, rarityText, profitText, priceText;
  Ref<Transform> statsBrainrot;  // what carries the labels

  Event<BaseBrainrot&> OnBrainrotStolen;         // a theft begins, and its owner has noticed
  Event<BaseBrainrot&> OnBrainrotReturn;         // it is back in its slot
  Event<BaseBrainrot&> OnBrainrotStolenSuccess;  // the thief is home
  Event<BaseBrainrot&> OnBrainrotCheckList;      // it can't be used any more where it was

  void Init(Brainrot_Mutation mutation) { SetMutation(mutation); }
  void SetMutation(Brainrot_Mutation mutation);
  void SetState(Brainrot_State state);
  bool IsInState(Brainrot_State state) const { return m_state == state; }
  int GetBasePrice() const { return price; }
  int64_t CurrentPrice() const { return m_currentPrice; }
  int64_t CurrentProfit() const { return m_currentProfit; }
  Brainrot_Rarity Rarity() const { return brainrotRarity; }
  Brainrot_Mutation Mutation() const { return m_mutation; }
  Brainrot_State State() const { return m_state; }
  BaseManager* OwnerBase() const { return m_ownerBase.Get(); }
  BaseManager* ThiefBase() const { return m_thiefBase.Get(); }  // whose thief carries it
  bool IsForSale() const {
    return m_state == Brainrot_State::MovingInConveyor || m_state == Brainrot_State::MovingToBase;
  }

  // Buys, sells or steals it, depending on where it is. Bots pay nothing.
  InteractResult Interact(BaseManager& who, bool isAds) override;
  using NoInteract::Interact;
  void MoveAlongConveyor(Vec3 end, Vec3 start);
  void Moving(Vec3 end, std::function<void()> onComplete, std::optional<Vec3> start = {});
  void SendToBase(BaseManager& base);  // as a gift; nothing if that is full and keeps no slot for it
  void ReturnToSlot();                 // the theft has failed
  void CompleteSteal();                // the thief is home with it
  void Sell();

  void ShowInteractButton(const BaseManager& viewer) const;  // what the player can do with it
  void FaceTowards(Vec3 point, bool keepHeight = true);

  // For its house.
  int m_slotIndex = -1;
  void Settle(BaseManager& owner, int slot);  // it stands there now

 protected:
  void TurnedOff() override { m_moveHandle.Stop(); }

 private:
  void ShowWorth();
  void StartSteal(BaseManager& thief, bool isAds);
  void MoveToBase(BaseManager& base);
  void LeaveFormerOwner();

  Brainrot_State m_state = Brainrot_State::ReturnPool;
  Brainrot_Mutation m_mutation = Brainrot_Mutation::Default;
  int64_t m_currentPrice = 0, m_currentProfit = 0;
  Ref<BaseManager> m_ownerBase;  // where it stands or walks to, or last belonged to
  Ref<BaseManager> m_thiefBase;
  TweenHandle m_moveHandle;
};
