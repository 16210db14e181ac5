/*
 * Picks random places on the terrace and finds the closest ramp to flee to, measured on the flat.
 */
#include "games/floor_race/Floor_RaceCourse.h"

#include "engine/maths/Random.h"
#include "games/floor_race/Track.h"

Vec3 Floor_RaceCourse::GetRandomSafePoint() const {
  const Vec3 a = safeZone[0]->Position(), b = safeZone[1]->Position();
  // The height comes from the second corner alone.
  return {Random::Between(a.x, b.x), b.y, Random::Between(a.z, b.z)};
}

Floor_RaceCourse::Shelter Floor_RaceCourse::NearestShelter(Vec3 from) const {
  // The terrace's ramp is the first candidate, so there is a result even if no piece is nearer.
  Shelter nearest{.foot = {track::kTerrace * track::kSlope, 0, 0}, .top = {-3, track::kTerrace, 0}};
  for (int piece = 0; piece < track::kPieces; ++piece) {
    const Vec3 middle = track::PieceAt(piece);
    for (const float end : {-1.0f, 1.0f}) {
      // The point is 0.8 metres outside the ramp's edge, on the floor before it.
      const Vec3 foot = middle + kRight * (end * (track::kFoot + 0.8f));
      if (FlatDistance(foot, from) < FlatDistance(nearest.foot, from)) nearest = {foot, middle + kUp * track::kTop};
    }
  }
  return nearest;
}
