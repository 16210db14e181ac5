/*
 * Checks AudioManager's music, short sounds and loops against the player's settings. Settings go
 * to GlobalGameSettings first, and ApplySoundSettings then carries them over to the running
 * sources, which is what SetSettings does in one go. Music is followed through its fade by the
 * clock, on one source; loops are counted in a pool of borrowed sources. The SoundData test needs
 * no manager and draws clips directly.
 */
#include "TestScene.h"
#include "core/GlobalGameSettings.h"
#include "core/saves/GamePrefs.h"
#include "core/sound/AudioManager.h"
#include "core/sound/SoundData.h"

namespace {

class AudioManagerTest : public testing::Test {
 protected:
  AudioManagerTest() {
    SetSettings(true, true);
    m_scene.Frames();
  }
  ~AudioManagerTest() override { SetSettings(true, true); }

  void SetSettings(bool music, bool sound) {
    GlobalGameSettings::SetMusicEnabled(music);
    GlobalGameSettings::SetSoundEnabled(sound);
    // ALoopBorrowsOneSourceUntilItStops clears the lasting scene, and the manager with it, before
    // the destructor comes here.
    if (AudioManager::Instance) AudioManager::Instance->ApplySoundSettings();
  }
  int Loops() const {
    return static_cast<int>(
        std::ranges::count_if(m_audio.loopSources, [](const auto& source) { return source->Playing(); }));
  }

  TestScene m_scene;
  AudioManager& m_audio = Add<AudioManager>("audio");
  AudioSource& m_music = *m_audio.musicSource;
  const float m_volume = m_music.Volume();
};

TEST_F(AudioManagerTest, MusicFadesOverAndKeepsItsVolume) {
  m_audio.PlayMusicTrack(MusicType::Home);
  m_scene.Run(1.1f);
  EXPECT_EQ(m_music.Clip(), "home");
  EXPECT_EQ(m_music.Volume(), m_volume);

  m_audio.PlayMusicTrack(MusicType::Gameplay);
  m_scene.Run(0.4f);
  EXPECT_EQ(m_music.Clip(), "home");
  // The old clip is faded out before the new one starts, so it is still home, below half as loud.
  EXPECT_LT(m_music.Volume(), m_volume / 2);
  m_audio.PlayMusicTrack(MusicType::Home);  // changed its mind: what was asked for last plays, as loud as before
  m_scene.Run(1.1f);
  EXPECT_EQ(m_music.Clip(), "home");
  // A fade that set out from the lowered volume must still end at the full one.
  EXPECT_EQ(m_music.Volume(), m_volume);
  EXPECT_TRUE(m_music.Playing());

  m_audio.PlayMusicTrack(MusicType::Gameplay);
  m_scene.Run(0.2f);
  m_audio.PlayMusicTrack(MusicType::None);
  EXPECT_FALSE(m_music.Playing());
  m_scene.Run(1.1f);
  EXPECT_FALSE(m_music.Playing()) << "the fade that was under way is over as well";
  EXPECT_EQ(m_music.Volume(), m_volume);
}

TEST_F(AudioManagerTest, MusicFollowsItsSetting) {
  SetSettings(false, true);
  m_audio.PlayMusicClip("home");
  m_scene.Run(1.1f);
  EXPECT_FALSE(m_music.Playing());
  SetSettings(true, true);
  EXPECT_TRUE(m_music.Playing());
  EXPECT_EQ(m_music.Clip(), "home") << "what was asked for meanwhile";
  SetSettings(false, true);
  m_audio.PlayMusicTrack(MusicType::Gameplay);
  m_scene.Run(1.1f);
  EXPECT_EQ(m_music.Clip(), "gameplay");
  EXPECT_FALSE(m_music.Playing());
  SetSettings(true, true);
  EXPECT_TRUE(m_music.Playing());
}

TEST_F(AudioManagerTest, SoundsFollowTheirSetting) {
  AudioSource& engine = Add<AudioSource>("engine", {.clip = "engine", .loop = true, .playing = true});
  SetSettings(true, false);
  // Short sounds aren't started at all, while a loop in the world runs on muted and keeps its
  // place.
  m_audio.PlayCoinCollectSound();
  EXPECT_FALSE(m_audio.soundSources[0]->Playing());
  EXPECT_TRUE(engine.Muted());
  EXPECT_TRUE(engine.Playing()) << "and is where it should be when it is heard again";
  EXPECT_FALSE(m_music.Muted());
  SetSettings(true, true);
  EXPECT_FALSE(engine.Muted());
  m_audio.PlayCoinCollectSound();
  EXPECT_TRUE(m_audio.soundSources[0]->Playing());
  SetSettings(true, false);
  EXPECT_FALSE(m_audio.soundSources[0]->Playing());
}

TEST_F(AudioManagerTest, ALoopBorrowsOneSourceUntilItStops) {
  m_audio.SetFootstepLoop(true);
  m_audio.SetFootstepLoop(true);
  EXPECT_EQ(Loops(), 1);
  SetSettings(true, false);
  SetSettings(true, true);
  EXPECT_EQ(Loops(), 1);
  EXPECT_FALSE(m_audio.loopSources[0]->Muted());
  m_audio.SetFootstepLoop(false);
  EXPECT_EQ(Loops(), 0);

  // Rounds 0 and 2 start the loops and round 1 stops them. The pool ends up full, with each of its
  // sources playing.
  for (int round = 0; round < 3; ++round)
    for (const char* clip : {"belt", "fan", "engine", "wind", "lava", "climb", "tsunami", "footsteps"})
      m_audio.SetLoopPlaying(clip, round % 2 == 0);
  EXPECT_EQ(Loops(), static_cast<int>(m_audio.loopSources.size()));

  // Without this the manager would go with its scene, and there would be no sources to look at
  // after the change.
  m_audio.object().KeepAcrossScenes();
  Scene::Replace(std::make_unique<Scene>("next"));
  EXPECT_EQ(Loops(), 0) << "nobody is left who would stop them";
  Scene::Lasting().Clear();
}

TEST_F(AudioManagerTest, ALoopInTheWorldGoesOnAndFollowsTheSetting) {
  AudioSource& chaser = Add<AudioSource>("chaser", {});
  SetSettings(true, false);
  m_audio.Play3DOnSource(chaser, "fan", true, 1, 1, 15);
  EXPECT_TRUE(chaser.Muted());
  SetSettings(true, true);
  // Three lengths of the clip, by which time one that doesn't loop would have ended.
  m_scene.Run(SoundClip("fan").Length() * 3);
  EXPECT_TRUE(chaser.Playing());
  EXPECT_FALSE(chaser.Muted());
}

TEST(SoundData, PicksAnyOfItsSounds) {
  const SoundData sounds{{"punch-1", "punch-2", "punch-3"}};
  std::set<SoundClip> heard;
  // With even odds, a given clip is missed 100 times running with a chance of (2/3)^100,
  // practically none.
  for (int i = 0; i < 100; ++i) heard.insert(sounds.GetRandomClip());
  EXPECT_EQ(heard.size(), 3u);
  EXPECT_EQ(SoundData{}.GetRandomClip(), SoundClip());
}

}  // namespace
