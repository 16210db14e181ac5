/*
 * Builds the last leg, a climb by springs, a truss and a lifting fan up to the finish island.
 * AddTower lays the steps so that each begins where the one before ends, then hands over to
 * AddFinish. That places the trophy and connects the goal trigger to the celebration, which gets
 * the run, the winner, the popup and its own camera.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Particles.h"
#include "engine/models/Figure.h"
#include "games/obby_course/Celebration.h"
#include "games/obby_course/CourseBuilder.h"
#include "props/climb/Truss.h"
#include "props/course/Island.h"
#include "props/course/LiftingFan.h"
#include "props/course/SpringPad.h"

namespace {

void AddFans() {
  // The turn follows from x: the one at -3.9 gets 180 - 46.8 = 133.2 degrees and the one at 3.9
  // gets 226.8, so both sides are turned inwards to whoever arrives.
  const struct {
    const char* model;
    float x, z;
  } fans[] = {{"dino", -3.9f, 1}, {"frog", -3.2f, 3.3f}, {"penguin", 3.2f, 3.3f}, {"robot", 3.9f, 1}};
  for (const auto& fan : fans)
    Add<Figure>(fan.model, {.model = fan.model, .at = {fan.x, 0, fan.z}, .turn = {0, 180 + fan.x * 12, 0}})
        .With<ClipPlayer>()
        .Use("dance");
}

// It can be seen from everywhere on the course.
void AddFinish(CourseBuilder& course, Vec3 at) {
  // From here on positions count from the middle of the island, so moving it takes the whole
  // finish along.
  const Inside inside(Add<Island>("Finish", {.at = at, .size = {10, 10}}));
  course.Via(kZero);
  Add<MeshRenderer>("Podium", {.at = {0, 0.2f, 2}}).Show(Shapes::Cylinder(2.2f, 0.4f, 0.05f, 40), Colours::White);
  auto& trophy =
      Add<Figure>("Trophy", {.model = "trophy", .at = {0, 0.4f, 2}, .turn = {0, 180, 0}, .scale = Vec3(2.8f)});
  course.run.m_trophy = trophy.transform();
  Add<Particles>("Sparkle", {.effect = "sparkle", .at = {0, 3, 2}, .scale = 2.5f, .plays = true});
  // Centred at 40 with a height of 72, it runs from 4 to 76 above the island and leaves the trophy
  // clear below.
  auto& beam = Add<MeshRenderer>("Beam", {.at = {0, 40, 2}});
  beam.Show(Shapes::Cylinder(1.3f, 72), Colours::Yellow.WithAlpha(0.3f)).SetCastsShadow(false);
  beam.Values().Set(Property::Glow, 1);
  AddFans();

  // Begins 3.5 metres behind the front edge of the island, so one has to land and walk on before
  // it counts.
  auto& goal = Add<BoxCollider>("Goal", {.at = {0, 1.5f, 1}, .size = {6, 3, 5}, .trigger = true});
  auto& celebration = goal.With<Celebration>();
  celebration.m_run = course.run;
  celebration.m_winner = course.manager.m_player->Get<WalkingState>();
  celebration.m_popup = course.popup;
  celebration.m_view = Add<FixedRig>("View", {.at = {0, 3.4f, -12}, .turn = {19, 0, 0}});
  celebration.m_view->SetPriority(20).m_blendSeconds = 0.8f;
  goal.With<Obby_PlayerEnterRelay>().TriggerAction.Add(celebration, &Celebration::Celebrate);
}

}  // namespace

void AddTower(CourseBuilder& course) {
  Add<Platform>("Base", {.at = {0, 0, 6.7f}, .size = {3, 0.6f, 2.8f}, .colour = Colours::Sand});
  // Each spring lies right before a step that is solid down to it: whoever jumps over it comes down on it. It throws
  // him 5 metres ahead, and 7 with a boost: the next one lies behind that.
  const auto addStep = [&course](Vec3 at, float length) {
    // The step's top is also the waypoint, and bots are not to linger where others come down.
    course.Via(at).m_overrideWait = WaypointNode::kNoWait;
    Add<Platform>("Step", {.at = at, .size = {3.6f, 2.8f, length}, .colour = Colours::Sand});
  };
  Add<SpringPad>("Spring", {.at = {0, 0, 7.2f}});
  // Runs from z = 8.1, the end of the base, to 15.8, where the next step begins. From the spring
  // at 7.2 one lands at 12.2, or 14.2 with a boost, still short of the spring at 14.9.
  addStep({0, 2.2f, 11.95f}, 7.7f);
  Add<SpringPad>("Spring", {.at = {0, 2.2f, 14.9f}});
  addStep({0, 4.4f, 19.7f}, 7.8f);
  Add<JumpPad>("Big spring", {.at = {0, 4.4f, 22.4f}});
  course.Stone({0, 5, 31.3f}, {5, 4.6f}, Colours::Sand);
  Add<Truss>("Truss", {.at = {0, 5, 33.3f}, .height = 4});
  course.Stone({0, 9, 37.3f}, {4.4f, 7.4f}, Colours::Sand);
  // Who flies past the truss doesn't fly on below.
  Add<Platform>("Foot", {.at = {0, 8.7f, 37.3f}, .size = {4, 4.4f, 7}, .colour = Colours::Sand});
  // Lifts from 9 to 13.5, which clears the island's top at 12; its front edge is 2.1 metres
  // further on.
  Add<LiftingFan>("Lift", {.at = {0, 9, 39.4f}, .height = 4.5f});
  AddFinish(course, {0, 12, 46.5f});
}
