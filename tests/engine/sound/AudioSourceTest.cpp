/*
 * Follows whether an AudioSource counts as playing while the test scene moves game time on. The
 * fixture gives each test its own scene and source, and the clip's length in seconds is the
 * measure: tests run to just before the expected end and then just past it.
 */
#include "TestScene.h"

#include "engine/sound/AudioSource.h"

namespace {

// Half a second and a little more, so that the frame that ends it is never in doubt.
const SoundClip kClip = "coin";

class AudioSourceTest : public testing::Test {
 protected:
  // Stands before m_source because members are set up in this order, and Add needs a scene to put
  // the object in.
  TestScene m_scene;
  float m_length = kClip.Length();
  AudioSource& m_source = Add<AudioSource>("source", {.clip = kClip});
};

TEST_F(AudioSourceTest, PlaysForAsLongAsItsClipWithNothingToHearItWith) {
  // At pitch 2 a clip of 0.2 s lasts 0.1 s, which still leaves 0.05 s to run before the first
  // check.
  ASSERT_GT(m_length, 0.2f);
  for (const float pitch : {1.0f, 2.0f}) {
    m_source.SetPitch(pitch);
    m_source.Play();
    m_scene.Run(m_length / pitch - 0.05f);
    EXPECT_TRUE(m_source.Playing()) << pitch;
    m_scene.Run(0.1f);
    EXPECT_FALSE(m_source.Playing()) << pitch;
  }
  m_source.SetLoop(true);
  m_source.Play();
  m_scene.Run(m_length * 5);
  EXPECT_TRUE(m_source.Playing());
  // Turning the loop off lets the current round play out, so it ends within one length.
  m_source.SetLoop(false);
  m_scene.Run(m_length + 0.05f);
  EXPECT_FALSE(m_source.Playing());
}

TEST_F(AudioSourceTest, PlaysOnceOverTheRest) {
  m_source.PlayOnce(kClip);
  m_scene.Run(m_length / 2);
  m_source.Play();
  m_source.SetClip("click");  // ends its own clip only
  EXPECT_TRUE(m_source.Playing());
  // The clip played once began half a length before Play, so it has half a length left.
  m_scene.Run(m_length / 2 + 0.05f);
  EXPECT_FALSE(m_source.Playing());
  m_source.PlayOnce(kClip);
  m_source.Stop();
  EXPECT_FALSE(m_source.Playing());
}

TEST_F(AudioSourceTest, ManyAtOnceAreOneSound) {
  const auto ends = [this](float again) {  // when the last is over, if a second one is asked for by then
    m_source.PlayOnce(kClip);
    m_scene.Run(again * m_length);
    m_source.PlayOnce(kClip);
    // Counts in clip lengths. Asked again at 0.15, the second adds nothing and all is over at 1;
    // asked at 0.4, it sounds as well and ends at 1.4.
    float share = again;
    for (; m_source.Playing(); share += Time::kFrame / m_length) m_scene.Frames();
    return share;
  };
  EXPECT_NEAR(ends(0.15f), 1, 0.08f);
  EXPECT_NEAR(ends(0.4f), 1.4f, 0.08f);
}

TEST_F(AudioSourceTest, StandsStillWithTheGameAndWhilePaused) {
  PauseReason advertisement;
  m_source.Play();
  advertisement.Hold();
  m_scene.Run(m_length * 2);
  advertisement.Release();
  EXPECT_TRUE(m_source.Playing());
  m_source.Pause();
  m_scene.Run(m_length * 2);
  EXPECT_FALSE(m_source.Playing());
  m_source.Resume();
  m_scene.Run(m_length - 0.05f);
  EXPECT_TRUE(m_source.Playing());
  m_scene.Run(0.1f);
  EXPECT_FALSE(m_source.Playing());
}

TEST_F(AudioSourceTest, FallsSilentWithItsObjectAndInCopies) {
  AudioSource& music = Add<AudioSource>("music", {.clip = kClip, .loop = true, .playing = true});
  EXPECT_TRUE(music.Playing());
  music.object().SetActive(false);
  EXPECT_FALSE(music.Playing());
  music.Play();
  EXPECT_FALSE(music.Playing());
  music.object().SetActive(true);
  EXPECT_TRUE(music.Playing());
  m_source.Play();
  EXPECT_FALSE(Copy(m_source).Playing());
}

}  // namespace
