/*
 * Turns a broken block into a creature and looks after it until it is delivered or expires.
 * OnBlockBroken leads to RollKind and then to SpawnBrainrot, which returns a pooled visual at once
 * while the Reveal routine flickers it and settles its kind, mutation, event and lifetime. Only
 * then does it enter m_activeBrainrots, the list that the queries read, that Expire goes through
 * and that a delivery shortens. The creature class adds the event's multiplier and sets whether an
 * advertisement is due.
 */
#include "games/lucky_block/Lucky_BrainrotController.h"

#include "core/Utils_UIController.h"
#include "core/sound/AudioManager.h"
#include "engine/effects/Billboard.h"
#include "engine/maths/Random.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "games/lucky_block/Lucky_Effects.h"
#include "games/lucky_block/Lucky_Events.h"

namespace {

constexpr const char* kSpecial = "Halo Hedgehog";
constexpr int kShortestLife = 24, kLongestLife = 26;  // seconds

// In how many of 100 cases a block gives one of the best tiers.
int PercentHighBrainrot(Lucky_BlockType block) {
  using enum Lucky_BlockType;
  switch (block) {
    case Basic: return 3;
    case Rare: return 5;
    case Epic: return 8;
    case Legendary: return 10;
    case Gold:
    case Diamond:
    case Air:
    case Lava: return 13;
    case Galaxy: return 14;
    case Water: return 15;
    case Rainbow: return 18;
    case Mythic: return 30;
    case Secret: return 35;
    case Angle: return 38;
    case God: return 40;
    case SixSeven: break;
  }
  return 100;
}
constexpr int kBestTiers = 3, kLeastTiers = 3;
constexpr int kGoodBlock = 30;  // from that on all tiers are open each time

}  // namespace

// --- The creature ---

void Lucky_PlinthBaseBrainrot::Wake() {
  const Inside inside(m_statInfos->object());
  icEvent = Add<SpriteRenderer>("Event", {.sprite = "rainbow", .height = 0.45f});
  icEvent->With<Billboard>();
  icEvent->object().SetActive(false);
}

void Lucky_PlinthBaseBrainrot::SetEventAdminType(Brainrot_EventAdminType type) {
  CurDataEvent = &Lucky_DataController::GetEventData(type).creature;
  const bool marked = CurDataEvent->eventAdminType != Brainrot_EventAdminType::None;
  m_eventProfitMulti = marked ? static_cast<float>(CurDataEvent->multi) : 1;
  if (icEvent) {
    icEvent->object().SetActive(marked);
    if (marked) icEvent->SetSprite(CurDataEvent->icon);
    icEvent->transform().SetLocalPosition({0, m_mutationText->object().ActiveSelf() ? 0.9f : 0.6f, 0});
  }
  RecalculateProfit();
  // SetPrice reads Profit, so it must follow the recalculation.
  SetPrice();
}

void Lucky_PlinthBaseBrainrot::ApplyData(const Brainrot_BaseData& data) {
  PlinthBaseBrainrot::ApplyData(data);
  SetPrice();
}

void Lucky_PlinthBaseBrainrot::SetPrice() {
  // A profit of 2000 is still free; 2001 asks for an advertisement if the button is switched on.
  m_interactComponent->m_interact->m_hasAds = Profit > kFreeProfit && Utils_UIController::on_off_reward_button();
}

// --- All of them ---

void Lucky_BrainrotController::Wake() {
  PlinthBrainrot_DataController::Wake();
  // The name must be in the list, since the entry found is read straight away.
  m_special =
      std::ranges::find(BrainrotDataSO->DataList, kSpecial, [](const auto& kind) { return kind.Data.Name; })->Data.Id;
  g_lucky->OnBlockBroken.Add(*this, &Lucky_BrainrotController::SpawnFromBlock);
  // Once delivered, a creature no longer expires.
  g_lucky->OnBrainrotDelivered.Add(
      *this, [this](PlinthBaseBrainrot& creature, Object&) { std::erase(m_activeBrainrots, Ref(creature)); });
}

