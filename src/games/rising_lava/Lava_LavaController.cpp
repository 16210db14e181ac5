/*
 * Drives the lava with two endless routines that Begin() starts: one takes the fields through
 * tides, the other floods one field at a time. Both lead a field through Prepare(), Raise() and
 * Fall(), in that order. m_floodedZone keeps them apart: while it names a field, the tide leaves
 * that one alone. A round of tides lasts 22 to 24 seconds and one of floods 26, so they shift
 * against each other and can overlap.
 */
#include "games/rising_lava/Lava_LavaController.h"

#include "engine/data/Texts.h"
#include "engine/maths/Random.h"
#include "engine/time/Tween.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/rising_lava/Lava_Events.h"

namespace {

constexpr int kCountdown = 5;                        // seconds
constexpr int kShortestCalm = 8, kLongestCalm = 10;  // between two tides
constexpr float kBetweenFloods = 12;
constexpr float kStaysUp = 8;  // from when it begins to rise
constexpr float kFalls = 1;
constexpr float kRiseSpeed = 0.13f;  // in the frame's own measure

struct Tide {
  const char* name;
  float height;  // of the worst one
};
constexpr std::array<Tide, 3> kTides{{{"Easy", 0.45f}, {"Normal", 0.7f}, {"Hard", 1}}};

void Notice(std::string_view text, Colour colour, float seconds) {
  G67_NotifyManager::ShowTopNotice(text, colour, seconds);
}

}  // namespace

void Lava_LavaController::Begin() {
  topText->object().SetActive(false);
  Start(Tides());
  Start(Floods());
}

void Lava_LavaController::TurnedOff() {
  for (const Lava_Zone& zone : lavaZones)
    if (zone.tZone) StopTweensBelow(*zone.tZone);
  if (topText) StopTweens(*topText);
}

// m_floodedZone is read anew at each call. A field whose flood ends in mid-tide joins again with
// frame and lava both at 0, so Raise() and Fall() leave it at rest.
template <class Call>
void Lava_LavaController::ForEachTidalZone(const Call& call) {
  for (int i = 0; i < static_cast<int>(lavaZones.size()); ++i)
    if (i != m_floodedZone) call(lavaZones[static_cast<std::size_t>(i)]);
}

Routine Lava_LavaController::Tides() {
  while (true) {
    co_await Seconds(static_cast<float>(Random::Between(kShortestCalm, kLongestCalm)));
    const Tide& tide = *Random::Pick(kTides);
    g_lava->OnDifficultyChosen.Raise();
    m_tideComes = true;
    ForEachTidalZone([&tide](Lava_Zone& zone) { Prepare(zone, zone.limitY * tide.height); });
    for (int left = kCountdown; left > 0; --left) {
      Notice(fmt::format("Lava rises in {}", left), Colours::White, 0.2f);
      co_await Seconds(1);
    }
    m_tideComes = false;
    m_lavaUp = true;
    g_lava->OnLavaRise.Raise();
    Notice(fmt::format("{} tide!", tide.name), Colours::Red, 1.5f);
    ForEachTidalZone(Raise);
    co_await Seconds(kStaysUp);
    g_lava->OnLavaFall.Raise();
    ForEachTidalZone(Fall);
    co_await Seconds(kFalls);
    m_lavaUp = false;
  }
}

Routine Lava_LavaController::Floods() {
  while (true) {
    co_await Seconds(kBetweenFloods);
    m_floodedZone = Random::Below(0, static_cast<int>(lavaZones.size()));
    // This reference is held through all the waits below, so lavaZones mustn't be empty, nor
    // change its size once Begin() has run.
    Lava_Zone& zone = lavaZones[static_cast<std::size_t>(m_floodedZone)];
    Prepare(zone, zone.limitYFull);
    OnFloodAnnounced.Raise(m_floodedZone);
    const std::string name = Upper(zone.nameZone);
    Transform& banner = topText->transform();
    topText->object().SetActive(true);
    Tween(banner).ScaleTo(1).From(0.5f).For(0.4f).Ease(Ease::OutBack);
    for (int left = kCountdown; left > 0; --left) {
      topText->Label().Format("Lava reaches {} in {}", name, left);
      co_await Seconds(1);
      Tween(banner).ScaleTo(1.1f).From(1).For(0.3f).Ease(Ease::InBack).ThereAndBack();
    }
    topText->Label().Format("Lava covers {}!", name);
    Tween(banner).ScaleTo(1.1f).From(1).For(0.3f).Ease(Ease::InBack).Repeat(12, Cycle::ThereAndBack);
    Raise(zone);
    co_await Seconds(kStaysUp);
    Tween(banner).ScaleTo(0.3f).For(0.4f).Ease(Ease::InBack).OnDone([text = topText] {
      text->object().SetActive(false);
    });
    Fall(zone);
    co_await Seconds(kFalls);
    // Only after the fall may tides have the field again, else a new one could take hold of a
    // frame that is still on its way down.
    m_floodedZone = -1;
  }
}

// The frame rises from where it is, and whatever lava there is goes back to its rest. A tide that still climbs there
// would else go on, up to the new height.
void Lava_LavaController::Prepare(Lava_Zone& zone, float height) {
  StopTweens(*zone.tZone);
  StopTweens(*zone.tLava);
  Tween(*zone.tZone).MoveLocalTo(Axis::Y, height).For(1);
  // The lava hangs in the frame, so it has to sink as fast as the frame climbs. For 3 metres in a
  // frame stretched fivefold it goes to -3 / 5 = -0.6.
  Tween(*zone.tLava).MoveLocalTo(Axis::Y, -height / zone.tZone->LocalScale().y).For(1);
}

void Lava_LavaController::Raise(Lava_Zone& zone) {
  if (zone.tLava->LocalPosition().y != 0) Tween(*zone.tLava).MoveLocalTo(Axis::Y, 0).AtSpeed(kRiseSpeed);
}

// Only the frame is moved: the lava, at 0 in it, goes down with it.
void Lava_LavaController::Fall(Lava_Zone& zone) {
  if (zone.tZone->LocalPosition().y != 0) Tween(*zone.tZone).MoveLocalTo(Axis::Y, 0).For(kFalls);
}
