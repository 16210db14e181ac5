/*
 * Lets the player use a slot of his own: set a creature down, take it back, level it up, sell it
 * and collect what it has earned. The slot keeps the state; this code joins it to the buttons, the
 * cash, the sounds and the saved game. Presses arrive through m_interact and the sub buttons,
 * while stepping on the plate collects and may start the pointing hand. Placing, taking, upgrading
 * and selling change the slot first and save it afterwards, and the buttons are then brought up to
 * date, since the player is still standing there.
 */
#include "gameplay/creatures/Brainrot_PlayerPlate.h"

#include "characters/Character.h"
#include "core/ParticleManager.h"
#include "core/Vibration.h"
#include "core/sound/AudioManager.h"
#include "engine/data/Texts.h"
#include "engine/physics/Collider.h"
#include "engine/time/Sequence.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/BrainrotVisual.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "ui/GameUtils.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/IndicatorController.h"

namespace {

// The rows follow Option. In the first, the main action comes before the sub buttons, which stand
// in the order of SubButton; a change here must be made in both enums too.
const std::vector<std::vector<std::string>> kLabels = {{"Take", "Level up", "Sell"}, {"Place"}};
enum Option { kOccupied, kEmpty };
enum SubButton { kUpgrade, kSell };

constexpr float kButtonsBeside = -150;  // at his left: the right belongs to the thumb
constexpr float kArmsAgainAfter = 3;
constexpr float kPitchStep = 0.1f, kHighestPitch = 3;
constexpr float kSoldRises = 60;  // units of its canvas
constexpr float kHopHeight = 0.6f, kHopSeconds = 0.2f;

}  // namespace

void Brainrot_PlayerPlate::Init() {
  m_interact->InteractAction.Add(*this, [this] { PlaceOrTake(); });
  m_interact->OnEnterAction.Add(*this, &Brainrot_PlayerPlate::OnPlayerEnter);
  m_interact->CheckCanEnter = [this] { return CanEnter(); };
  if (!autoAssign) return;
  m_interact->OnCameNear.Add(*this, [this] {
    // An occupied slot is left alone, or walking past would take its creature away.
    if (m_autoAssignArmed && m_slot->isEmpty) PlaceOrTake();
  });
  m_slot->OnSlotDeactivated.Add(*this, [this](Brainrot_BaseSlot&) {
    // Drops a wait that still runs, so the full 3 seconds count from the latest departure. Without
    // the wait, a creature just taken would be set down again at once.
    CancelCalls();
    After(kArmsAgainAfter, [this] { m_autoAssignArmed = true; });
  });
}

bool Brainrot_PlayerPlate::CanEnter() const {
  const BrainrotCarrier* player = BrainrotInteractUsers::Player();
  // With an empty slot there is something to do just while he holds a creature.
  return !m_slot->isEmpty || (player && player->HoldingBrainrot);
}

void Brainrot_PlayerPlate::OnPlayerEnter() {
  m_interact->UpdateText = false;
  const auto indicators = IndicatorController::Instance;
  if (m_slot->isEmpty) {
    m_interact->m_xOffset = 0;
    if (indicators) indicators->SetIndicatorLabels(kEmpty, 1, kLabels);
    return;
  }
  m_interact->m_xOffset = kButtonsBeside;
  if (!indicators) return;
  indicators->SetIndicatorLabels(kOccupied, 3, kLabels);
  // The buttons belong to the indicator and may outlast this plate; the Ref turns a late press
  // into nothing.
  const auto press = [self = Ref(*this)](void (Brainrot_PlayerPlate::*what)()) {
    return [self, what] {
      if (self) (*self.*what)();
    };
  };
  indicators->ShowSubIndicator(press(&Brainrot_PlayerPlate::Sell), false, false, kSell);
  indicators->ShowSubIndicator(press(&Brainrot_PlayerPlate::Upgrade), false, false, kUpgrade);
  ShowUpgradeLabel(*m_slot->Creature());
}

void Brainrot_PlayerPlate::ShowUpgradeLabel(const PlinthBaseBrainrot& creature) {
  if (!IndicatorController::Instance) return;
  // The label names the level to come and its price: at level 3 it offers level 4.
  IndicatorController::Instance->SetSubIndicatorName(
      kUpgrade, Format("Level {0}\n${1}", creature.Level + 1,
                       MoneyView::ToShortNumberText(static_cast<double>(creature.UpgradePrice), true)));
}

void Brainrot_PlayerPlate::ShowButtons() {
  // He hasn't moved, so nothing else would tell the indicator that the slot has changed. Entering
  // or leaving is played again by hand, and from afar there is nothing to correct.
  if (!m_interact->IsInRange()) return;
  if (CanEnter())
    m_interact->OnEnterRange();
  else
    m_interact->OnExitRange();
}

void Brainrot_PlayerPlate::PlaceOrTake() {
  // Before the slot acts: taking raises OnSlotDeactivated, which starts the wait for arming again.
  m_autoAssignArmed = false;
  m_slot->InteractByUser(0);
  PlinthBrainrot_DataController::SaveSlot(*m_slot);
  ShowButtons();
}

