/*
 * Runs the mutation rain as a timed routine: it moves to a random spot, shows itself, changes the
 * worn creatures of all who stand in it at fixed intervals, and hides again. The trigger methods
 * keep the list of who is inside, which Mutate and Lead read. Lead runs beside the cycle as a
 * second routine while the rain falls and guides only the player. With the default numbers an
 * event lasts 164 to 184 seconds: 4 of warning, then four times 30 of rain and 10 to 15 of pause.
 */
#include "gameplay/creatures/MutationZone.h"

#include "core/ParticleManager.h"
#include "core/Vibration.h"
#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/Brainrot_BaseManager.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {

constexpr int kAppearances = 4;
constexpr Colour kYellow = Colour::Hex(0xFFEB04);
constexpr float kNoticeSeconds = 3;
constexpr const char* kWhatToDo = "Hold a creature into the rain!";

// Where he can take the nearest one of those in his base.
const Transform* FindCreature(const BrainrotCarrier& player) {
  const Transform* nearest = nullptr;
  const auto distance = [&player](const Transform& plate) { return Distance(plate.Position(), player.Position()); };
  for (const auto& slot : player.m_owningBase->m_activeSlots)
    if (slot->Plate && (!nearest || distance(*slot->Plate) < distance(*nearest))) nearest = slot->Plate.Get();
  return nearest;
}

}  // namespace

void MutationZone::Wake() {
  // Summed only once: weights changed after this would no longer fit the total that the draw uses.
  m_totalWeight = m_mutationList.GetTotalWeight();
  Show(false);
}

void MutationZone::TurnedOff() {
  Show(false);
  m_userList.clear();
  StopLeading();
}

void MutationZone::Tell(const char* text) const {
  if (NotifyManager) NotifyManager->ShowCenterNotice(text, kYellow, kNoticeSeconds);
}

void MutationZone::Show(bool shown) {
  if (m_collider) m_collider->Enable(shown);
  if (m_renderer) m_renderer->Enable(shown);
  if (m_particle) m_particle->SetActive(shown);
}

void MutationZone::TriggerEntered(Collider& other) {
  const Ref<BrainrotCarrier> carrier = other.Find<BrainrotCarrier>();
  // Someone with several colliders may enter more than once, but is listed once, or his creature
  // would change twice per cycle.
  if (carrier && !IsInside(*carrier)) m_userList.push_back(carrier);
}

void MutationZone::TriggerLeft(Collider& other) { std::erase(m_userList, Ref(other.Find<BrainrotCarrier>())); }

bool MutationZone::IsInside(const BrainrotCarrier& who) const {
  return std::ranges::any_of(m_userList, [&who](const auto& user) { return user == &who; });
}

Routine MutationZone::CycleRoutine() {
  Tell("Mutation rain is coming!");
  co_await Seconds(4);
  for (int i = 0; i < kAppearances; ++i) {
    Tell(kWhatToDo);
    // Without any spots it falls where it already is.
    if (const Ref<Transform>* spot = Random::Pick(m_spawnLocations)) transform().SetPosition((*spot)->Position());
    Show(true);
    m_leads = Start(Lead(BrainrotInteractUsers::Player()));
    for (int cycle = 0; cycle < m_cycleCount; ++cycle) {
      // The wait comes first, so a creature has to be in the rain when an interval ends; just
      // passing through may change nothing.
      co_await Seconds(static_cast<float>(m_timePerCycle));
      Mutate();
    }
    Show(false);
    // Emptied by hand, so that nobody from this spot still counts as inside at the next.
    m_userList.clear();
    StopLeading();
    co_await Seconds(static_cast<float>(Random::Between(10, 15)));
  }
}

void MutationZone::Mutate() {
  for (const auto& user : m_userList) {
    BrainrotInteract* creature = user ? user->GetEquippedBrainrot() : nullptr;
    if (!creature) continue;
    Controller->ApplyMutation(*creature->m_brainrot,
                              PlinthBrainrot_DataController::PickWeightedMutation(m_totalWeight, m_mutationList));
    // Other carriers' creatures change too, but saving, confetti and vibration are for the player
    // alone.
    if (!user->IsPlayer()) continue;
    PlinthBrainrot_DataController::SaveHeldBrainrots();
    ParticleManager::PlayConfetti();
    Vibration::Vibrate(50);
  }
}

// Into the rain. Whoever has come with empty hands is led on to one of his creatures: at his toolbar, or in his base.
Routine MutationZone::Lead(Ref<BrainrotCarrier> player) {
  const double told = Time::Now();
  const auto* toolbar = FindInScene<PlinthToolBar>(Search::All);
  Ref<const Transform> shown;
  bool lacksOne = false;
  for (; player; co_await NextFrame()) {
    // Once he has stood inside with empty hands this stays true, even when he walks out to fetch a
    // creature, and turns false only when he wears one. The old value lets the notice come once
    // per lapse, and not while the first one is still on screen.
    const bool lacked = std::exchange(lacksOne, !player->GetEquippedBrainrot() && (lacksOne || IsInside(*player)));
    if (lacksOne && !lacked && Time::Now() > told + kNoticeSeconds) Tell(kWhatToDo);
    const auto& held = player->m_currentHoldingBrainrots;
    const bool hasOne = lacksOne && toolbar && !held.empty();
    PointAt(hasOne ? toolbar->FindLastInView(held) : nullptr);
    // If he has a creature in the toolbar, the hand points there and no line is drawn. If he has
    // none, the line leads to the nearest in his base, otherwise into the rain.
    const Transform* goal = hasOne ? nullptr : lacksOne ? FindCreature(*player) : &transform();
    if (std::exchange(shown, goal) == goal) continue;
    goal ? TutorialHandPointer::ShowGuideLine(player->transform(), *goal) : TutorialHandPointer::HideGuideLine();
  }
}

void MutationZone::PointAt(const Component* button) {
  if (button) TutorialHandPointer::AttachPointGesture(button->transform());
  // Hides the hand only if it was pointing for the rain, so that a gesture of someone else stays.
  if (std::exchange(m_points, button != nullptr) && !button) TutorialHandPointer::HidePointGesture();
}

void MutationZone::StopLeading() {
  // Lead has to stop first, or it could draw the line and the hand again.
  m_leads.Stop();
  PointAt(nullptr);
  TutorialHandPointer::HideGuideLine();
}
