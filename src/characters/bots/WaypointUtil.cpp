/*
 * Draws a random offset from one of two ranges at even odds, and distinct indices, logging an
 * error when the range is too small.
 */
#include "characters/bots/WaypointUtil.h"

#include "engine/program/Log.h"

float WaypointUtil::RandomOffset(float a, float b, float c, float d) {
  return Random::Chance(0.5f) ? Random::Between(a, b) : Random::Between(c, d);
}

std::vector<int> WaypointUtil::RandomDistinctIndices(int count, int range) {
  if (range < count) Log::Error("{} different numbers were wanted out of {}", count, range);
  return Random::Distinct(count, range);
}
