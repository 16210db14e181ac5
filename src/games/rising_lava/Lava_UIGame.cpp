/*
 * Builds the buttons, hints and texts of the screen and then joins them to what happens in the
 * game. Build() only makes widgets; Init() subscribes, and for that the two popups, both boards,
 * StockedField and G67_CharacterSpeed have to be there. From then on events call ShowZone(),
 * ShowJump() and the two checks. m_canRebirth and m_canAfford keep the last answers, so that a
 * hint appears only on a change.
 */
#include "games/rising_lava/Lava_UIGame.h"

#include "collections/widgets/SpeedWidgets.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/saves/GamePrefs.h"
#include "engine/interface/Lists.h"
#include "gameplay/creatures/UpgradeSlotUI.h"
#include "games/rising_lava/Lava_Events.h"
#include "ui/UIController.h"

namespace {
constexpr Vec2 kButton{104, 104};
}

void Lava_UIGame::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Column>("Ways", {.at = At::TopLeft(28, 156), .gap = 16}, [this] {
    shopButton = Add<ButtonEffectLogic>("Speed", {.size = kButton, .icon = "speed", .colour = Colours::Blue});
    baseUpButton = Add<ButtonEffectLogic>("Base", {.size = kButton, .icon = "home", .colour = Colours::Blue});
    rebirthBtn = Add<ButtonEffectLogic>("Begin anew", {.size = kButton, .icon = "rebirth", .colour = Colours::Purple});
  });
  ShowSpeedOn(*shopButton);
  {
    const Inside inside(*rebirthBtn);
    dotRebirth =
        Add<Image>("Ready",
                   {.at = At::TopRight(-8, -8), .size = Vec2(34), .colour = Colours::Red, .box = {.round = 17}})
            .object();
    dotRebirth->SetActive(false);
  }
  curZoneText = Add<NoticePlate>("Field", {.at = At::Top(212)});
  jumpText = Add<Text>("Jump bonus", {.at = At::BottomRight(60, 366), .textSize = 34, .colour = Colours::Lime});
  handClickRebirth = Add<HandGesture>("Rebirth hint");
  handShopSpeed = Add<HandGesture>("Speed hint");
}

void Lava_UIGame::Init() {
  auto& field = *StockedField::Instance;
  field.OnCurrentZoneChanged.Add(*this, &Lava_UIGame::ShowZone);
  field.OnAdminAbuse.Add(*this, [this](bool rains) { rains ? skipAdminButton->Hide() : skipAdminButton->Show(); });
  g_lava->OnRebirthDone.Add(*this, &Lava_UIGame::ShowJump);
  // Events tell only of changes, so the first state is set by hand: on no field, and with the
  // jumps from rebirths that were saved before.
  ShowZone(nullptr);
  ShowJump();

  // The board has cost one advertisement already.
  const auto skips = [this](AdBoard& board, where placement, void (StockedField::*skip)()) {
    // Placement and skip are captured by value, since the callback outlives this call.
    board.OnWatched.Add(*this, [this, placement, skip] {
      AnalyticsLogger::LogEvent(GameConstants::RewardedSkipEventEventName(), {{"event", "board"}});
      Start(AskForSecond(placement, skip));
    });
  };
  skips(*skipCelestialButton, where::rw_lava_celestial_reduce_time_event, &StockedField::SkipCelestial);
  skips(*skipAdminButton, where::rw_lava_admin_reduce_time_event, &StockedField::SkipAdminAbuse);

  rebirthBtn->OnClick.Add(*this, [] { UIController::ShowElement<RebirthScript>(); });
  baseUpButton->OnClick.Add(*this, [] { UIController::ShowElement<UpgradeSlotUI>(); });
  shopButton->OnClick.Add(*this, [] { UIController::ShowElement<Lava_ShopSpeedPopup>(); });
  m_rebirth->OnShow.Add(*this, [this] { handClickRebirth->Hide(); });
  m_shop->OnShow.Add(*this, [this] { handShopSpeed->Hide(); });
  G67_CharacterSpeed::Instance->ActionChangeSpeedInit.Add(*this, &Lava_UIGame::CheckRebirth);
  m_shop->m_moneyController->UpdateSaveMoney.Add(*this, [this](MoneyController&) { CheckShop(); });
}

// The first one is still on the screen, and the next has to be fetched.
Routine Lava_UIGame::AskForSecond(where placement, void (StockedField::*skip)()) {
  constexpr int kPatience = 12;  // looks, before he is told that there is none
  constexpr float kLooksEvery = 0.5f;
  // A look counts only while no advertisement is showing, so watching the first one to its end
  // costs no patience. After it, 12 looks of half a second make 6 seconds. ShowRewardedFor() is
  // called in either case, loaded or not.
  for (int looks = 0; looks < kPatience && AdsManager::reward_status != ads_status::loaded;) {
    looks += AdsManager::reward_status != ads_status::showing;
    co_await RealSeconds(kLooksEvery);
  }
  ShowRewardedFor(*StockedField::Instance, placement, skip);
}

void Lava_UIGame::ShowZone(const TsunamiSpawnZone* zone) {
  for (const auto& hint : {handClickRebirth, handShopSpeed}) hint->object().SetActive(!zone);  // there he has to run
  if (!zone) return curZoneText->Hide();
  curZoneText->Show(zone->m_rarity->Title(), zone->m_rarity->m_rarityColor);
}

void Lava_UIGame::ShowJump() {
  const int rebirths = GamePrefs::GetRebirthCount();
  jumpText->object().SetActive(rebirths > 0);
  // The same kBonus that Lava_JumpBonus adds, so two rebirths show +6.
  jumpText->Format("Jump +{:.0f}", static_cast<float>(rebirths) * Lava_JumpBonus::kBonus);
}

// Called at each change of speed. A hint that he has put away by opening the popup doesn't come
// back each time: CanRebirth() has to turn false and then true again.
void Lava_UIGame::CheckRebirth() {
  const bool can = m_rebirth->CanRebirth();
  if (std::exchange(m_canRebirth, can) == can) return;
  if (can) handClickRebirth->PointAt(rebirthBtn->transform());
  dotRebirth->SetActive(can);
}

void Lava_UIGame::CheckShop() {
  const bool can = m_shop->CanAffordSpeedUpgrade();
  // m_canAfford starts as false, so nothing happens until he can afford an upgrade for the first
  // time. After that the hint is also taken back when the money is gone.
  if (std::exchange(m_canAfford, can) == can) return;
  if (can)
    handShopSpeed->PointAt(shopButton->transform());
  else
    handShopSpeed->Hide();
}
