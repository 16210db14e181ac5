/*
 * Lets a prisoner either offer one thing or buy all that the player has found; m_offer decides
 * which, and is null until SetOffer is called. OnInteract leads to the trade popup, to a notice or
 * to BuyAll. To be looked at stops his walk, turns him to the player and opens his bubble. While
 * isThanking is set, the bubble belongs to the thanks, and looking at him or away neither opens
 * nor closes it.
 */
#include "games/prison_dig/inmates/Dig_Prisoner.h"

#include "characters/Character.h"
#include "core/AnalyticsLogger.h"
#include "core/MoneyGainEffect.h"
#include "core/home/HomeUIController.h"
#include "core/sound/AudioManager.h"
#include "engine/physics/BoxCollider.h"
#include "engine/time/Tween.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_EffectManager.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_Inventory.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/screen/Dig_TradePopup.h"
#include "games/prison_dig/screen/Dig_TutorController.h"
#include "games/prison_dig/screen/Dig_UIGame.h"
#include "ui/UIController.h"

namespace {

constexpr Vec3 kReach{1.2f, 1.9f, 1.2f};
constexpr float kThanks = 3;  // seconds
constexpr const char* kBuys = "Shiny things? I buy them all!";

}  // namespace

void Dig_Prisoner::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  namePrisoner = settings.name;
  auto& figure = Add<Figure>("Figure", {.model = settings.model});
  myAnim = figure.With<Animator>().Use("character");
  // The centre is half the height up, 1.9 / 2 = 0.95 metres, so that the box stands on the ground.
  AddReach(kReach, kUp * (kReach.y / 2));
  m_bubble = Add<Dig_SpeechBubble>("Says", {.height = 2});
  m_bubble->SetText(kBuys);
  // By this doors notice him: what can be used touches nothing.
  Add<BoxCollider>("Body", {.size = {0.6f, 1.6f, 0.6f}, .centre = {0, 0.8f, 0}, .trigger = true})
      .object()
      .SetTag(kBotTag);
  AddOutline();
  const Inside hand(figure.Part("right hand"));
  // Still without a model: SetOffer gives it one. With him who buys the hand stays empty.
  m_goods.figure = AddObject("Goods").With<Figure>();
}

void Dig_Prisoner::SetOffer(const Dig_ItemTool_SO& offer, std::string_view line, bool isForSale) {
  // Only the address is kept, so the offer must live as long as he holds it.
  m_offer = &offer;
  m_isForSale = isForSale;
  m_goods.Apply(offer.modelOffsetData);
  m_bubble->SetText(line);
}

// --- How he moves ---

void Dig_Prisoner::SetAnimState(Dig_AnimPrisoner state) {
  constexpr float kWalks = 6;
  // Both values are set for each state, so nothing is left over from the last one: whoever walks
  // off or stands up no longer sits.
  myAnim.Set("speed", state == Dig_AnimPrisoner::Walk ? kWalks : 0);
  myAnim.Set("seated", state == Dig_AnimPrisoner::Sit);
  if (state == Dig_AnimPrisoner::StandUp) myAnim.FadeTo("stand up");
}

bool Dig_Prisoner::WalkTo(Vec3 point, float seconds) {
  if (Highlighted()) return false;
  SetAnimState(Dig_AnimPrisoner::Walk);
  transform().LookAlong(Flat(point - Position()));
  // Otherwise two tweens would pull at him, and the older one would set Idle on its end while he
  // still walks.
  m_walk.Stop();
  m_walk = Tween(transform()).MoveTo(point).Ease(Ease::Linear).For(seconds).OnDone([this] {
    SetAnimState(Dig_AnimPrisoner::Idle);
  });
  return true;
}

// --- Whom he talks to ---

void Dig_Prisoner::Highlight() {
  if (canInteract && !Highlighted()) {
    m_walk.Stop();
    // Set by hand, as the walk is cut short before its own end could do it. Nothing here takes the
    // walk up again: that needs a new WalkTo.
    SetAnimState(Dig_AnimPrisoner::Idle);
    transform().LookAlong(Flat(Dig_Player::Instance->Position() - Position()));
    if (m_offer) myAnim.FadeTo("give", 0.2f);
    if (!isThanking) m_bubble->Open();
  }
  Dig_BaseInteract::Highlight();
}

void Dig_Prisoner::Unhighlight() {
  Dig_BaseInteract::Unhighlight();
  myAnim.FadeTo("none", 0.2f);
  if (!isThanking) m_bubble->CloseSoon();
}

void Dig_Prisoner::OnInteract() {
  if (!m_offer) return BuyAll();
  if (!m_isForSale) return HomeUIController::ShowNotify("You have the best one already!");
  UIController::GetElement<Dig_TradePopup>()->ShowOffer(namePrisoner, *m_offer);
}

void Dig_Prisoner::BuyAll() {
  if (Dig_TutorController::Teaches(Dig_DataController::SellItem)) Dig_TutorController::Instance->AddProgress(1);
  const int total = Dig_Player::Instance->inventory->SellAll();
  // With nothing to sell he keeps his usual words, and there are no coins, sound or thanks.
  if (total == 0) return;
  Dig_GameManager::Instance->uiGame->moneyAnim->AddMoney(total);
  AnalyticsLogger::LogEvent("sell_item_prison");
  AudioManager::Play("magpie-buys");
  Dig_EffectManager::Instance->FlyPapers(Position() + kUp, Dig_Player::Instance->Position() + kUp, total);
  isThanking = true;
  m_bubble->SetText(fmt::format("Lovely! {} coins for you.", total));
  m_bubble->Open();
  // A second sale starts the time anew. With sales at 0 and 2 seconds the thanks last until 5; the
  // first timer would have ended them at 3.
  m_thanks.Stop();
  m_thanks = After(kThanks, [this] {
    isThanking = false;
    m_bubble->SetText(kBuys);
    // Unhighlight has left the bubble open during the thanks, so if the player has looked away
    // since, it is closed from here.
    if (!Highlighted()) m_bubble->CloseSoon();
  });
}
