/*
 * Drives the yard scene in tests as a player would: walks become held keys, and other actions
 * become one-line tapes played into the running loop. Waiting, walking and acting all advance the
 * scene frame by frame, so game time passes in each of them. Keys and actions are also noted as
 * text with times counted from Record, which SaveTape can write out for a later replay. A scene
 * must be opened before any helper that reaches for the player, houses or bots.
 */
#pragma once

#include "characters/bots/BotBrain.h"
#include "core/AppTest.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/program/Tape.h"
#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/Pilferix_SceneRegistry.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/bots/HeistBot.h"
#include "games/base_stealing/creatures/Pilferix_BrainrotPool.h"
#include "games/base_stealing/houses/BaseManager.h"

#include <fstream>
#include <sstream>

// The yard, with somebody who plays it by keys and taps.
class YardTest : public AppTest {
 protected:
  // Input is shared beyond this object, so a key still held when a test ends would stay down for
  // the next.
  ~YardTest() override { LetGo(); }

  // The loop is turned by hand with frames of zero length until loading ends. A failed ASSERT
  // leaves only this method, not the test that called it.
  void Open(const std::string& name) {
    const auto load = Scenes::Load(name);
    while (!load->Done() && !load->Failed()) Loop::Frame(0);
    ASSERT_FALSE(load->Failed()) << load->Error();
    scene.Frames(3);
  }
  // For what needs no bots about.
  void OpenYardAlone() {
    GamePrefs::SetPilferixFirstLaunch(false);
    Open("base_stealing");
    for (std::size_t i = 1; i < 6; ++i) Halt(i);
  }

  static Pilferix::Player& Player() { return *Pilferix::Player::Instance; }
  static BaseManager& House(std::size_t index) { return *Pilferix_SceneRegistry::Instance->m_bases.at(index); }
  static CharacterStatus& Bot(std::size_t index) { return *Pilferix_SceneRegistry::Instance->characters.at(index); }
  static void Halt(std::size_t bot) {  // also in the middle of something
    Bot(bot).Get<BotBrain>().Enable(false);
    Bot(bot).Get<HeistBot>().OnExit();
  }
  static int64_t Money() { return Pilferix_DataManager::GetMoney(); }

  static BaseBrainrot& Make(int id, Brainrot_Mutation mutation = Brainrot_Mutation::Default) {
    BaseBrainrot& creature = Pilferix_BrainrotPool::Instance->GetBrainrot(id);
    creature.Init(mutation);
    creature.object().SetActive(true);
    return creature;
  }
  // Stands in the house at once.
  static BaseBrainrot& Put(BaseManager& house, int id) {
    BaseBrainrot& creature = Make(id);
    house.PlaceBrainrot(creature);
    return creature;
  }
  static void Empty(BaseManager& house) {
    // Walks over a copy of the slots, so selling can't disturb the loop.
    for (const auto& slot : std::vector(house.GetSlots()))
      if (BaseBrainrot* creature = slot->Creature()) creature->Sell();
  }
  static void MoveTo(CharacterStatus& who, Vec3 at) { who.Get<CharacterMotor>().SetPosition(at); }

  bool Until(
      float seconds, const std::function<bool()>& holds, const std::function<void()>& play = [] {}) {
    // The condition is asked before each frame, so nothing is played if it already holds.
    for (int i = 0; i < ToInt(seconds / Time::kFrame) && !holds(); ++i) {
      play();
      scene.Frames();
    }
    return holds();
  }

  void Do(const std::string& action) {
    Note(Time::RealNow(), action);
    std::istringstream line("0 " + action);
    Tape tape = Tape::Read(line, "test");
    const double start = Time::RealNow();
    // Takes all 40 frames even for a short tap; callers must reckon with that time.
    for (int i = 0; i < 40; ++i) {  // as long as the longest drag
      tape.Play(Time::RealNow() - start);
      scene.Frames();
    }
  }

  // All that is touched from here on, for the program to play it by itself: see CMakeLists.txt.
  void Record() { m_recordedFrom = Time::RealNow(); }
  void SaveTape() {
    // A key is noted only when released, so a walk still under way would be missing from the tape.
    LetGo();
    if (const char* file = std::getenv("RECORD_TAPE")) std::ofstream(file) << m_tape;
  }

  // By keys, as the camera looks.
  void Walk(Vec3 to) {
    const Vec3 way = glm::conjugate(Yaw(Camera::Main()->transform().EulerAngles().y)) * Flat(to - Player().Position());
    // A direction counts from 35% of the larger one: for (1, 4) the limit is 1.4 and only W is
    // held, for (3, 4) D and W both are.
    const float dead = 0.35f * std::max(std::abs(way.x), std::abs(way.z));
    Hold(Key::D, way.x > dead);
    Hold(Key::A, way.x < -dead);
    Hold(Key::W, way.z > dead);
    Hold(Key::S, way.z < -dead);
  }
  bool WalkTo(Vec3 to, float near = 0.5f, float seconds = 15) {
    const bool there = Until(
        seconds, [&] { return FlatDistance(Player().Position(), to) < near; }, [&] { Walk(to); });
    LetGo();
    return there;
  }
  void LetGo() {
    for (const Key key : {Key::D, Key::A, Key::W, Key::S}) Hold(key, false);
  }

 private:
  void Hold(Key key, bool held) {
    if (Input::Held(key) == held) return;
    if (held) {
      m_heldSince[key] = Time::RealNow();
      return Input::KeyDown(key);
    }
    Input::KeyUp(key);
    // Only these four keys may be held; at() throws for another.
    const std::map<Key, char> names{{Key::W, 'w'}, {Key::A, 'a'}, {Key::S, 's'}, {Key::D, 'd'}};
    Note(m_heldSince[key], fmt::format("key {} {:.3f}", names.at(key), Time::RealNow() - m_heldSince[key]));
  }
  void Note(double time, const std::string& action) {
    constexpr double kEarlier = 0.005;  // so that rounding doesn't make it miss its frame
    // Pressed at 12.000 with recording begun at 10, a key is written as 1.995.
    m_tape += fmt::format("{:.3f} {}\n", time - m_recordedFrom - kEarlier, action);
  }

  double m_recordedFrom = 0;
  std::string m_tape;
  std::map<Key, double> m_heldSince;
};
