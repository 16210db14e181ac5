/*
 * Gives tests a player who climbs the tower along the bots' waypoints. FindWay lists them and has
 * to run first; Climb then steers once per call, and ClimbUntil repeats it until a condition
 * holds. m_next is the waypoint he heads for, and GoOnFrom sets it anew when he has fallen or been
 * moved.
 */
#pragma once

#include "characters/bots/WaypointNode.h"
#include "collections/Wallet.h"
#include "core/PlayTest.h"
#include "core/ads/WatchedAds.h"
#include "gameplay/machines/MovingPlatform.h"
#include "games/keyboard_tower/KeyboardTower_GameManager.h"
#include "games/keyboard_tower/KeyboardTower_UIManager.h"
#include "games/keyboard_tower/TowerCourse.h"

// Climbs as bots do: from place to place, and on from where he has landed after a fall.
class TowerVisit : public PlayTest {
 protected:
  static CheckpointManager& Course() { return *KeyboardTower_GameManager::Instance->cpManager; }
  static float Height() { return Me().Position().y; }

  void FindWay() {
    m_way.clear();
    for (Ref<WaypointNode> node = Course().Waypoints.front(); node;
         node = node->m_nextWaypoints.empty() ? nullptr : node->m_nextWaypoints.front())
      m_way.push_back(node);
    m_next = 0;
  }
  void GoOnFrom(Vec3 at) {  // the first place that is higher than this, or ahead at the same height
    const int corner = keyboard_tower::kWay.CornerAbove(at.y);
    const Vec3 goal = keyboard_tower::kWay.Corner(corner);
    // Needs a waypoint within 0.1 of that corner, for the loop has no other end.
    for (m_next = 0; Distance(m_way[m_next]->Position(), goal) > 0.1f;) ++m_next;
  }
  void Climb() {
    const Vec3 at = Me().Position();
    if (m_next >= m_way.size()) return LetGo();
    // m_at takes the new position while the old one is compared: more than 3 between two calls is
    // taken as a jump, not a step.
    if (Distance(std::exchange(m_at, at), at) > 3 ||
        (Me().StableOnGround() && m_way[m_next]->Position().y > at.y + 2.5f))
      GoOnFrom(at);
    const WaypointNode& goal = *m_way[m_next];
    if (!goal.CanMove && Me().StableOnGround()) {
      if (Me().Ground().collider->Find<MovingPlatform>()) return LetGo();
      // A switch that has gone off is stepped on again.
      const bool waits = std::fmod(Time::Now(), 4.0) < 3;
      // Three seconds of every four he stands at the place before the goal, in the fourth he goes
      // one further back; m_next has to be at least 2 by then.
      Walk(m_way[m_next - (waits ? 1 : 2)]->Position(), 0.3f);
      return;
    }
    if (FlatDistance(at, goal.Position()) < 0.7f && std::abs(at.y - goal.Position().y) < 1) {
      ++m_next;
      return;
    }
    Walk(goal.Position(), 0.3f);
    Hold(Key::Space, Me().Ground().onLedge || (Me().Walled() && Me().StableOnGround()));
  }
  bool ClimbUntil(float seconds, const std::function<bool()>& there) {
    return Until(seconds, there, [this] { Climb(); });
  }
  void WriteFlag(const std::string& number) {
    Do("tap Flag number");
    Do("type " + number);
    Input::Type("\n");
    scene.Frames(2);
  }
  void GoToFlag(int number) {
    WriteFlag(std::to_string(number));
    EXPECT_TRUE(Until(2, [] { return Me().StableOnGround(); }));
    // Flags count from 1, checkpoints from 0.
    EXPECT_EQ(Course().GetPlayerCheckpoint(), number - 1);
  }

  std::vector<Ref<WaypointNode>> m_way;
  std::size_t m_next = 0;
  Vec3 m_at{0};
};
