#include "games/floor_race/RaceScreen.h"

#include "core/ParticleManager.h"
#include "engine/interface/Canvas.h"
#include "games/floor_race/Floor_ResourceReceiveEffect.h"
#include "games/floor_race/Floor_UIController.h"
#include "games/floor_race/Notify_Floor.h"
#include "ui/HomeMenuButtons.h"
#include "ui/IndicatorController.h"
#include "ui/UIController.h"
#include "ui/WarningFlash.h"

namespace {

const Asset<RewardItemData_SO> kGifts("floor_race_gifts"), kWheel("floor_race_wheel");

void AddPopups(RaceScreen& screen, UIController& popups) {
  const Wallet& wallet = *screen.rewards.wallet;
  screen.bag = popups.AddPopup<InventoryListDisplayPopup>();
  screen.hatching = popups.AddPopup<HatchEggPopup>();
  screen.hatching->m_moneyController = wallet.coins;
  screen.hatching->m_inventory = screen.bag;
  screen.rewards.gifts->m_petPopup = screen.hatching;
  screen.rewards.gifts->m_cup = wallet.cups;
  screen.petOffer = popups.AddPopup<UnlockPetPopup>();
  screen.petOffer->m_gemMoneyController = wallet.gems;
  screen.petOffer->m_hatchPopup = screen.hatching;
  screen.petOffer->m_adsNeedRoom = false;
  screen.skinOffer = popups.AddPopup<UnlockSkinPopup>();
  screen.rooms = popups.AddPopup<Floor_TeleportPopup>();
  screen.rooms->cupMoney = wallet.cups;
  screen.revival = popups.AddPopup<Kestrin_RevivePopup>();  // above all others: he may die while they are open
  screen.revival->m_lastNumber = 0;
}

void AddWarning() {
  auto& warning = Add<Rect>("Warning", {.at = At::Fill()}).With<WarningFlash>();
  const Inside inside(warning);
  warning.m_canvasGroup = warning.With<Group>();
  warning.m_canvasGroup->SetAlpha(0);
  warning.m_image = Add<Image>("Rim", {.at = At::Fill()});
  warning.m_warningSprite = warning.m_flashingSprite = "danger";
  warning.m_warningImage = Add<Image>("Up", {.at = {0, 70}, .size = Vec2(120), .sprite = "jump"});
  warning.m_warningImage->object().SetActive(false);
}

}  // namespace

RaceScreen AddRaceScreen() {
  RaceScreen screen;
  Add<Canvas>("Screen", {}, [&screen] {
    AddWarning();
    AddMenuButton();
    screen.progress = Add<Floor_ProgressBar>("Race");
    screen.speed = Add<Floor_ResourceReceiveEffect>("Speed");
    Add<Floor_UIController>("Game");
    Add<Notify_Floor>("Notices");
    auto& popups = Add<UIController>("Popups");
    screen.rewards =
        AddRewards(popups, {.gifts = kGifts, .wheel = kWheel, .at = At::TopRight(28, 124), .wallet = {.cups = true}});
    AddPopups(screen, popups);
    auto& bag = Add<ButtonEffectLogic>("Bag", {.at = At::TopRight(28, 364),
                                               .size = {104, 104},
                                               .icon = "paw",
                                               .colour = Colours::White,
                                               .click = [bag = screen.bag] { bag->Show(); }});
    bag.object().MoveFirst();  // below all popups
    screen.bag->m_bagIcon = bag.Icon()->transform();
    const Inside inside(bag);
    screen.bag->m_redDot = Add<RedNoticeBadge>("New").m_redNotice;
    Add<ParticleManager>("Effects", {});
  }).With<CollectionShopStateBinder>();
  Add<IndicatorController>("Indicators");
  return screen;
}
