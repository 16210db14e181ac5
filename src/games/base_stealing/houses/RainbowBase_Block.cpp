/*
 * A house walks its path and shows one skin at a time, which the player can earn through
 * advertisements. Turning the object on shows the skin and starts Patrol. The end of the path or a
 * granted skin leads to Despawn, which moves on to the next skin and turns the object off and on
 * again by timers. The count of advertisements carries over from one round to the next.
 */
#include "games/base_stealing/houses/RainbowBase_Block.h"

#include "core/AnalyticsLogger.h"
#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/SphereCollider.h"
#include "engine/time/Tween.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/houses/BaseManager.h"
#include "games/base_stealing/houses/GetSign.h"
#include "games/base_stealing/popups/WatchAd.h"

namespace {
constexpr int kOfferedSkins = 3;  // after the usual one
constexpr int kAdsForFirst = 2;
}  // namespace

void RainbowBase_Block::Build(const Settings& settings) {
  m_posList = settings.path;
  transform().SetLocalPosition(m_posList.front());
  auto& near = With<SphereCollider>();
  near.SetRadius(2.6f);
  near.SetTrigger();
  m_look = Add<Figure>("House", {.model = "walking-house"});
  deSpawnParticle = Add<Particles>("Gone", {.effect = "starburst", .at = {0, 1, 0}});
  Add<WorldCanvas>("Offer", {.at = {0, 2.1f, 0}, .size = {420, 130}}, [this] {
    nameText = Add<Text>({.at = At::Top(), .text = " ", .textSize = 50});
    // The 2 is written out here, so it has to change together with kAdsForFirst.
    adsAmountText = Add<Text>({.at = At::Bottom(), .text = "<icon=film> 0/2", .textSize = 40});
  }).With<Billboard>();
  getIndicator = AddGetSign(3.3f, [this] {
    // The skin is fixed when the advertisement is asked for, because Despawn may move m_skinIndex
    // on before it ends.
    WatchAd(*this, where::rw_brainrot_gold_lucky_block,
            [skin = m_skinIndex](RainbowBase_Block& self) { self.OnAdWatched(skin); });
  });
}

void RainbowBase_Block::Wake() {
  auto& near = With<Visitors>();
  near.OnCame.Add(*this, [this](Collider&) { getIndicator->SetActive(true); });
  near.OnWent.Add(*this, [this](Collider&) { getIndicator->SetActive(false); });
}

void RainbowBase_Block::TurnedOn() {
  m_look->object().SetActive(true);
  ShowOffer();
  Start(Patrol());
}

void RainbowBase_Block::ShowOffer() {
  const HouseBaseSkin& skin = Pilferix_DataManager::Instance->BaseSkins.at(static_cast<std::size_t>(m_skinIndex));
  nameText->SetText(skin.name);
  m_look->SetColour(skin.main);
  m_look->Values().Set(Property::Finish, skin.finish);
}

// Back at the start it begins anew: the way is a round.
Routine RainbowBase_Block::Patrol() {
  for (std::size_t next = 1; next < m_posList.size(); ++next) {
    const Vec3 way = m_posList[next] - transform().LocalPosition();
    // The turn isn't awaited, so the house turns while it already walks.
    Tween(transform()).TurnTo(LookRotation(Flat(way))).For(1);
    co_await Tween(transform()).MoveLocalTo(m_posList[next]).AtSpeed(m_moveSpeed).Ease(Ease::Linear);
  }
  Despawn();
}

void RainbowBase_Block::OnAdWatched(int skin) {
  ++m_adsWatched;
  // The count is never reset: a third advertisement makes it 3, still shows 2/2 and grants at
  // once.
  adsAmountText->Format("<icon=film> {}/{}", std::min(m_adsWatched, kAdsForFirst), kAdsForFirst);
  if (m_adsWatched < kAdsForFirst) return;
  Grant(skin);
  Despawn();
}

void RainbowBase_Block::Grant(int skin) {
  AnalyticsLogger::LogEvent(GameConstants::RewardedBuyBaseSkinInMapEventName(),
                            {{GameConstants::ParamValueIndex, std::to_string(skin)}});
  Pilferix_DataManager::Instance->BaseSkins.at(static_cast<std::size_t>(skin)).unlocked = true;
  Pilferix::Player::Instance->PlayBuySuccess();
  Pilferix::Player::Instance->m_base->ApplySkin(skin);
}

void RainbowBase_Block::Despawn() {
  if (!m_look->object().ActiveSelf()) return;  // it goes already
  constexpr float kPuff = 1, kAway = 80;
  StopRoutines();
  StopTweens(*this);
  deSpawnParticle->Play();
  // Only the look is hidden here, as the particles belong to the same object and need it on until
  // Leave.
  m_look->object().SetActive(false);
  // Goes 1, 2, 3, 1 and never reaches 0, the usual skin.
  m_skinIndex = m_skinIndex % kOfferedSkins + 1;
  After(kPuff, &RainbowBase_Block::Leave);
  After(kPuff + kAway, &RainbowBase_Block::Respawn);
}

void RainbowBase_Block::Leave() { object().SetActive(false); }
