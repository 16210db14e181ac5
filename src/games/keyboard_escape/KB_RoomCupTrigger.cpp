/*
 * Builds the cup with its trigger and the pad that pays double, and reports both through one
 * event. Build makes the parts and keeps the numbers, Wake writes them on the signs and listens to
 * the pad, and Begin registers the signs as billboards. Touching the cup or unlocking the pad ends
 * in Pay, which logs the room and raises OnTriggerEnterAction with the amount. Nobody is moved and
 * no cups are added here; that is left to the listeners.
 */
#include "games/keyboard_escape/KB_RoomCupTrigger.h"

#include "characters/KillableFlag.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Particles.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "ui/markers/BillboardManager.h"
#include "ui/money/MoneyView.h"

namespace {

constexpr const char* kPays = "<icon=trophy> +{0}{1}";

Ref<Transform> AddAmount(float height, Ref<Text>& text) {
  return Add<WorldCanvas>("Amount", {.at = {0, height, 0}, .size = {360, 130}},
                          [&text] { text = Add<Text>({.at = At::Fill(), .textSize = 96, .colour = Colours::Gold}); })
      .transform();
}

}  // namespace

void KB_RoomCupTrigger::Build(const Settings& settings) {
  constexpr float kRadius = 1.5f, kStep = 0.2f;
  With<BoxCollider>().Build(
      {.at = settings.at, .size = {2 * kRadius, 3, 2 * kRadius}, .centre = {0, 1.5f, 0}, .trigger = true});
  m_roomId = settings.room;
  m_cupGetAmount = settings.cups;
  With<MeshRenderer>().Show(Shapes::Cylinder(kRadius, kStep).Move({0, kStep / 2, 0}), Colours::Pays);
  Add<Figure>("Cup", {.model = "shared/winged-cup", .at = {0, 0.9f, 0}, .turn = {0, 90, 0}, .scale = Vec3(1.9f)})
      .With<ClipPlayer>()
      .Use("flutter");
  Add<Particles>("Glitter", {.effect = "glitter", .at = {0, 2, 0}, .scale = 1.5f, .plays = true});
  m_cupDisplay = AddAmount(5, m_text);
  // Settings give both places in the same space, but the pad is placed from the cup: a cup at z 40
  // and a pad at z 43 make 3.
  m_adZone = Add<AdPurchasableZone>("Twice", {.at = settings.twice - settings.at, .yaw = 90, .colour = Colours::Gold});
  // From here on Add puts things into the pad, so the second sign belongs to it and not to the
  // cup.
  const Inside inside(*m_adZone);
  m_cupX2Display = AddAmount(2.2f, m_x2Text);
}

void KB_RoomCupTrigger::Wake() {
  MoneyView::SetFormattedShortNumber(m_cupGetAmount, *m_text, kPays);
  MoneyView::SetFormattedShortNumber(2 * m_cupGetAmount, *m_x2Text, kPays);
  m_adZone->Init(1);
  // A cup that counts 5 pays 10 here. Whether he is dead isn't asked, unlike in TriggerEntered.
  m_adZone->OnUnlock.Add(*this, [this] { Pay(GameConstants::RewardedDoubleCupEventName(), 2 * m_cupGetAmount); });
}

void KB_RoomCupTrigger::Begin() {
  BillboardManager::Register(*m_cupDisplay);
  BillboardManager::Register(*m_cupX2Display);
}

// Who was caught just before it may still slide into it.
void KB_RoomCupTrigger::TriggerEntered(Collider& other) {
  if (other.HasTag(kPlayerTag) && !other.Get<KillableFlag>().IsDead)
    Pay(GameConstants::TakeCupEventName(), m_cupGetAmount);
}

void KB_RoomCupTrigger::Pay(const std::string& event, int cups) const {
  AnalyticsLogger::LogEvent(event, {{GameConstants::ParamRoomIndex, m_roomId}});
  OnTriggerEnterAction->Raise(cups);
}
