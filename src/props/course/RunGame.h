#pragma once

#include "characters/player/PlayerRig.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/shops/TB_UIShopSpeed.h"
#include "core/CountdownText.h"
#include "gameplay/creatures/Brainrot_BaseManager.h"
#include "gameplay/creatures/UpgradeSlotUI.h"
#include "gameplay/gear/Tools.h"
#include "gameplay/screen/GameMenuButtons.h"
#include "gameplay/using/AdBoard.h"
#include "props/GameScreen.h"

// What games share in which one runs for creatures, and buys speed for what they earn.

// The player: he can get faster, is slapped and thrown, and dies.
PlayerRig AddRunner(const CharacterSettings& settings);

// The buttons at both edges: on the left what he can buy, on the right what helps him run.
class RunButtons : public GameMenuButtons {
 public:
  Ref<ButtonEffectLogic> speedButton, slotButton;

  void Build();
  void ShowHelp(bool shown);  // not while he learns: the lesson needs the room

 protected:
  void Begin() override { Init(); }
  void OnRebirthClicked() override { UIController::ShowElement<RebirthScript>(); }

 private:
  Ref<Object> m_help;
};

// All that such a game shows over the world.
struct RunScreen : GameScreen {
  struct Settings {
    Object& character;
    Asset<GearDataManager_SO> gears;
    int firstCoins = 0;
  };

  Ref<RunButtons> buttons;
  Ref<TB_UIShopSpeed> speedShop;
  Ref<UpgradeSlotUI> slotShop;
  Ref<RebirthScript> rebirth;
  Tools tools;
};
RunScreen AddRunScreen(const RunScreen::Settings& settings);

// A rebirth costs speed, and makes everything at home worth more.
void AddSpeedRebirth(RebirthScript& rebirth, TB_UIShopSpeed& shop, Brainrot_BaseManager& home, int firstSpeed);

// A board that says when something happens, and shortens the wait for an advertisement.
struct EventBoard {
  struct Settings {
    const char* title;
    Colour colour;
    Vec3 at{0};
    float yaw = 0;
    where placement = where::rw_skip_event;
    int skips = 90;  // seconds, as written on it; its game takes them off
  };
  Ref<CountdownText> clock;
  Ref<AdBoard> skip;
  Ref<Object> now;  // to show in place of the clock, while it lasts
};
EventBoard AddEventBoard(const EventBoard::Settings& settings);
