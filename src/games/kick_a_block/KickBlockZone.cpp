/*
 * Finds where on the lawn a kick ends, from the fields in kick_fields; their limits have to rise
 * from one to the next.
 */
#include "games/kick_a_block/KickBlockZone.h"

namespace {
const Asset<std::vector<KickBlockZone>> kFields("kick_fields");
}

const std::vector<KickBlockZone>& KickBlockZone::All() { return *kFields; }

int KickBlockZone::Resolve(int64_t kick) {
  const auto last = All().end() - 1;
  return static_cast<int>(
      std::find_if(All().begin(), last, [kick](const auto& zone) { return kick <= zone.m_maxKickStrength; }) -
      All().begin());
}

float KickBlockZone::LandingZ(int zone, int64_t kick) {
  const auto index = static_cast<std::size_t>(zone);
  const KickBlockZone& field = All()[index];
  const int64_t least = zone > 0 ? All()[index - 1].m_maxKickStrength : 0;
  const float near = zone > 0 ? All()[index - 1].m_zPos : kStart;
  // If a field takes kicks above 100 and up to 300, one of 200 lands halfway between its edges.
  return Lerp(near, field.m_zPos,
              static_cast<float>(kick - least) / static_cast<float>(field.m_maxKickStrength - least));
}
