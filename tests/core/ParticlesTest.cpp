/*
 * Checks that effects play when asked, that the confetti's sound obeys the sound setting, and that
 * a player moves its effect to its own place before playing it.
 */
#include "TestScene.h"
#include "core/GlobalGameSettings.h"
#include "core/ParticleManager.h"
#include "core/ParticlePlayer.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/Canvas.h"

namespace {

TEST(ParticleManager, CheersAsTheSoundSettingSays) {
  TestScene scene;
  AudioManager& audio = Add<AudioManager>("audio");
  const Inside inside(Add<Canvas>("canvas", {}));
  ParticleManager& particles = Add<ParticleManager>("particles");
  // Silence comes first, since nothing here stops the sound source between the rounds and a sound
  // still playing would spoil the check.
  for (const bool sound : {false, true}) {
    GlobalGameSettings::SetSoundEnabled(sound);
    particles.PlayConfetti();
    EXPECT_TRUE(particles.m_confetti->Playing());
    EXPECT_EQ(audio.soundSources[0]->Playing(), sound);
    // Stopped so that the next round can't pass on confetti left over from this one.
    particles.m_confetti->Stop(true);
  }
  particles.PlayEatEffect();
  EXPECT_TRUE(particles.eat->Playing());
}

TEST(ParticlePlayer, PlaysWhereItStandsUnlessItIsOff) {
  TestScene scene;
  ParticlePlayer& player = Add<ParticlePlayer>("player", {.at = {3, 4, 5}});
  player.m_particle = Add<Particles>("puff", {.effect = "dust"});
  player.PlayEffect = false;
  player.PlayParticle();
  EXPECT_FALSE(player.m_particle->Playing());
  player.PlayEffect = true;
  player.PlayParticle();
  EXPECT_TRUE(player.m_particle->Playing());
  // The puff was added without a place, so it must have taken the player's.
  EXPECT_EQ(player.m_particle->Position(), Vec3(3, 4, 5));
}

}  // namespace
