/*
 * Builds the screen shown during play and keeps it up to date. Build makes the elements and has to
 * run before Begin, which ties them to popups, the player and the money events. Offers wait hidden
 * beyond the screen's edge until Slide brings them in. The money offer goes round by timers:
 * ShowBootsButton, a countdown, HideBootsButton, a pause, and again. m_offers tells whether it is
 * open, and a running boost keeps it from being hidden.
 */
#include "games/base_stealing/UIGamePlay.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "engine/interface/Tweens.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/base_stealing/Pilferix_GameManager.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/popups/InventoryPopup.h"
#include "games/base_stealing/popups/WatchAd.h"
#include "games/base_stealing/weapons/WeaponCooldownFill.h"
#include "ui/GameUtils.h"
#include "ui/buttons/TappedByKey.h"

namespace {

constexpr Vec2 kSmall{100, 100};
constexpr float kBesides = 125;  // the way home, from the screen's left edge
constexpr float kEdge = 30;      // from offers to its right edge: below are the buttons and a banner

Ref<ButtonEffectLogic> AddButton(const char* name, Sprite icon, Colour colour) {
  return Add<ButtonEffectLogic>(name, {.size = kSmall, .icon = icon, .colour = colour});
}

Ref<ButtonEffectLogic> AddOffer(const char* name, float at, const char* text, Sprite icon, Colour colour) {
  const Vec2 size = *text ? Vec2(250, 92) : kSmall;
  // Anchored to the middle of the right edge, with its centre half its width and kEdge beyond it:
  // a button 250 wide starts at 155, just out of sight. Slide works out the same place again from
  // the width.
  auto& offer = Add<ButtonEffectLogic>(name, {.at = {size.x / 2 + kEdge, at, {1, 0.5f}, {1, 0.5f}, Vec2(0.5f)},
                                              .size = size,
                                              .text = text,
                                              .icon = icon,
                                              .colour = colour});
  offer.object().SetActive(false);
  return offer;
}

// Into sight, or off.
void Slide(ButtonEffectLogic& offer, bool shown, const std::function<void()>& gone = nullptr) {
  Rect& rect = *offer.object().rect();
  // A slide still under way would pull the same rect to the other side.
  StopTweens(rect);
  // Switched on before it moves in, but switched off only after it has moved out, so both ways can
  // be seen.
  if (shown) offer.object().SetActive(true);
  const float at = rect.Size().x / 2 + kEdge;
  // A button 250 wide goes to -155, which leaves 30 between it and the edge, or back to 155. Only
  // the way out calls gone.
  Tween(rect).MoveToX(shown ? -at : at).For(1).OnDone([offer = Ref(offer), shown, gone] {
    if (shown) return;
    offer->object().SetActive(false);
    if (gone) gone();
  });
}

}  // namespace

void UIGamePlay::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Row>("Money",
           {.at = At::Top(36),
            .size = {0, 84},
            .gap = 12,
            .padding = 18,
            .colour = Colours::Ink.WithAlpha(0.75f),
            .box = {.round = 42}},
           [this] {
             Add<Image>({.size = Vec2(56), .sprite = "bill"});
             moneyText = Add<Text>("Amount", {.textSize = 48, .colour = Colours::Yellow});
           });
  notiBootsMoney = Add<Column>("Boost", {.at = At::Top(126), .gap = 2}, [this] {
                     Add<Text>({.text = "Money x2", .textSize = 30, .colour = Colours::Lime});
                     const Box bar{.round = 7};
                     imageFillMoney = Add<Image>({.size = {190, 14}, .colour = Colours::Lime, .box = bar});
                   }).object();
  notiBootsMoney->SetActive(false);
  Add<Column>("Left", {.at = At::TopLeft(30, 152), .gap = 18}, [this] {
    buttonInventory = AddButton("Bag", "bag", Colours::Blue);
    buttonShop = AddButton("Shop", "shop", Colours::Green);
    buttonCollection = AddButton("Collection", "book", Colours::Blue);
  });
  Add<Column>("Right", {.at = At::TopRight(30, 30), .gap = 18}, [this] {
    buttonRebirth = AddButton("Rebirth", "rebirth", Colours::Purple);
    buttonLucky = AddButton("Weather", "storm", Colours::Blue);
    serverLuckyButton = AddButton("Luck", "clover", Colours::Blue);
    serverLuckyButton->object().SetActive(false);
  });
  const Inside shop(*buttonShop);
  notiShop =
      Add<Text>("New", {.at = At::TopRight(-8, -8), .text = "!", .textSize = 48, .colour = Colours::Yellow}).object();
  notiShop->SetActive(false);
  // The shop button is still the parent from the lines above; without this, the offers would hang
  // on it and not on the screen.
  const Inside screen(*this);
  AddOffers();
}

