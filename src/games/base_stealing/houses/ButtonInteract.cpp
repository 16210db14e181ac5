/*
 * Builds the button over a creature and passes its clicks on to the player, by way of an
 * advertisement if one is needed. Build makes the parts, Wake registers the button and listens to
 * clicks and money, and Init sets it up for buying, selling or stealing. Changes in the player's
 * money recolour it only when it is for buying.
 */
#include "games/base_stealing/houses/ButtonInteract.h"

#include "core/AnalyticsLogger.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/popups/WatchAd.h"
#include "ui/GameUtils.h"
#include "ui/buttons/TappedByKey.h"
#include "ui/buttons/TapsOnlyButton.h"

void ButtonInteract::Build() {
  constexpr Vec2 kSize{220, 120};
  Rect::Of(*this).Hang({}, kSize);
  Add<Rect>({.size = kSize}, [&] {  // a marker colours what is directly below it
    buttonInteract = Add<TapsOnlyButton>("Interact", {.size = kSize, .colour = Colours::Green});
    buttonInteract->With<TappedByKey>().m_key = Key::E;
  });
  const Inside inside(*buttonInteract->Face());
  Add<Column>("Labels", {.gap = -4}, [this] {
    Add<Row>({.gap = 10}, [this] {
      adsIcon = Add<Image>("Ad", {.size = Vec2(44), .sprite = "film"}).object();
      titleText = Add<Text>("Title", {.textSize = 46});
    });
    priceText = Add<Text>("Price", {.textSize = 36, .colour = Colours::Yellow});
  });
}

void ButtonInteract::Wake() {
  buttonInteract->OnClick.Add(*this, &ButtonInteract::OnInteractClicked);
  Pilferix_UIController::Instance->RegisterInteractButton(*this);
  Pilferix_DataManager::Instance->OnMoneyChanged.Add(*this, [this](int64_t, bool) { ShowIfAffordable(); });
}

void ButtonInteract::Init(ButtonInteractType type, int64_t price, bool needsAd) {
  m_needsAd = needsAd;
  adsIcon->SetActive(needsAd);
  priceText->object().SetActive(price != 0);
  GameUtils::SetBrainrotValueText(price, *priceText, TypeTextDisplayBrainRot::Price);
  const auto show = [this](const char* title, Colour colour) {
    titleText->SetText(title);
    buttonInteract->SetColour(colour);
  };
  // Zero keeps ShowIfAffordable from recolouring a button that sells or steals.
  m_price = type == ButtonInteractType::Buy ? price : 0;
  // Who still presses the key that has brought a creature home doesn't mean to sell it.
  buttonInteract->Get<TappedByKey>().Enable(type != ButtonInteractType::Sell);
  if (type == ButtonInteractType::Buy) show(GameConstants::TextBuy, Colours::Green);
  if (type == ButtonInteractType::Sell) show(GameConstants::TextSell, Colours::Slate);
  if (type == ButtonInteractType::Steal) show(GameConstants::TextSteal, Colours::Purple);
  // Last, as the lines above have just set green without looking at the money.
  ShowIfAffordable();
}

void ButtonInteract::ShowIfAffordable() {
  // At a price of 500, 499 gives grey and 500 green. Only the colour changes: a grey button still
  // passes its click on.
  if (m_price > 0)
    buttonInteract->SetColour(m_price <= Pilferix_DataManager::GetMoney() ? Colours::Green : Colours::Grey);
}

void ButtonInteract::OnInteractClicked() {
  if (!m_needsAd) return Pilferix::Player::Instance->Interact(false);
  // The event and Interact(true) wait until WatchAd calls back; the click alone does neither.
  WatchAd(*Pilferix::Player::Instance, where::rw_brainrot_pilferix, [](Pilferix::Player& player) {
    AnalyticsLogger::LogEvent(GameConstants::EventRewardedSteal);
    player.Interact(true);
  });
}
