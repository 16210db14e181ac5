/*
 * Checks that values put into Store outlast reopening, a killed process, damaged files, another
 * process that holds the file, and a file that can't grow. Store is reached through static calls,
 * so the fixture gives each test an emptied folder and closes the store afterwards. For sudden
 * ends, a forked child opens the store, fills it and kills itself, and the parent then opens what
 * is left on the disk. No test forks while the store is open, so parent and child don't share an
 * open file.
 */
#include "TestScene.h"
#include "engine/data/Store.h"
#include "engine/program/Folders.h"

#include <fstream>
#include <random>
#include <signal.h>
#include <sstream>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

class StoreTest : public testing::Test {
 protected:
  // Emptying the folder also removes the files an earlier run set aside, since tests expect their
  // numbers to start at 1.
  StoreTest() { std::filesystem::remove_all(m_folder), std::filesystem::create_directories(m_folder); }
  ~StoreTest() override { Store::Close(); }

  const std::filesystem::path m_folder = Folders::Saves() / "store_test";
  const std::filesystem::path m_file = m_folder / "save.db";
};

TEST_F(StoreTest, KeepsValuesOfEachKindAndKnowsWhatWasNeverStored) {
  Store::Open(m_file);
  EXPECT_FALSE(Store::Has("level"));
  // The second argument is what comes back when nothing is stored. Below, level is stored as 0 and
  // read with -1, so a stored zero can't be mistaken for a missing value.
  EXPECT_EQ(Store::GetInt("level", -1), -1);
  Store::SetInt("level", 0);
  Store::SetInt("lowest", std::numeric_limits<int>::min());
  Store::SetFloat("speed", 0.1f);
  Store::SetFloat("whole", 2);
  Store::SetText("name", "");
  // The length is given because the text holds a zero byte: without it the string would end after
  // "it's", with 4 characters instead of 10.
  Store::SetText("quote", std::string("it's\0 \"me\"", 10));
  // The first pass reads what was just set, the second what comes back after opening the same file
  // again without closing it first.
  for (const bool reopened : {false, true}) {
    if (reopened) Store::Open(m_file);
    EXPECT_TRUE(Store::Has("level"));
    EXPECT_EQ(Store::GetInt("level", -1), 0);
    EXPECT_EQ(Store::GetInt("lowest"), std::numeric_limits<int>::min());
    EXPECT_EQ(Store::GetFloat("speed"), 0.1f);
    EXPECT_EQ(Store::GetFloat("whole"), 2);
    EXPECT_EQ(Store::GetText("name", "unnamed"), "");
    EXPECT_EQ(Store::GetText("quote").size(), 10u);
    EXPECT_EQ(Store::GetInt("speed", 7), 7) << "another kind of value";
  }
}

TEST_F(StoreTest, LosesNothingWhenTheGameIsKilled) {
  const pid_t game = fork();
  if (game == 0) {
    Store::Open(m_file);
    for (int frame = 1; frame <= 5; ++frame) {
      Store::SetInt("money", frame);
      Store::SetText("item", std::to_string(frame));
      // Running a frame is what makes the values last. Frames 1 to 5 each end with one, so 5 must
      // survive, while the 1000 set afterwards has had none.
      Loop::Frame(Time::kFrame);
    }
    Store::SetInt("money", 1000);  // never shown to anybody
    // SIGKILL can't be caught, so no destructor or exit handler gets a chance to save anything.
    kill(getpid(), SIGKILL);
  }
  int status = 0;
  waitpid(game, &status, 0);
  ASSERT_TRUE(WIFSIGNALED(status));
  Store::Open(m_file);
  EXPECT_EQ(Store::GetInt("money"), 5);
  EXPECT_EQ(Store::GetText("item"), "5");
}

