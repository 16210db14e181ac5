/*
 * Builds the game screen and decides which of its buttons show. The tutorial hides the menu and
 * the offers, while a player who carries a creature loses just the two travel buttons until it is
 * lost, dropped or delivered. m_learns joins the two rules, so that letting go of a creature
 * during the tutorial doesn't bring the travel buttons back. The freeze button leads through an
 * advertisement to Freeze, which holds the giant and counts down on the button.
 */
#include "games/lucky_block/Lucky_UIGame.h"

#include "characters/Character.h"
#include "collections/rebirth/RebirthScript.h"
#include "core/Utils_UIController.h"
#include "core/ads/RewardButtonGate.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/home/HomeUIController.h"
#include "engine/interface/Lists.h"
#include "games/lucky_block/Lucky_Carrying.h"
#include "games/lucky_block/Lucky_Events.h"
#include "games/lucky_block/Lucky_Pickaxe.h"
#include "ui/UIController.h"

namespace {

constexpr Vec2 kButton{104, 104};

bool IsPlayer(const Object& who) { return who.HasTag(kPlayerTag); }

}  // namespace

// --- The menu ---

void Lucky_MenuButtons::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Column>("Ways", {.at = At::TopLeft(28, 156), .gap = 16}, [this] {
    homeButton = Add<ButtonEffectLogic>("Go home", {.size = kButton, .icon = "home", .colour = Colours::Blue});
    shopButton = Add<ButtonEffectLogic>("To the shop",
                                        {.size = kButton, .icon = "model/pickaxes/gold", .colour = Colours::Blue});
    rebirthButton =
        Add<ButtonEffectLogic>("Begin anew", {.size = kButton, .icon = "rebirth", .colour = Colours::Purple});
  });
}

void Lucky_MenuButtons::Init() {
  GameMenuButtons::Init();
  const auto& map = *Lucky_MapController::Instance;
  // Both handlers copy the map's positions now, so the map must be there and have them before Init
  // runs.
  homeButton->OnClick.Add(*this, [to = map.posHouse] { Lucky_PlayerInteractUser::TeleportTo(*to); });
  shopButton->OnClick.Add(*this, [to = map.posShop] { Lucky_PlayerInteractUser::TeleportTo(*to); });
}

void Lucky_MenuButtons::OnRebirthClicked() { UIController::ShowElement<RebirthScript>(); }

void Lucky_MenuButtons::SetMenuVisible(bool visible) {
  rebirthButton->object().SetActive(visible);
  SetTravelButtonsVisible(visible);
}

void Lucky_MenuButtons::SetTravelButtonsVisible(bool visible) {
  homeButton->object().SetActive(visible);
  shopButton->object().SetActive(visible);
}

// --- The screen ---

void Lucky_UIGame::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  uiMenu = Add<Lucky_MenuButtons>("Buttons");
  uiMenu->shieldButton = Add<ShieldButton>("Shield", {.at = At::TopRight(28, 156), .size = kButton});
  auto& freeze = Add<ButtonEffectLogic>(
      "Freeze", {.at = At::TopRight(28, 292), .size = kButton, .icon = "snowflake", .colour = Colours::Cyan});
  frozenShammyButton = freeze;
  // What is added from here on goes into the freeze button, so the seconds sit on it.
  const Inside inside(freeze);
  iconAdsFrozenShammy = freeze.With<RewardButtonGate>().Film().object();
  timeFrozenShammy = Add<Text>("Seconds", {.at = At::Bottom(-14), .textSize = 32});
  timeFrozenShammy->Format("{}s", kFrozenSeconds);
}