void Brainrot_PlayerPlate::Collect(Collider& other) {
  // The offline cash doesn't count here: it waits until the slot has earned at least 1, and is
  // then paid along with it.
  if (!other.HasTag(kPlayerTag) || m_slot->isEmpty || m_slot->m_earned < 1) return;
  AudioManager::PlayPlateSound(m_pitch);
  // Each payment sounds a step higher than the last; at 3 the scale starts again from 1.
  if ((m_pitch += kPitchStep) >= kHighestPitch) m_pitch = 1;
  // With 40 earned and 100 from offline time he gets 140 in one payment.
  if (m_cash) m_cash->AddMoney(static_cast<double>(m_slot->m_earned) + static_cast<double>(m_slot->m_offlineCash));
  m_slot->SetEarned(0);
  m_slot->ClearOfflineCash();
  if (m_slot->earnMoneyText) GameUtils::SetBrainrotValueText(0, *m_slot->earnMoneyText, TypeTextDisplayBrainRot::Price);
  const auto controller = PlinthBrainrot_DataController::Instance;
  if (controller && controller->m_plateParticle) ParticleManager::PlayAt(*controller->m_plateParticle, Position());
  // Needs a creature, which the check for an empty slot at the top has made sure of.
  Hop();
  m_slot->OnCollected.Raise();
}

void Brainrot_PlayerPlate::TriggerEntered(Collider& other) {
  Collect(other);
  const BrainrotCarrier* player = BrainrotInteractUsers::Player();
  if (!player || &other.object() != &player->object()) return;
  // One routine at a time: a second would go on moving the hand after the first had been stopped.
  m_pointing.Stop();
  m_pointing = Start(PointAtNext(*player));
}

void Brainrot_PlayerPlate::TriggerLeft(Collider& other) {
  // A routine that has ended by itself has put the hand away already, and by now it may be
  // pointing for somebody else.
  if (!other.HasTag(kPlayerTag) || !m_pointing.Running()) return;
  m_pointing.Stop();
  TutorialHandPointer::HidePointGesture();
}

// Whoever has set one down has an empty hand: the hand shows which picture brings the next one.
Routine Brainrot_PlayerPlate::PointAtNext(const BrainrotCarrier& player) {
  // The routine lives over many frames, in which the carrier may disappear; the Ref notices that,
  // a plain reference would not.
  const Ref carrier(player);
  const auto* toolbar = FindInScene<PlinthToolBar>(Search::All);
  const auto hasOne = [&] {
    return toolbar && carrier && m_slot->isEmpty && !carrier->HoldingBrainrot &&
           !carrier->m_currentHoldingBrainrots.empty();
  };
  if (!hasOne()) co_return;  // the hand may be busy elsewhere
  while (hasOne()) {
    // Looked up anew in each frame, since the button in view can change while the toolbar moves.
    if (const auto* button = toolbar->FindLastInView(carrier->m_currentHoldingBrainrots))
      TutorialHandPointer::AttachPointGesture(button->transform());
    co_await NextFrame();
  }
  TutorialHandPointer::HidePointGesture();
}

void Brainrot_PlayerPlate::Hop() {
  Transform& creature = m_slot->BrainrotInteractComponent->transform();
  m_slot->PlaceGraphic(creature);  // a hop that still runs would leave it in the air
  Tween(creature).MoveLocalBy(m_slot->upDir * kHopHeight).For(kHopSeconds).ThereAndBack();
}

void Brainrot_PlayerPlate::Upgrade() {
  PlinthBaseBrainrot* creature = m_slot->Creature();
  // The payment comes last in the condition, so nothing is spent when there is no creature to
  // level up.
  if (!creature || !m_cash || !m_cash->TrySpend(static_cast<double>(creature->UpgradePrice))) return;
  creature->LevelUp();
  // The slot keeps its own multiplied copy of the profit, which would otherwise stay at the old
  // level.
  m_slot->RefreshProfit();
  PlinthBrainrot_DataController::SaveSlot(*m_slot);
  AudioManager::PlayUpgradeSound();
  Vibration::Vibrate(50);
  Hop();
  // After Hop, which stops the tweens on this transform and would end the spin.
  Tween(creature->transform()).Spin(m_slot->upDir, 360).For(2 * kHopSeconds);
  const auto controller = PlinthBrainrot_DataController::Instance;
  if (controller && controller->m_upgradeParticle)
    ParticleManager::PlayAt(*controller->m_upgradeParticle, m_slot->Position());
  // The price shown was the one just paid; now it is that of the next level.
  ShowUpgradeLabel(*creature);
}

void Brainrot_PlayerPlate::Sell() {
  PlinthBaseBrainrot* creature = m_slot->Creature();
  if (!creature) return;
  m_autoAssignArmed = false;
  // Read while the creature is still his, before the pool has it back.
  const int64_t price = creature->Price;
  // Before the return to the pool: those who hear the slot still read the creature's id to correct
  // their counts.
  m_slot->Clear();
  Brainrot_Pool::Instance->Return(*creature);
  if (m_cash) m_cash->AddMoney(static_cast<double>(price));
  if (AudioManager::Instance) AudioManager::Instance->PlayCoinCollectSound();
  PlinthBrainrot_DataController::SaveSlot(*m_slot);
  ShowButtons();
  ShowSold(price);
}

void Brainrot_PlayerPlate::ShowSold(int64_t price) {
  if (!m_sellText) return;
  // The fade of a sale just before would otherwise hide the text in the middle of this one.
  StopTweens(*m_sellText);
  m_sellText->object().SetActive(true);
  MoneyView::SetFormattedShortNumber(static_cast<double>(price), *m_sellText, "+${0}{1}");
  Tween(m_sellText->transform()).MoveLocalTo(Axis::Y, kSoldRises).From(0).For(1).Ease(Ease::Linear);
  // Fades over the same second in which the text rises, then switches it off until the next sale.
  Tween(*m_sellText, 1, 0, [text = m_sellText](float alpha) { text->SetColour(text->GetColour().WithAlpha(alpha)); })
      .For(1)
      .Ease(Ease::Linear)
      .OnDone([text = m_sellText] { text->object().SetActive(false); });
}
