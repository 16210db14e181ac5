/*
 * A block is placed by a spawner, opened by an advertisement and turned into a creature for the
 * player's house. PrepareSpawn locks it and gives it a look. The emptied ring asks for the
 * advertisement, and OnAdWatched starts Reveal, which ends by turning the object off. TrySpawn
 * takes that as the sign that the block can be placed again.
 */
#include "games/base_stealing/houses/Reward_LuckyBlock.h"

#include "core/AnalyticsLogger.h"
#include "core/UINotify.h"
#include "core/Utils_UIController.h"
#include "engine/maths/Random.h"
#include "engine/time/Tween.h"
#include "games/base_stealing/Pilferix_AudioManager.h"
#include "games/base_stealing/Pilferix_EffectManager.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/creatures/BaseBrainrot.h"
#include "games/base_stealing/popups/WatchAd.h"

namespace {

constexpr float kSmall = 0.1f;

BaseManager& Home() { return *Pilferix::Player::Instance->m_base; }

}  // namespace

void Reward_LuckyBlock::Build(const Settings& settings) {
  RingPad::Build(settings);
  m_graphicObject = Add<Figure>("Block", {.model = "lucky-block", .at = {0, 0.5f, 0}});
  lockedParticle = Add<Particles>("Waits", {.effect = "sparkle", .at = {0, 1, 0}});
  unlockedParticle = Add<Particles>("Opens", {.effect = "starburst", .at = {0, 1, 0}});
}

void Reward_LuckyBlock::PrepareSpawn() {
  // Steps before it is used, so the first look is number 1, Teal, and after number 3 comes 0. The
  // list must not be empty.
  skinIndex = (skinIndex + 1) % luckyBlockModel.size();
  m_graphicObject->SetColour(luckyBlockModel[skinIndex]);
  m_graphicObject->object().SetActive(true);
  m_graphicObject->transform().SetLocalEulerAngles({0, Random::Between(0.0f, 360.0f), 0});
  _isLocked = true;
  unlockedParticle->Stop();
  lockedParticle->Play();
}

bool Reward_LuckyBlock::CanFill() {
  // Once the block is opened, its ring can't be filled again until PrepareSpawn.
  if (!_isLocked) return false;
  if (!Home().IsFull()) return true;
  if (UINotify::Instance) UINotify::Instance->ShowNotify(GameConstants::TextNeedStorage);
  return false;
}

void Reward_LuckyBlock::OnRingEmpty() {
  AnalyticsLogger::LogEvent(GameConstants::RewardedLuckyBlockEventName(), {{GameConstants::ParamValueIndex, "reward"}});
  WatchAd(*this, where::rw_brainrot_lucky_block, &Reward_LuckyBlock::OnAdWatched);
  RefillRing();
}

void Reward_LuckyBlock::OnAdWatched() {
  Pilferix_AudioManager::PlayUnlockSlot();
  _isLocked = false;
  lockedParticle->Stop();
  unlockedParticle->Play();
  Start(Reveal());
}

BaseBrainrot& Reward_LuckyBlock::MakeTeaser() const {
  constexpr int kRareFrom = 20;
  const int kinds = static_cast<int>(Pilferix_DataManager::Instance->brainrotData.brainrots.size());
  const auto mutation = Random::Chance(0.5f) ? Brainrot_Mutation::Emerald : Brainrot_Mutation::Gold;
  // The number starts at 20, so the list needs more kinds than that.
  return CreatureGift::Make({Random::Below(kRareFrom, kinds), mutation}, Position());
}

// The creature that he gets, and one that he would like to get, take turns. A slot is kept from the beginning.
Routine Reward_LuckyBlock::Reveal() {
  constexpr int kTurns = 9;
  const Ref<BaseBrainrot> gift =
      CreatureGift::Make(s_roll.Draw(Pilferix_DataManager::Instance->brainrotData), Position());
  CreatureGift::Reserve(*gift, Home());
  const Ref<BaseBrainrot> teaser = MakeTeaser();
  m_graphicObject->object().SetActive(false);
  teaser->transform().SetLocalScale(kSmall);
  for (int turn = 1; turn <= kTurns; ++turn) {
    // Turn 6 reads the curve at 0.6, where a change takes 0.1 seconds; after it the changes slow
    // down until turn 9 at 0.9.
    const float seconds = m_curve.At(0.1f * static_cast<float>(turn));
    Tween(gift->transform()).ScaleTo(kSmall).From(1).For(seconds).ThereAndBack();
    co_await Tween(teaser->transform()).ScaleTo(1).From(kSmall).For(seconds).ThereAndBack();
  }
  // Only the teaser's tween was awaited, so the gift's last one may still run and would overwrite
  // the scale set next.
  StopTweens(gift->transform());
  gift->transform().SetLocalScale(1);
  teaser->transform().SetLocalScale(1);
  teaser->SetState(Brainrot_State::ReturnPool);
  co_await Seconds(0.5f);
  Pilferix_EffectManager::PlayAt(gift->Position() + kUp, &Pilferix_EffectManager::m_gratzParticle);
  co_await Seconds(0.5f);
  // The answer of the first Reserve wasn't looked at, so this waits until a slot is kept before
  // the creature sets off.
  co_await Until([&gift] { return CreatureGift::Reserve(*gift, Home()); });
  CreatureGift::SendHome(*gift, Home());
  object().SetActive(false);
}

void LuckyBlockSpawner::TrySpawn() {
  if (m_block->object().Active() || !Utils_UIController::on_off_reward_button()) return;
  m_block->transform().SetPosition(*Random::Pick(m_spawnPos));
  // Also shows the figure again, which Reveal had hidden.
  m_block->PrepareSpawn();
  m_block->object().SetActive(true);
}
