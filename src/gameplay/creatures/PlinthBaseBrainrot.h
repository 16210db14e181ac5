#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Text.h"
#include "gameplay/creatures/Brainrot_DataSO.h"
#include "gameplay/creatures/Brainrot_EventAdminData_SO.h"
#include "gameplay/creatures/Mutation_DataSO.h"

class BrainrotInteract;
class BrainrotVisual;

// A creature: what kind it is, what it earns and costs, and the labels that say so. It lives on an object of the pool,
// beside its BrainrotVisual and its BrainrotInteract. Games derive their own from it.
class PlinthBaseBrainrot : public Component {
 public:
  static constexpr float m_sizeScale = 0.1f;  // how much it grows with each level
  static constexpr float kMaxGrowth = 12;
  static float SizeAt(int level) { return 1 + std::min(m_sizeScale * static_cast<float>(level), kMaxGrowth); }

  const Brainrot_BaseData* Data = nullptr;
  int BrainrotId = -1;
  const CollectibleRarity_SO* Rarity = nullptr;
  Sprite Icon;
  const Mutation_DataSO* Mutation = nullptr;  // none: as it was born
  const Brainrot_EventAdminData_SO* CurDataEvent = &Brainrot_EventAdminData_SO::None;
  int Level = 0;
  int64_t Profit = 0;  // a second
  int64_t Price = 0;   // what it is sold for
  int64_t UpgradePrice = 0;
  float m_currentProfitMulti = 1;  // by its level
  float m_eventProfitMulti = 1;
  int OwnerId = -1;
  int RemainingTime = 0;  // seconds until it leaves the world, where the game counts them
  bool LODActive = true;  // near enough for effects and a running clock

  Ref<BrainrotVisual> m_meshComponent;
  Ref<BrainrotInteract> m_interactComponent;
  Ref<Transform> m_statInfos;  // the panel above it, with the labels; each of them may be missing
  Ref<Text> m_nameText, m_rarityText, m_profitText, m_priceText, m_mutationText, m_timeRemaining;
  Ref<Object> m_mutationEffect, m_brainrotEffect;  // lent by the pool

  Event<PlinthBaseBrainrot&, bool> RequestPause;  // carried or laid down: can't be taken, can be again
  Event<PlinthBaseBrainrot&> OnReturned;          // its object went back to the pool

  // --- What a game's own creature may change ---
  virtual void SetEventAdminType(Brainrot_EventAdminType /*type*/) {}
  virtual void SetTimerVisible(bool visible);
  virtual void SetTaken(bool taken) { m_taken = taken; }
  virtual void ApplyRarity(const CollectibleRarity_SO& rarity);
  virtual void ApplyData(const Brainrot_BaseData& data);
  virtual void SetValues(const std::string& name, int64_t profit, int64_t price, const CollectibleRarity_SO& rarity,
                         Sprite icon);
  virtual void TickTimer();  // another second has gone

  bool IsTaken() const { return m_taken; }  // it is somebody's: carried, on a toolbar or on a slot

  void SetData(const Brainrot_BaseData& data);  // another kind; then its values (ApplyData) and its level
  void SetLevel(int level);
  void LevelUp();
  void Init(const Mutation_DataSO& mutation) { SetMutation(mutation); }
  void SetMutation(const Mutation_DataSO& mutation);  // values and label; PlinthBrainrot_DataController also its look
  void RecalculateProfit();

  void SetPaused(bool paused);
  void SetStatInfoVisible(bool visible);
  void SetTimerObjectVisible(bool visible);
  void SetVisible(bool visible);  // near enough for details, or too far away

  // The pool takes it back, and lends it anew: then it forgets what it was. In between it can still be asked.
  void ReturnMutationEffect() { ReplaceEffect(m_mutationEffect, nullptr); }
  void Forget();

 private:
  void ReplaceEffect(Ref<Object>& effect, Object* by);

  bool m_taken = false;
};