void UIGamePlay::AddOffers() {
  constexpr float kUse = 132;
  buttonAction = Add<ButtonEffectLogic>(
      "Use", {.at = At::BottomRight(62, 376), .size = Vec2(kUse), .icon = "hand", .colour = Colours::Blue});
  buttonAction->Face()->SetBox({.round = kUse / 2, .depth = 10, .rim = 6});
  buttonAction->With<TappedByKey>().m_key = Key::F;
  {
    const Inside inside(*buttonAction);
    auto& fill =
        Add<Image>("Cooldown", {.at = At::Fill(), .colour = Colours::Ink.WithAlpha(0.6f), .box = {.round = kUse / 2}});
    fill.SetFilling(Filling::Anticlockwise);
    fill.With<WeaponCooldownFill>();
  }
  // Its centre starts 125 left of the screen's edge. At a width of 210 it ends 20 short of the
  // edge, fully hidden; shown at 125, it begins 20 inside.
  buttonTeleportHome = Add<ButtonEffectLogic>(
      "Way home",
      {.at = {-kBesides, -120, {0, 0.5f}, {0, 0.5f}, Vec2(0.5f)}, .size = {210, 96}, .text = "Home", .icon = "film"});
  buttonTeleportHome->object().SetActive(false);
  buttonBonusMoney = AddOffer("More money", -72, "Money x2", "film", Colours::Green);
  buttonBaseSkins = AddOffer("House colours", 32, "", "brush", Colours::Blue);
  const Inside inside(*buttonBonusMoney);
  fillMoney = Add<Image>(
      "Left", {.at = At::AcrossBottom(24, 16), .size = {0, 8}, .colour = Colours::White, .box = {.round = 4}});
}

void UIGamePlay::Begin() {
  const Pilferix_UIController& screens = *Pilferix_UIController::Instance;
  // OnMoneyChanged tells only of changes, so the sum he comes with has to be written here.
  GameUtils::SetBrainrotValueText(Pilferix_DataManager::GetMoney(), *moneyText, TypeTextDisplayBrainRot::Price);
  Pilferix_DataManager& data = *Pilferix_DataManager::Instance;
  data.OnMoneyChanged.Add(*this, &UIGamePlay::OnMoneyChanged);
  data.OnWeaponUnlocked.Add(*this, [this, &data](const WeaponShopData&) {
    if (data.isNewGear) ShowShopNotice();
  });
  // A button whose popup doesn't exist is hidden, so no click can reach a null popup.
  const auto opens = [this](const Ref<ButtonEffectLogic>& button, Ref<BasePopup> popup) {
    if (popup)
      button->OnClick.Add(*this, [popup] { popup->Show(); });
    else
      button->object().SetActive(false);
  };
  opens(buttonCollection, screens.collectionPopup);
  opens(buttonRebirth, screens.rebirthPopup);
  opens(buttonInventory, screens.inventoryPopup);
  opens(buttonLucky, screens.luckyPopup);
  // Comes after opens, which leaves the button visible when there is a popup; with rewards off it
  // must go all the same.
  if (!Utils_UIController::on_off_reward_button()) buttonLucky->object().SetActive(false);
  if (screens.storePopup)
    buttonShop->OnClick.Add(*this, &UIGamePlay::OpenStore);
  else
    buttonShop->object().SetActive(false);
  // No check for the popup here: the button starts hidden, and SetBaseSkinsButtonVisible slides it
  // in only if the popup exists.
  buttonBaseSkins->OnClick.Add(*this, [popup = screens.baseSkinPopup] { popup->Show(); });
  serverLuckyButton->OnClick.Add(*this, [popup = screens.serverLuckyPopup] { popup->Show(); });
  buttonBonusMoney->OnClick.Add(*this, &UIGamePlay::OnBoostOfferClicked);
  buttonTeleportHome->OnClick.Add(*this, [] { Pilferix::Player::Instance->TeleportHomeByAd(); });
  buttonAction->onDown.Add(*this, [] { Pilferix::Player::Instance->m_weaponController->WeaponAction(); });
  if (Pilferix_DataManager::s_rebirthCount >= Pilferix_DataManager::kMostRebirths) SetRebirthButtonVisible(false);
  constexpr float kFirstOffer = 60;
  After(kFirstOffer, &UIGamePlay::ShowBootsButton);
}

void UIGamePlay::OpenStore() {
  notiShop->SetActive(false);
  Pilferix_UIController::Instance->storePopup->Show();
}

