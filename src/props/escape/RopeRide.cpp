/*
 * Sets up two posts, a rope between their tops, and a handle that rides from one to the other when
 * the lever is pulled. All of it is placed from the feet of the posts.
 */
#include "props/escape/RopeRide.h"

#include "engine/effects/Line.h"
#include "engine/models/Figure.h"
#include "props/course/Lever.h"

void RopeRide::Build(const Settings& settings) {
  constexpr float kHeight = 3, kFromPost = 1.3f;
  const Vec3 along = settings.to - settings.from, ahead = Normalized(along), rope = kUp * kHeight;
  // Taken from the level direction, so the handle stays upright on a sloping rope.
  const float yaw = EulerAngles(LookRotation(Flat(along))).y;
  for (const Vec3 foot : {settings.from, settings.to}) Add<Figure>("Post", {.model = "shared/rope-post", .at = foot});
  auto& line = Add<Line>("Rope");
  line.m_width = 0.09f;
  line.OwnMaterial().SetColour(Colour::Hex(0xE0B27A));
  const Transform& place = transform();
  // The ends of the line are given in the world, while the posts are placed in this object's own
  // space.
  line.SetEnds(place.ToWorld(settings.from + rope), place.ToWorld(settings.to + rope));

  auto& handle = Add<Figure>(
      "Handle", {.model = "shared/rope-handle", .at = settings.from + rope + ahead * kFromPost, .turn = {0, yaw, 0}});
  auto& ride = handle.With<Zipline>();
  ride.m_place = handle.Part("rider").transform();
  ride.destination = AddObject("End", {.at = settings.to + rope - ahead * kFromPost}).transform();
  ride.duration = settings.seconds;
  ride.player = settings.player;
  // To the right of the way: for a rope towards +z the lever stands at x +1.7.
  const Vec3 beside = cross(kUp, Normalized(Flat(along))) * 1.7f;
  ride.switchObj =
      Add<Lever>("Lever", {.at = settings.from + beside, .yaw = yaw + 180, .target = ride, .action = "Ride"})
          .GetSwitch();
}
