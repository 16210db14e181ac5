#pragma once

#include "gameplay/bots/BotFetchState.h"
#include "gameplay/creatures/StockedField.h"

// Goes out over a StockedField, from one safe place to the next, until it is in the zone whose creatures it wants; then
// home with one of them. A game says where it is safe, and when it can go on.
class BotZoneFetchState : public BotFetchState {
 public:
  enum class MiniState { MOVING, WAITING, GETTING_BRAINROT, GOING_HOME };
  static constexpr float kLooksEvery = 3;  // seconds
  static constexpr float kReactsAfter = 0.5f;
  static constexpr int kPatience = 1;  // looks in vain, before it is content with the next best
  static constexpr int kEnough = 6;    // creatures where it sets them down: then it comes back with none

  int m_farthest = 7;         // zone that it goes to
  bool m_restsOnWay = false;  // also on the way home; else it runs
  bool m_isNarrow = false;    // where it is safe: who is fast has to brake before it

  void OnEnter() override;
  void OnTick(float dt) override;
  MiniState State() const { return m_miniState; }

 protected:
  virtual bool IsSafe() const = 0;                  // to leave its place now
  virtual Vec3 SafePlace(int zone) const = 0;       // in a zone; -1: before the first
  virtual bool HasToFlee() const { return false; }  // its place won't be safe for long: back to the zone before

  int CurrentZone() const { return m_currentZone; }
  int NextZone() const;  // where it would go now

 private:
  void Wait(float dt);
  void Arrive();
  void Plan();
  void GoTo(Vec3 place, MiniState state);
  void TurnBack();
  bool HasEnough() const;
  void WantSomethingElse();

  int m_targetZone = 0;
  int m_currentZone = -1;  // reached so far; -1: at home
  int m_looksInVain = 0;
  float m_currentCountdown = 0;
  bool m_turnedBack = false;
  MiniState m_miniState = MiniState::MOVING;
};