TEST_F(StoreTest, SetsADamagedFileAside) {
  Store::Open(m_file);
  for (int i = 0; i < 2000; ++i) Store::SetText("key " + std::to_string(i), "some text that takes up room");
  Store::Close();
  const auto size = std::filesystem::file_size(m_file);
  // Overwrites everything from the given place up to the first file's size. Opening for both
  // reading and writing keeps the bytes before it. In the second round the file is a new one, and
  // writing the full size makes it at least that long, which the size check at the end relies on.
  const auto damage = [this, size](std::streamoff from) {
    std::fstream file(m_file, std::ios::in | std::ios::out | std::ios::binary);
    file.seekp(from);
    file << std::string(size - static_cast<std::size_t>(from), '#');
  };
  for (const std::streamoff from : {size / 2, std::size_t{0}}) {
    damage(from);
    Store::Open(m_file);
    EXPECT_FALSE(Store::Has("key 1"));
    Store::SetInt("new", 1);
    // Opening again shows that the file begun in place of the damaged one is itself kept.
    Store::Open(m_file);
    EXPECT_EQ(Store::GetInt("new"), 1);
    Store::Close();
  }
  for (const char* kept : {"save.db.damaged1", "save.db.damaged2"})
    EXPECT_GE(std::filesystem::file_size(m_folder / kept), size) << kept;
}

