/*
 * Plays the sounds, particles and camera punch of the quarry. Other code calls the static methods,
 * which find their component through Instance and mostly do nothing while there is none; the rain
 * instead follows the admin events by itself. Emitters for block hits are kept and used again, and
 * a punch of the view replaces one that is still going.
 */
#include "games/lucky_block/Lucky_Effects.h"

#include "characters/Character.h"
#include "characters/player/PlayerView.h"
#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"
#include "games/lucky_block/Lucky_Events.h"

namespace {

using Rarity = CollectibleRarityEnum;

constexpr float kRainHeight = 11;
constexpr float kPunchDegrees = 2, kPunchSeconds = 0.1f;

// The first three rarities share two sounds, drawn anew at each call. Rarities not named here get
// the divine one.
SoundClip SoundOf(Rarity rarity) {
  switch (rarity) {
    case Rarity::COMMON:
    case Rarity::UNCOMMON:
    case Rarity::RARE: return Random::Chance(0.5f) ? "found-1" : "found-2";
    case Rarity::EPIC: return "found-epic";
    case Rarity::LEGENDARY: return "found-legendary";
    case Rarity::MYTHIC:
    case Rarity::COSMIC:
    case Rarity::CELESTIAL: return "found-mythic";
    default: return "found-divine";
  }
}

// Mutations without a sound of their own give an empty clip, which PlayRevealSound tests before
// playing.
SoundClip SoundOf(Brainrot_Mutation mutation) {
  switch (mutation) {
    case Brainrot_Mutation::Gold: return "mutation-gold";
    case Brainrot_Mutation::Diamond: return "mutation-diamond";
    case Brainrot_Mutation::Lava: return "mutation-lava";
    case Brainrot_Mutation::Galaxy: return "mutation-galaxy";
    case Brainrot_Mutation::RainBow: return "mutation-rainbow";
    default: return {};
  }
}

}  // namespace

// --- Sounds ---

void Lucky_AudioController::PlayMusic(SoundClip clip) {
  // Without an instance even a given clip isn't played.
  if (Instance) AudioManager::PlayMusicClip(clip ? clip : Instance->bg);
}

void Lucky_AudioController::PlayOneShot(SoundClip clip) { AudioManager::Play(clip); }

void Lucky_AudioController::PlayRevealSound(const CollectibleRarity_SO& rarity, Brainrot_Mutation mutation,
                                            const CreatureVoice& voice) {
  const SoundClip changed = SoundOf(mutation);
  PlayOneShot(SoundOf(rarity.m_enum));
  if (changed) PlayOneShot(changed);
  // The voice waits for the length of the mutation's sound, not of the rarity's. It is captured by
  // value because the caller's reference may be gone by then.
  After(changed.Length(), [voice] { AudioManager::PlayWithPitch(voice.sound, voice.pitch); });
}

// --- Particles ---

void Lucky_ParticleController::Wake() {
  Instance = *this;
  m_player = FindTagged(kPlayerTag)->transform();
  g_lucky->OnAdminEventStarted.Add(*this, [this](Brainrot_EventAdminType) { rain->object().SetActive(true); });
  g_lucky->OnAdminEventEnded.Add(*this, [this](Brainrot_EventAdminType) { rain->object().SetActive(false); });
  // The rain starts switched off; from then on the two listeners above switch it.
  rain->object().SetActive(false);
}

void Lucky_ParticleController::Frame() {
  // Moved along in each frame while it rains, 11 above the player, so he can't run out from under
  // it.
  if (rain->object().ActiveSelf()) rain->transform().SetPosition(m_player->Position() + kUp * kRainHeight);
}

void Lucky_ParticleController::PlayBlockHit(Vec3 at, Colour colour) {
  if (!Instance) return;
  auto& hits = Instance->m_hits;
  auto free = std::ranges::find_if(hits, [](const auto& hit) { return !hit->Playing(); });
  // A new emitter is made only when all others are still playing. The result of insert has to be
  // kept, because growing the vector can invalidate the old iterator.
  if (free == hits.end()) {
    const Inside inside(*Instance);
    free = hits.insert(free, Add<Particles>("Chips", {.effect = "chips"}));
  }
  (*free)->SetColour(colour);
  (*free)->PlayAt(at);
}

void Lucky_ParticleController::PlaySparkle() {
  if (Instance && Instance->parSparkling) Instance->parSparkling->Play();
}

// --- The picture ---

void Lucky_CamController::Wake() {
  Instance = *this;
  // Read once, before any punch, so that a punch that begins during another still returns to the
  // real width and not to a widened one.
  m_usual = PlayerView::Instance->m_fieldOfView;
}

void Lucky_CamController::PunchFieldOfView() {
  if (!Instance) return;
  // Otherwise two tweens would write to the same field of view.
  Instance->m_punch.Stop();
  const Ref view = *PlayerView::Instance;
  const float usual = Instance->m_usual;
  Instance->m_punch = Tween(*Instance, 0, 1,
                            [view, usual](float share) {
                              // With a usual width of 60 the peak is 62. The view is tested at
                              // each step, as it may go while the tween runs.
                              if (view) view->m_fieldOfView = usual + kPunchDegrees * share;
                            })
                          .For(kPunchSeconds)
                          .ThereAndBack();
}
