/*
 * Checks which sounds play and which can be heard as the player changes settings, games and
 * fortunes. Heard looks at the AudioSources of the scene, so it can tell a sound that is playing
 * but muted from one that isn't playing. Listener puts its own AudioManager in place and counts
 * the clips passed to PlaySound.
 */
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "core/PlayTest.h"
#include "core/sound/AudioManager.h"
#include "gameplay/CourseHub.h"
#include "games/money_run/runners/G67_CharacterHeal.h"
#include "props/escape/EscapeStory.h"

namespace {

// What reaches the ears of somebody who plays.
class Heard : public PlayTest {
 protected:
  // Each call flips the setting, so the tests must keep track of its state. The menu button is
  // "Settings" at home and "Menu" in a game.
  void Switch(const std::string& menu, const std::string& what) {
    Do("tap " + menu);
    scene.Run(0.5f);
    Do("tap Settings popup/" + what);
    Do("tap Settings popup/Close");
    scene.Run(0.5f);
  }
  static std::vector<AudioSource*> Playing(SoundClip clip) {
    std::vector<AudioSource*> sources = FindAllInScene<AudioSource>();
    std::erase_if(sources, [clip](const AudioSource* source) { return source->Clip() != clip || !source->Playing(); });
    return sources;
  }
};

TEST_F(Heard, MusicThatIsWantedLaterIsThatOfTheGame) {
  const AudioSource& music = *AudioManager::Instance->musicSource;
  EXPECT_EQ(music.Clip(), "home");
  Switch("Settings", "Music");
  EXPECT_FALSE(music.Playing());
  ASSERT_NO_FATAL_FAILURE(EnterFromHome("Slide Climb", "slide_climb"));
  EXPECT_FALSE(music.Playing());
  Switch("Menu", "Music");
  EXPECT_TRUE(music.Playing());
  EXPECT_EQ(music.Clip(), "water_slide");
  Switch("Menu", "Music");
  LeaveForHome();
  Switch("Settings", "Music");
  EXPECT_TRUE(music.Playing());
  EXPECT_EQ(music.Clip(), "home");
}

TEST_F(Heard, NothingButMusicWhileSoundsAreOff) {
  const AudioSource& music = *AudioManager::Instance->musicSource;
  // Counts sources that play unmuted, apart from the music, which may go on.
  const auto hearsEffects = [&music] {
    int count = 0;
    for (const AudioSource* source : FindAllInScene<AudioSource>())
      count += source != &music && source->Playing() && !source->Muted();
    return count > 0;
  };
  Switch("Settings", "Sound");
  for (const char* game : {"clown_escape", "keyboard_escape", "school_training", "money_run", "tower_climb"}) {
    SCOPED_TRACE(game);
    Enter(game);
    scene.Run(2);
    EXPECT_FALSE(hearsEffects());
  }
  GamePrefs::SetSavedCheckpoint("house_escape", 1);
  Enter("house_escape");
  scene.Run(1);
  Hold(Key::W, true);
  // Waits for a sound that is certainly playing, so the silence checked next comes from muting and
  // not from a quiet scene.
  EXPECT_TRUE(Until(10, [] { return !Playing("aunt-hunts").empty(); })) << "he sets off, and she is after him";
  LetGo();
  EXPECT_FALSE(hearsEffects());
  EXPECT_FALSE(music.Muted());
  Switch("Menu", "Sound");
  EXPECT_TRUE(Until(5, hearsEffects));
}

TEST_F(Heard, FansHum) {
  Enter("obby_course");
  EXPECT_FALSE(Playing("fan").empty());
}

TEST_F(Heard, ToysMarchBeforeTheyAreThere) {
  GamePrefs::SetSavedCheckpoint("house_escape", 9);
  Enter("house_escape");
  // The cast isn't checked at run time; it relies on house_escape having an EscapeStory as its
  // hub.
  auto& story = static_cast<EscapeStory&>(*CourseHub::Instance);
  story.StartCombat();
  const auto isDead = [] { return Me().Get<KillableFlag>().IsDead; };
  ASSERT_TRUE(Until(5, [] { return !Playing("toys-march").empty(); }));
  // More than 2 seconds must pass between the first march heard and his death, so that the sound
  // is a warning.
  const double heard = Time::Now();
  ASSERT_TRUE(Until(20, isDead)) << "he only stands there";
  EXPECT_GT(Time::Now() - heard, 2);
}

// Takes down what is played to the player himself.
class Listener : public Heard {
 protected:
  struct Ears : AudioManager {
    std::vector<SoundClip> heard;
    // Notes the clip instead of playing it.
    void PlaySound(SoundClip clip) override { heard.push_back(clip); }
  };
  Listener() {
    // Cleared first so that Ears can take the place of the existing manager. It is kept across
    // scenes because the tests enter several games with it.
    AudioManager::Instance = nullptr;
    m_ears = Add<Ears>("Ears");
    m_ears->object().KeepAcrossScenes();
  }
  auto Count(SoundClip clip) const { return std::ranges::count(m_ears->heard, clip); }

  Ref<Ears> m_ears;
};

TEST_F(Listener, HearsNoDoorThatWasOpenedLongAgo) {
  for (const char* game : {"house_escape", "school_escape"})
    for (const int checkpoint : {1, 6, 9}) {
      GamePrefs::SetSavedCheckpoint(game, checkpoint);
      Enter(game);
      EXPECT_EQ(Count("door-opens"), 0) << game << " from flag " << checkpoint;
    }
}

TEST_F(Listener, HearsThatHeComesBackToLife) {
  for (const char* game : {"house_escape", "clown_escape", "tower_climb", "boss_base", "money_run"}) {
    SCOPED_TRACE(game);
    Enter(game);
    // Forgets what entering the game has played, so the counts below begin at his death.
    m_ears->heard.clear();
    Me().Get<Parkour_DeathEvent>().Kill();
    scene.Run(1);
    EXPECT_EQ(Count("respawn"), 0);
    scene.Run(3);
    EXPECT_EQ(Count("respawn"), 1);
  }
  // Relies on money_run being the last game of the list: he is still in it, and its one respawn is
  // still in heard, so this revival makes 2.
  G67_CharacterHeal::Instance->ChangeHealth(-1000);
  scene.Run(0.5f);
  G67_CharacterHeal::Instance->Revive();
  EXPECT_EQ(Count("respawn"), 2) << "also where a giant has hit him";
}

}  // namespace
