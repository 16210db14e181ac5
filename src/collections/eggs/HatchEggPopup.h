#pragma once

#include "collections/eggs/EggBreakEffect.h"
#include "collections/eggs/PetChanceItem.h"
#include "collections/items/EggsData.h"
#include "collections/pets/InventoryListDisplayPopup.h"
#include "collections/shops/UnlockPetPopup.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/interface/ModelView.h"

#include <array>

// Hatches the eggs of a map, one after another if the player likes, and shows every new pet in the light of its rarity:
// also one that he has got in another way.
class HatchEggPopup : public BasePopup, public PetReceiver {
 public:
  Ref<MoneyController> m_moneyController;  // pays for eggs
  Ref<InventoryListDisplayPopup> m_inventory;
  where m_autoHatchAd = where::rw_auto_hatch_egg;
  Event<int> OnHatched;  // with the pet, as soon as it is the player's

  void Build();
  void SetMap(const EggsData& eggs);  // from now on; no egg of another map stays open
  void SetEgg(int egg);               // shows this one of the map
  double FirstPrice() const;          // of the map's first egg; without a map nobody can pay it

  void Init() override;
  void Hide() override;

  void HatchOne();
  virtual void AutoHatchByAd();
  void StopAutoHatch();
  void ToggleQuickHatch();
  void CloseResult();

  bool HasRoom() override { return !m_inventory->IsFull(); }
  void TakeIn(int pet) override;
  void ShowPet(int pet, BasePopup& from) override;

  static int SlotFor(int number);  // which pet of an egg comes for a number below 100
  bool ShowsResult() const { return m_petAnimContainer->ActiveSelf(); }
  bool AutoHatches() const { return m_autoHatch; }

 protected:
  void StartAutoHatch();  // once it is paid for, in whatever way
  void TurnedOff() override;

 private:
  const EggInfo& Egg() const { return m_currentData->m_eggs.at(static_cast<std::size_t>(m_currentIndex)); }
  void PlayEggBreak();
  void OnEggBreakFinished();
  void ShowHatchResult(bool fromHatch);
  void OnRevealSpinDone();
  void SetResultMode(bool on);
  void EndMotion();

  std::array<Ref<PetChanceItem>, EggsData::kPetsInAnEgg> m_petChanceItem;
  const EggsData* m_currentData = nullptr;
  int m_currentIndex = -1;
  const PetItem* m_hatchedPet = nullptr;
  bool m_quickHatch = false, m_autoHatch = false;
  bool m_resultFromHatch = true;
  bool m_closing = false;
  TweenHandle m_autoHatchDelay, m_revealSpin, m_closeTween;

  Ref<ModelView> m_view;
  Ref<Figure> m_egg, m_pet;
  Ref<Transform> m_petAnim;  // turns the pet
  Ref<ClipPlayer> m_eggAnim;
  Ref<RewardStage> m_stage;
  Ref<Object> m_hatchPopupContainer, m_petAnimContainer;
  Ref<Text> m_nameText, m_strengthText;
  Ref<PriceButton> m_hatchButton;
  Ref<ButtonEffectLogic> m_autoHatchButton, m_quickHatchButton, m_stopAutoHatch, m_doneHatch;
};
