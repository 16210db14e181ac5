#pragma once

#include "characters/PlayerRig.h"
#include "collections/Wallet.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/shops/TB_UIShopSpeed.h"
#include "gameplay/G67_NotifyManager.h"
#include "gameplay/GameMenuButtons.h"
#include "gameplay/creatures/UpgradeSlotUI.h"
#include "gameplay/gear/Tools.h"
#include "games/tsunami/ReceiveBrainrotPopup.h"
#include "games/tsunami/UnlockVIPPopup.h"
#include "ui/UIController.h"

inline const Asset<GearDataManager_SO> kRunGears("gears_tsunami");

// The buttons at both edges: on the left what he can buy, on the right what helps him run.
class RunButtons : public GameMenuButtons {
 public:
  Ref<ButtonEffectLogic> speedButton, slotButton;

  struct Settings {
    G67_CharacterSpeed& speed;
  };
  void Build(const Settings& settings);
  void ShowHelp(bool shown);  // not while he learns: the lesson needs the room

 protected:
  void Begin() override { Init(); }
  void OnRebirthClicked() override { UIController::ShowElement<RebirthScript>(); }

 private:
  Ref<Object> m_help;
};

// All that a run shows over the world.
struct RunScreen {
  Ref<UIController> popups;
  Ref<Wallet> wallet;
  Ref<RunButtons> buttons;
  Ref<G67_NotifyManager> notices;
  Ref<Text> zone;  // where he is
  Ref<TB_UIShopSpeed> speedShop;
  Ref<UpgradeSlotUI> slotShop;
  Ref<RebirthScript> rebirth;
  Ref<UnlockVIPPopup> tunnel;
  Ref<ReceiveBrainrotPopup> present;
  Tools tools;
};
RunScreen AddRunScreen(const PlayerRig& player, G67_CharacterSpeed& speed);
void AddRebirth(const RunScreen& screen, Brainrot_BaseManager& home);