// Whatever happens to the file, the player has everything from one moment: the last, or the last change of scene.
TEST_F(StoreTest, GoesOnFromTheCopyWhenTheFileIsDamaged) {
  constexpr int kItems = 300;
  // The length of every text follows from the money: 1234 % 97 gives 70 characters and 5678 % 97
  // gives 52. A mixture of the two moments therefore shows up as a text of the wrong length.
  const auto play = [](int money) {
    Store::SetInt("money", money);
    for (int i = 0; i < kItems; ++i) Store::SetText("item " + std::to_string(i), std::string(money % 97, 'x'));
  };
  const pid_t game = fork();
  if (game == 0) {
    Store::Open(m_file);
    play(1234);
    Scene::Replace(std::make_unique<Scene>("next"));
    play(5678);
    Store::Flush();
    // One more change, committed just before the kill, leaves work in the -wal file. All three
    // files must exist, since renaming a missing one below throws.
    Store::SetInt("latest", 1);
    Store::Commit();
    kill(getpid(), SIGKILL);
  }
  waitpid(game, nullptr, 0);
  const auto saved = m_folder / "saved";
  std::filesystem::create_directory(saved);
  for (const char* name : {"save.db", "save.db-wal", "save.db.copy"})
    std::filesystem::rename(m_folder / name, saved / name);
  // The fixed seed gives the same damage on every run, so a failing round can be repeated.
  std::mt19937 random(7);  // NOLINT(cert-msc51-cpp)
  int fromCopy = 0;
  for (int i = 0; i < 240; ++i) {
    // Each round starts from the untouched set again, replacing what the round before damaged.
    std::filesystem::copy(saved, m_folder,
                          std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
    // Rounds 7, 15, 23 and so on damage the -wal file, the others the main file.
    const auto damaged = m_folder / (i % 8 == 7 ? "save.db-wal" : "save.db");
    const auto size = std::filesystem::file_size(damaged);
    const auto at = i % 3 == 0 ? random() % 110 : random() % size;  // often where the file says what it is
    constexpr std::size_t kLengths[] = {1, 16, 512, 5000};
    // Every tenth round shortens the file instead: round 9 empties it, round 19 cuts it off at the
    // chosen place. Other rounds overwrite a stretch that stops at the end of the file, so its
    // size stays the same.
    if (i % 10 == 9)
      std::filesystem::resize_file(damaged, i % 20 == 9 ? 0 : at);
    else
      std::fstream(damaged, std::ios::in | std::ios::out | std::ios::binary).seekp(static_cast<std::streamoff>(at))
          << std::string(std::min(kLengths[i % 4], size - at), static_cast<char>(random()));
    Store::Open(m_file);
    const int money = Store::GetInt("money");
    fromCopy += money == 1234;
    EXPECT_TRUE(money == 1234 || money == 5678) << i << " at " << at << ": " << money;
    for (int item = 0; item < kItems; ++item)
      ASSERT_EQ(Store::GetText("item " + std::to_string(item)), std::string(money % 97, 'x')) << i << " at " << at;
    Store::Close();
  }
  // Guards the test itself: if the damage rarely mattered, the earlier moment would hardly be seen
  // and little would be proved.
  EXPECT_GT(fromCopy, 100);
}

TEST_F(StoreTest, LeavesANewerFileAsItIs) {
  Store::Open(m_file);
  Store::SetInt("money", 5);
  Store::Close();
  // Changes four bytes of the closed file, with the length given because they begin with zeros.
  // Opening must then throw and leave every byte alone, rather than set the file aside as a
  // damaged one.
  std::fstream(m_file, std::ios::in | std::ios::out | std::ios::binary).seekp(60) << std::string("\0\0\0\x9", 4);
  const auto contents = [this] { return (std::ostringstream() << std::ifstream(m_file).rdbuf()).str(); };
  const std::string before = contents();
  EXPECT_THROW(Store::Open(m_file), std::runtime_error);
  // Comparing inside EXPECT_TRUE keeps a failure from printing the whole binary file.
  EXPECT_TRUE(contents() == before);
}

TEST_F(StoreTest, WaitsForAProgramThatReadsTheFile) {
  Store::Open(m_file);
  Store::SetInt("money", 5);
  Store::Close();
  int started[2];
  ASSERT_EQ(pipe(started), 0);
  const pid_t backup = fork();
  if (backup == 0) {
    Store::Open(m_file);
    // The byte goes out only once the child has the file open. The parent blocks in read until
    // then, so its own Open falls into the 300 ms in which the child still holds the file.
    write(started[1], "!", 1);
    usleep(300'000);
    // Leaves at once, so the child doesn't go on with the parent's half of the test.
    _exit(0);
  }
  char sign;
  ASSERT_EQ(read(started[0], &sign, 1), 1);
  Store::Open(m_file);
  EXPECT_EQ(Store::GetInt("money"), 5);
  waitpid(backup, nullptr, 0);
}

TEST_F(StoreTest, RefusesAFileThatItCantUse) {
  EXPECT_THROW(Store::Open(m_folder), std::runtime_error);
  EXPECT_THROW(Store::Open(m_folder / "missing" / "save.db"), std::runtime_error);
  Store::SetInt("x", 1);
  EXPECT_EQ(Store::GetInt("x"), 1) << "the game can go on without a file";
}

TEST_F(StoreTest, LeavesWhatAKilledGameHasDamagedAsItIs) {
  const pid_t game = fork();
  if (game == 0) {
    Store::Open(m_file);
    for (int i = 0; i < 2000; ++i) Store::SetText("key " + std::to_string(i), "some text that takes up room");
    Store::Flush();
    Store::SetInt("latest", 1);
    Store::Commit();
    kill(getpid(), SIGKILL);
  }
  waitpid(game, nullptr, 0);
  constexpr int kPage = 4096;
  // Overwrites bytes 40960 to 61439, well inside the file, while its beginning stays intact.
  std::fstream(m_file, std::ios::in | std::ios::out | std::ios::binary).seekp(10 * kPage)
      << std::string(5 * kPage, '#');
  const auto contents = [this](const char* name) {
    return (std::ostringstream() << std::ifstream(m_folder / name, std::ios::binary).rdbuf()).str();
  };
  // Both are read before Open, which moves the files to their new names.
  const std::string before = contents("save.db"), latest = contents("save.db-wal");
  // A missing file also reads as empty here, so without this check the last comparison could pass
  // with nothing kept.
  ASSERT_FALSE(latest.empty());
  Store::Open(m_file);
  EXPECT_TRUE(contents("save.db.damaged1") == before);
  EXPECT_TRUE(contents("save.db.damaged1-wal") == latest);
}

TEST_F(StoreTest, CatchesUpWhenAFullDiskHasRoomAgain) {
  TestScene scene;
  scene.ExpectErrors(1);
  Store::Open(m_file);
  rlimit most{};
  getrlimit(RLIMIT_FSIZE, &most);
  // A limit of 20,000 bytes per file plays the full disk, too little for the text of 100,000. Only
  // the soft limit changes, because a process without privileges couldn't raise a lowered hard
  // limit again.
  const rlimit full{.rlim_cur = 20'000, .rlim_max = most.rlim_max};
  // By default this signal ends the process when a write passes the limit. Ignored, it lets the
  // write fail with an error instead.
  const auto before = signal(SIGXFSZ, SIG_IGN);
  setrlimit(RLIMIT_FSIZE, &full);
  Store::SetInt("money", 2);
  Store::SetText("world", std::string(100'000, 'x'));
  scene.Frames(5);
  EXPECT_EQ(Store::GetInt("money"), 2);
  setrlimit(RLIMIT_FSIZE, &most);
  signal(SIGXFSZ, before);
  // Nothing is set again: the frames alone must write what couldn't be written before.
  scene.Frames();
  Store::Open(m_file);
  EXPECT_EQ(Store::GetInt("money"), 2);
  EXPECT_EQ(Store::GetText("world").size(), 100'000u);
}

}  // namespace
