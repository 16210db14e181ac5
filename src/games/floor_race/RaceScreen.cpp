#include "games/floor_race/RaceScreen.h"

#include "core/HomeMenuButtons.h"
#include "core/ParticleManager.h"
#include "engine/interface/Canvas.h"
#include "games/floor_race/Floor_ResourceReceiveEffect.h"
#include "games/floor_race/Floor_UIController.h"
#include "games/floor_race/Notify_Floor.h"
#include "ui/UIController.h"
#include "ui/markers/IndicatorController.h"
#include "ui/popups/WarningFlash.h"

namespace {

const Asset<RewardItemData_SO> kGifts("floor_race_gifts"), kWheel("floor_race_wheel");

void AddPopups(RaceScreen& screen, UIController& popups) {
  const Wallet& wallet = *screen.rewards.wallet;
  screen.pets = AddPetPopups(popups, screen.rewards);
  screen.pets.offer->m_adsNeedRoom = false;
  screen.skinOffer = popups.AddPopup<UnlockSkinPopup>();
  screen.rooms = popups.AddPopup<Floor_TeleportPopup>();
  screen.rooms->cupMoney = wallet.cups;
  screen.revival = popups.AddPopup<Kestrin_RevivePopup>();  // above all others: he may die while they are open
  screen.revival->m_lastNumber = 0;
}

}  // namespace

RaceScreen AddRaceScreen() {
  RaceScreen screen;
  Add<Canvas>("Screen", {}, [&screen] {
    AddWarningFlash("jump", {0, 70});
    AddMenuButton();
    screen.progress = Add<Floor_ProgressBar>("Race");
    screen.speed = Add<Floor_ResourceReceiveEffect>("Speed");
    auto& game = Add<Floor_UIController>("Game");
    Add<Notify_Floor>("Notices");
    auto& popups = Add<UIController>("Popups");
    screen.rewards =
        AddRewards(popups, {.gifts = kGifts, .wheel = kWheel, .at = At::TopRight(28, 124), .wallet = {.cups = true}});
    AddPopups(screen, popups);
    auto& bag = Add<ButtonEffectLogic>("Bag", {.at = At::TopRight(28, 364),
                                               .size = {104, 104},
                                               .icon = "paw",
                                               .colour = Colours::White,
                                               .click = [bag = screen.pets.bag] { bag->Show(); }});
    bag.object().MoveFirst();  // below all popups
    screen.pets.bag->m_bagIcon = bag.Icon()->transform();
    game.m_later = {screen.progress->object(), screen.rewards.giftsButton->object(),
                    screen.rewards.wheelButton->object(), bag.object()};
    const Inside inside(bag);
    screen.pets.bag->m_redDot = Add<RedNoticeBadge>("New").m_redNotice;
    Add<ParticleManager>("Effects", {});
  }).With<CollectionShopStateBinder>();
  Add<IndicatorController>("Indicators");
  return screen;
}