void Lucky_UIGame::Init() {
  uiMenu->Init();
  frozenShammyButton->OnClick.Add(*this, &Lucky_UIGame::OnFreezeClicked);
  g_lucky->OnTutorialStarted.Add(*this, [this] {
    m_learns = true;
    uiMenu->SetMenuVisible(false);
    ShowOffers(false);
  });
  g_lucky->OnTutorialCompleted.Add(*this, [this] {
    m_learns = false;
    // Travel stays hidden if he holds something at the end. SetMenuVisible hides the rebirth
    // button along with it, so the next line shows that one again.
    uiMenu->SetMenuVisible(!Lucky_PlayerInteractUser::Instance->IsHolding());
    uiMenu->rebirthButton->object().SetActive(true);
    ShowOffers(true);
  });
  // Who carries something has to walk.
  g_lucky->OnBrainrotTaken.Add(*this, [this](BrainrotInteract&, Object& who) {
    // Carriers without the player's tag come through the same event and must not change his
    // buttons.
    if (IsPlayer(who)) uiMenu->SetTravelButtonsVisible(false);
  });
  const auto free = [this](Object& who) {
    if (IsPlayer(who)) uiMenu->SetTravelButtonsVisible(!m_learns);
  };
  g_lucky->OnBrainrotLost.Add(*this, free);
  g_lucky->OnBrainrotDropped.Add(*this, free);
  g_lucky->OnBrainrotDelivered.Add(*this, [free](PlinthBaseBrainrot&, Object& who) { free(who); });
}

void Lucky_UIGame::Begin() {
  g_lucky->OnPickaxeChanged.Add(*this, &Lucky_UIGame::ShowPickaxe);
  m_toolbar->m_gearController->OnGearEquipState.Add(*this, [this](GearBase&, bool) { ShowPickaxe(); });
  // The events above only report changes, so the first picture has to be set here.
  ShowPickaxe();
}

void Lucky_UIGame::ShowPickaxe() {
  const Sprite picture = "model/" + Lucky_DataController::Pickaxe(Lucky_DataController::EquippedPickaxe()).model;
  for (auto* button : m_toolbar->object().FindAllBelow<Plinth_UIToolItem>(Search::All)) {
    if (!button->Gear() || !button->Gear()->Find<Lucky_Pickaxe>()) continue;
    button->SetIcon(picture);
    // The interact icon takes the picture only while the pickaxe is equipped, so that it isn't put
    // over the icon of other gear.
    if (button->Gear()->IsEquipped()) m_toolbar->interactIcon->SetSprite(picture);
  }
}

void Lucky_UIGame::ShowOffers(bool shown) {
  // The switch for reward buttons has the last word: if it is off, both offers stay hidden even
  // when the tutorial ends.
  const bool offered = shown && Utils_UIController::on_off_reward_button();
  uiMenu->shieldButton->object().SetActive(offered);
  frozenShammyButton->object().SetActive(offered);
}

void Lucky_UIGame::OnFreezeClicked() {
  if (m_isFrozen) return HomeUIController::ShowNotify("The giant is frozen already!");
  ShowRewardedFor(*this, where::rw_lucky_frozen_shammy, [](Lucky_UIGame& screen) {
    // Asked again, since a freeze may have begun after the first check. With two countdowns at
    // once, the first to end would thaw him during the other.
    if (!screen.m_isFrozen) screen.Start(screen.Freeze());
  });
}

Routine Lucky_UIGame::Freeze() {
  const Ref<Lucky_Shamy> giant = Lucky_MapController::Instance->shamy;
  m_isFrozen = true;
  iconAdsFrozenShammy->SetActive(false);
  giant->SetFrozen(true);
  // Shows 67 down to 0, each for a second, 0 included. m_isFrozen stays set all the while, which
  // keeps a second run from starting.
  for (int left = kFrozenSeconds; left >= 0; --left) {
    timeFrozenShammy->Format("{}", left);
    co_await Seconds(1);
  }
  giant->SetFrozen(false);
  m_isFrozen = false;
  iconAdsFrozenShammy->SetActive(true);
  timeFrozenShammy->Format("{}s", kFrozenSeconds);
}
