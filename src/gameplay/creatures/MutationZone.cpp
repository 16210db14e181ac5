#include "gameplay/creatures/MutationZone.h"

#include "core/ParticleManager.h"
#include "core/Vibration.h"
#include "engine/maths/Random.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {

constexpr int kAppearances = 4;
constexpr Colour kYellow = Colour::Hex(0xFFEB04);
constexpr float kNoticeSeconds = 3;

}  // namespace

void MutationZone::Wake() {
  m_totalWeight = m_mutationList.GetTotalWeight();
  Show(false);
}

void MutationZone::TurnedOff() {
  Show(false);
  m_userList.clear();
  TutorialHandPointer::HideGuideLine();
}

void MutationZone::Show(bool shown) {
  if (m_collider) m_collider->Enable(shown);
  if (m_renderer) m_renderer->Enable(shown);
  if (m_particle) m_particle->SetActive(shown);
}

void MutationZone::TriggerEntered(Collider& other) {
  const Ref<BrainrotCarrier> carrier = other.Find<BrainrotCarrier>();
  if (carrier && std::ranges::find(m_userList, carrier) == m_userList.end()) m_userList.push_back(carrier);
}

void MutationZone::TriggerLeft(Collider& other) { std::erase(m_userList, Ref(other.Find<BrainrotCarrier>())); }

Routine MutationZone::CycleRoutine() {
  const auto tell = [this](const char* text) {
    if (NotifyManager) NotifyManager->ShowCenterNotice(text, kYellow, kNoticeSeconds);
  };
  tell("Mutation rain is coming!");
  co_await Seconds(4);
  for (int i = 0; i < kAppearances; ++i) {
    tell("Hold a creature into the rain!");
    if (const Ref<Transform>* spot = Random::Pick(m_spawnLocations)) transform().SetPosition((*spot)->Position());
    Show(true);
    if (const BrainrotCarrier* player = BrainrotInteractUsers::Player())
      TutorialHandPointer::ShowGuideLine(player->transform(), transform());
    for (int cycle = 0; cycle < m_cycleCount; ++cycle) {
      co_await Seconds(static_cast<float>(m_timePerCycle));
      Mutate();
    }
    Show(false);
    m_userList.clear();
    TutorialHandPointer::HideGuideLine();
    co_await Seconds(static_cast<float>(Random::Between(10, 15)));
  }
}

void MutationZone::Mutate() {
  for (const auto& user : m_userList) {
    BrainrotInteract* creature = user ? user->GetEquippedBrainrot() : nullptr;
    if (!creature) continue;
    Controller->ApplyMutation(*creature->m_brainrot,
                              PlinthBrainrot_DataController::PickWeightedMutation(m_totalWeight, m_mutationList));
    if (!user->IsPlayer()) continue;
    PlinthBrainrot_DataController::SaveHeldBrainrots();
    ParticleManager::PlayConfetti();
    Vibration::Vibrate(50);
  }
}
