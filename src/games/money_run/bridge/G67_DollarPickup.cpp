/*
 * A touch leads through Came: the player's goes on to Take, which pays, plays the sound and shows
 * the notice, while a bot's only uses the note up. Tell adds up rewards for as long as their
 * notice can still be replaced.
 */
#include "games/money_run/bridge/G67_DollarPickup.h"

#include "core/sound/AudioManager.h"
#include "engine/data/Texts.h"
#include "engine/events/PerScene.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/time/Tween.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/money_run/G67_DollarsManager.h"
#include "ui/money/ShortNumberFormat.h"

namespace {

// Those that he takes in a row are one notice: else nothing that warns him would find a place.
void Tell(int64_t reward) {
  constexpr Colour kGreen{0, 1, 0};
  constexpr float kSeconds = 1.5f;
  static PerScene<int64_t> told;
  const auto say = [] { return Format("+{0} dollars", ShortNumberFormat::Format(*told)); };
  // The old text must be made before the sum grows, as it is how the notice is found again. Two
  // notes of 100 turn 100 into 200; if the notice is gone, the sum starts anew with this reward.
  const std::string last = say();
  *told += reward;
  if (G67_NotifyManager::ReplaceTopNotice(last, say(), kGreen, kSeconds)) return;
  *told = reward;
  G67_NotifyManager::ShowTopNotice(say(), kGreen, kSeconds);
}

}  // namespace

G67_DollarPickup::G67_DollarPickup() {
  m_tags.push_back(kBotTag);
  // Set here so that whoever adds a note can still change it, as the gallery does.
  RespawnDelay = 20;
}

void G67_DollarPickup::Build(const Settings& settings) {
  _dollarReward = settings.reward;
  With<BoxCollider>().Build({.at = settings.at, .size = {1.6f, 2, 1.2f}, .centre = {0, 1, 0}, .trigger = true});
  auto& note = Add<Figure>("Note", {.model = "money_run/banknote", .at = {0, 1, 0}});
  Tween(note.transform()).Spin(kUp, 360).For(3).Ease(Ease::Linear).Repeat(kEndless);
}

void G67_DollarPickup::Came(Collider& who) {
  // Take doesn't look at this itself: it pays whenever it is called.
  if (IsUsed()) return;
  who.HasTag(kPlayerTag) ? Take() : UseUp();
}

void G67_DollarPickup::Take() {
  UseUp();
  auto& dollars = *G67_DollarsManager::Instance;
  const int64_t reward = CappedPurse::Times(_dollarReward, dollars._mapMultiplyDollar);
  dollars.AddDollars(reward);
  AudioManager::Play("banknote");
  Tell(reward);
}
