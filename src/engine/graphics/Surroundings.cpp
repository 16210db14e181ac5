/*
 * Hands out one shared set of values, so that whatever one caller changes, the next reads.
 */
#include "engine/graphics/Surroundings.h"

#include "engine/events/PerScene.h"

Surroundings& Surroundings::Current() {
  static PerScene<Surroundings> surroundings;
  return *surroundings;
}