// --- Money and notices ---

void UIGamePlay::OnMoneyChanged(int64_t amount, bool gain) {
  GameUtils::SetBrainrotValueText(Pilferix_DataManager::GetMoney(), *moneyText, TypeTextDisplayBrainRot::Price);
  ShowNotifyMoney(amount, gain ? Colours::Lime : Colours::Coral);
}
void UIGamePlay::ShowNotifyMoney(int64_t amount, Colour colour) {
  // The colour alone decides the sign: coral gives a minus, any other colour a plus. A caller with
  // a loss has to pass coral.
  const char* sign = colour == Colours::Coral ? "-" : "+";
  ShowNotifyText(fmt::format("{}${}", sign, GameUtils::FormatShortNumber(static_cast<double>(amount), false)), colour);
}
void UIGamePlay::ShowNotifyText(std::string_view text, Colour colour) {
  constexpr float kSeconds = 0.7f;  // and as long to come and go
  G67_NotifyManager::ShowTopNotice(text, colour, kSeconds);
}

// --- The offer of more money: ten seconds in each minute ---

void UIGamePlay::ShowBootsButton() {
  // Leaving here also ends the round, since the next showing is planned only when an offer has
  // slid away.
  if (!Utils_UIController::on_off_reward_button()) return;
  m_offers = true;
  SetBoostFill(0);
  Slide(*buttonBonusMoney, true);
  StartOfferCountdown();
}

void UIGamePlay::StartOfferCountdown() {
  constexpr float kSeconds = 10;
  fillMoney->object().SetActive(true);
  StopTweens(*fillMoney);
  Tween(*fillMoney).FillTo(0).From(1).For(kSeconds).Ease(Ease::Linear);
  // Starting again must give the full ten seconds. If it is restarted after 6 s, the earlier call
  // would otherwise hide the offer 4 s into the new countdown.
  CancelCalls(&UIGamePlay::HideBootsButton);
  After(kSeconds, &UIGamePlay::HideBootsButton);
}

void UIGamePlay::HideBootsButton() {
  Pilferix_GameManager& game = *Pilferix_GameManager::Instance;
  // The order matters: during a boost it returns before m_offers is cleared, so the offer stays
  // open and a later call can still hide it. Once m_offers is false, further calls do nothing and
  // can't plan a second round.
  if (game.bootsTimer > 0 || !std::exchange(m_offers, false)) return;
  Slide(*buttonBonusMoney, false, [self = Ref(*this)] {
    constexpr float kPause = 60;
    // The pause begins when the slide is over: 10 s open, 1 s to leave and 60 s of pause make 71 s
    // from one showing to the next, if no boost or restart comes between. The screen may be gone
    // by then, hence the check.
    if (self) self->After(kPause, &UIGamePlay::ShowBootsButton);
  });
}

void UIGamePlay::OnBoostOfferClicked() {
  // The button can still be clicked while it slides away, but m_offers is already false by then.
  if (!m_offers) return;
  AnalyticsLogger::LogEvent(GameConstants::RewardedBootsMoneyEventName());
  WatchAd(*this, where::rw_brainrot_boots_money, &UIGamePlay::OnBoostOfferRewarded);
}

void UIGamePlay::OnBoostOfferRewarded() {
  // Only the bar stops here. A planned HideBootsButton still comes, and does nothing as long as
  // bootsTimer is above 0.
  StopTweens(*fillMoney);
  fillMoney->object().SetActive(false);
  Pilferix_GameManager::Instance->StartMoneyBoost();
}

// --- What depends on whether the player is at home ---

void UIGamePlay::SetBaseSkinsButtonVisible(bool shown) {
  if (Pilferix_UIController::Instance->baseSkinPopup) Slide(*buttonBaseSkins, shown);
}

void UIGamePlay::SetTeleportHomeButtonVisible(bool shown) {
  constexpr float kSeconds = 0.75f;
  // With rewards off the button is neither shown nor hidden; it stays inactive as AddOffers left
  // it.
  if (!Utils_UIController::on_off_reward_button()) return;
  Rect& rect = *buttonTeleportHome->object().rect();
  StopTweens(rect);
  if (shown) {
    buttonTeleportHome->object().SetActive(true);
    Tween(rect).MoveToX(kBesides).From(-kBesides).For(kSeconds);
  } else {
    // Without a From it leaves from wherever it is, so hiding it halfway in makes no jump. Showing
    // it always starts outside.
    Tween(rect).MoveToX(-kBesides).For(kSeconds).OnDone(
        [button = buttonTeleportHome] { button->object().SetActive(false); });
  }
}