// With 8 tiers, Basic draws tier 5, 6 or 7 in 3 of 100 cases. Otherwise a first roll gives a bound
// from 3 to 7, or only to 6 half of the time, and a second roll a tier below that bound. Low tiers
// are thus the likeliest: 0 to 2 fit under each bound, 6 needs a bound of 7, and the top tier
// comes from the first branch alone. The least bound of 3 calls for at least five tiers.
int Lucky_BrainrotController::RollKind(Lucky_BlockType block) const {
  if (block == Lucky_BlockType::SixSeven) return m_special;
  const auto& tiers = BrainrotDataSO->m_rarityWeights;
  const int count = static_cast<int>(tiers.size()), chance = PercentHighBrainrot(block);
  int tier;
  if (Random::Below(0, 100) < chance) {
    tier = Random::Below(count - kBestTiers, count);
  } else {
    const int open = chance < kGoodBlock && Random::Chance(0.5f) ? count - 1 : count;
    tier = Random::Below(0, Random::Below(kLeastTiers, open));
  }
  return *Random::Pick(tiers[static_cast<std::size_t>(tier)].RarityWeight.m_ids);
}

void Lucky_BrainrotController::SpawnFromBlock(bool byPlayer, Lucky_Block& block) {
  const int id = RollKind(block.GetData().blockType);
  SpawnBrainrot(byPlayer, block.GetEventType(), id).transform().SetPosition(block.Position());
  if (byPlayer || AudioManager::HearsFrom(block.Position())) Lucky_AudioController::PlayOneShot("flicker");
}

BrainrotVisual& Lucky_BrainrotController::SpawnBrainrot(bool byPlayer, Brainrot_EventAdminType event, int id) {
  BrainrotVisual& visual = Brainrot_Pool::Instance->Get();
  // Until Reveal has settled its kind, it shows no stats, can't be taken and isn't in the active
  // list, so bots don't run for it.
  visual.m_brainrot->SetStatInfoVisible(false);
  visual.m_brainrot->m_interactComponent->SetInteractable(false);
  visual.transform().SetLocalRotation(Euler(0, Random::Between(-180.0f, 180.0f), 0));
  Start(Reveal(visual, byPlayer, event, id));
  return visual;
}

Routine Lucky_BrainrotController::Reveal(Ref<BrainrotVisual> visual, bool byPlayer, Brainrot_EventAdminType event,
                                         int id) {
  co_await m_flicker.Play(visual, *BrainrotDataSO);
  // The visual may have been switched off or destroyed during the flicker.
  if (!visual || !visual->object().Active()) co_return;
  PlinthBaseBrainrot& creature = *visual->m_brainrot;
  visual->ApplyData(*BrainrotDataSO->Find(id), 0);
  ApplyMutation(creature, PickMutation());
  // Comes after the mutation, because the icon sits at 0.9 instead of 0.6 when the mutation text
  // is shown.
  creature.SetEventAdminType(event);
  creature.OwnerId = byPlayer ? 0 : -1;
  creature.RemainingTime = Random::Between(kShortestLife, kLongestLife);
  creature.SetStatInfoVisible(true);
  creature.SetPaused(false);
  m_activeBrainrots.emplace_back(creature);
  if (!byPlayer) co_return;
  Lucky_CamController::PunchFieldOfView();
  Lucky_ParticleController::PlaySparkle();
  if (Lucky_AudioController::Instance)
    Lucky_AudioController::Instance->PlayRevealSound(*creature.Rarity, creature.Mutation->MutationEnum,
                                                     creature.Data->m_voice);
}

void Lucky_BrainrotController::Expire() {
  // A copy, as the loop itself shortens the list and the event's listeners may do so too.
  const std::vector<Ref<PlinthBaseBrainrot>> lying = m_activeBrainrots;
  for (const Ref<PlinthBaseBrainrot>& creature : lying) {
    creature->TickTimer();
    if (creature->RemainingTime > 0) continue;
    // Off the list first, so that IsActive is already false for the listeners. The pool gets it
    // last, after a carrier has let go.
    std::erase(m_activeBrainrots, creature);
    g_lucky->OnBrainrotExpired.Raise(*creature);  // whoever carries it lets go
    Brainrot_Pool::Instance->Return(*creature);
  }
}

bool Lucky_BrainrotController::IsActive(const PlinthBaseBrainrot& creature) const {
  return std::ranges::any_of(m_activeBrainrots, [&creature](const auto& other) { return other == &creature; });
}

PlinthBaseBrainrot* Lucky_BrainrotController::NearestToTake(Vec3 to) const {
  const auto distance = [to](const Ref<PlinthBaseBrainrot>& creature) {
    // Taken ones sort last, but if all are taken one of them still comes out nearest, hence the
    // second test below.
    return creature->IsTaken() ? kInfinity : Distance(creature->Position(), to);
  };
  const auto nearest = std::ranges::min_element(m_activeBrainrots, {}, distance);
  return nearest == m_activeBrainrots.end() || (*nearest)->IsTaken() ? nullptr : nearest->Get();
}
