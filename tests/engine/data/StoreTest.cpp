#include "TestScene.h"
#include "engine/data/Store.h"
#include "engine/program/Folders.h"

#include <fstream>
#include <signal.h>
#include <sstream>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

class StoreTest : public testing::Test {
 protected:
  StoreTest() { std::filesystem::remove_all(m_folder), std::filesystem::create_directories(m_folder); }
  ~StoreTest() override { Store::Close(); }

  const std::filesystem::path m_folder = Folders::Saves() / "store_test";
  const std::filesystem::path m_file = m_folder / "save.db";
};

TEST_F(StoreTest, KeepsValuesOfEachKindAndKnowsWhatWasNeverStored) {
  Store::Open(m_file);
  EXPECT_FALSE(Store::Has("level"));
  EXPECT_EQ(Store::GetInt("level", -1), -1);
  Store::SetInt("level", 0);
  Store::SetInt("lowest", std::numeric_limits<int>::min());
  Store::SetFloat("speed", 0.1f);
  Store::SetFloat("whole", 2);
  Store::SetText("name", "");
  Store::SetText("quote", std::string("it's\0 \"me\"", 10));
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
      Loop::Frame(Time::kFrame);
    }
    Store::SetInt("money", 1000);  // never shown to anybody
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
    Store::Open(m_file);
    EXPECT_EQ(Store::GetInt("new"), 1);
    Store::Close();
  }
  for (const char* kept : {"save.db.damaged1", "save.db.damaged2"})
    EXPECT_GE(std::filesystem::file_size(m_folder / kept), size) << kept;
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
  std::fstream(m_file, std::ios::in | std::ios::out | std::ios::binary).seekp(10 * kPage)
      << std::string(5 * kPage, '#');
  const auto contents = [this](const char* name) {
    return (std::ostringstream() << std::ifstream(m_folder / name, std::ios::binary).rdbuf()).str();
  };
  const std::string before = contents("save.db"), latest = contents("save.db-wal");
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
  const rlimit full{.rlim_cur = 20'000, .rlim_max = most.rlim_max};
  const auto before = signal(SIGXFSZ, SIG_IGN);
  setrlimit(RLIMIT_FSIZE, &full);
  Store::SetInt("money", 2);
  Store::SetText("world", std::string(100'000, 'x'));
  scene.Frames(5);
  EXPECT_EQ(Store::GetInt("money"), 2);
  setrlimit(RLIMIT_FSIZE, &most);
  signal(SIGXFSZ, before);
  scene.Frames();
  Store::Open(m_file);
  EXPECT_EQ(Store::GetInt("money"), 2);
  EXPECT_EQ(Store::GetText("world").size(), 100'000u);
}

}  // namespace
