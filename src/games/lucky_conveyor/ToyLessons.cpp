/*
 * Runs two lessons: one leads the player to a lucky block, the other to pictures that he hasn't
 * unlocked yet. Both ask IsDone in OnUpdate, complete themselves once it holds, and take their
 * pointers away in Finish. What they wait for is kept outside them, in G_Find_LuckMultiplier and
 * CollectibleManager.
 */
#include "games/lucky_conveyor/ToyLessons.h"

#include "collections/album/CollectibleManager.h"
#include "engine/scenes/Scene.h"
#include "games/lucky_conveyor/G_Find_BrainrotConveyor.h"
#include "games/lucky_conveyor/G_Find_LuckMultiplier.h"
#include "games/lucky_conveyor/G_Find_LuckyBlock_Popup.h"
#include "ui/lessons/TutorialHandPointer.h"

// --- A block ---

void ToLuckyBlockStep::BeginStep() {
  TutorialHandPointer::ShowGuideLine(*m_player, *m_block);
  m_marker->SetActive(true);
}

void ToLuckyBlockStep::OnUpdate(float /*dt*/) {
  if (IsDone()) Complete(true, 0);
}

void ToLuckyBlockStep::Finish() {
  TutorialHandPointer::HideAll();
  m_marker->SetActive(false);
}

bool ToLuckyBlockStep::IsDone() { return static_cast<bool>(G_Find_LuckMultiplier::Instance->targetLuckyBlock); }

// --- Pictures ---

void CatchPicturesStep::OnUpdate(float dt) {
  constexpr float kLooksEvery = 0.5f;  // seconds
  if (IsDone()) return Complete(true, 0);
  const G_Find_LuckMultiplier& luck = *G_Find_LuckMultiplier::Instance;
  // There may be no target, so that is tested before asking whether it opens.
  const bool atBlock = luck.m_popup->object().Active() || (luck.targetLuckyBlock && luck.targetLuckyBlock->Opening());
  m_tab->SetActive(!atBlock);
  if (atBlock) return TutorialHandPointer::HideGuideLine();
  // ShowWay searches the whole scene, so it runs about twice a second and not in each frame. Time
  // spent at a block doesn't count, because of the return above.
  if ((m_sinceLook += dt) < kLooksEvery) return;
  m_sinceLook = 0;
  ShowWay();
}

void CatchPicturesStep::Finish() { TutorialHandPointer::HideAll(); }

bool CatchPicturesStep::IsDone() { return CollectibleManager::Instance->UnlockedAmount() >= kEnough; }

void CatchPicturesStep::ShowWay() const {
  const Transform* nearest = nullptr;
  const auto distance = [this](const Transform& picture) { return Distance(picture.Position(), m_player->Position()); };
  // With no locked picture in the scene, nearest stays null and the line is hidden, so it doesn't
  // go on pointing at an old place.
  for (const auto* picture : FindAllInScene<G_Find_CollectibleBrainrotConveyor>())
    if (!CollectibleManager::Instance->IsUnlocked(picture->m_id) &&
        (!nearest || distance(picture->transform()) < distance(*nearest)))
      nearest = &picture->transform();
  nearest ? TutorialHandPointer::ShowGuideLine(*m_player, *nearest) : TutorialHandPointer::HideGuideLine();
}
