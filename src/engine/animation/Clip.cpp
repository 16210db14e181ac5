/*
 * Finds the stored poses around a moment of a clip, and gives part names the numbers that all
 * clips share.
 */
#include "engine/animation/Clip.h"

Clip::Moment Clip::At(float share) const {
  const std::size_t tracks = m_tracks.size();
  if (tracks == 0) return {nullptr, nullptr, 0};
  const std::size_t steps = m_poses.size() / tracks - 1;
  const float along = Clamp01(share) * static_cast<float>(steps);
  // At the very end the step is held one lower, so that `after` stays inside the list: with 60
  // steps, a share of 1 gives step 59 and 1 between.
  const std::size_t step = std::min(static_cast<std::size_t>(along), steps - 1);
  const PartPose* before = &m_poses[step * tracks];
  return {before, before + tracks, along - static_cast<float>(step)};
}

// --- The numbers of parts ---

static std::vector<NameId>& PartNames() {
  static std::vector<NameId> names;
  return names;
}

int Clip::PartNumber(NameId name) {
  const auto found = std::ranges::find(PartNames(), name);
  return found == PartNames().end() ? -1 : static_cast<int>(found - PartNames().begin());
}

int Clip::PartCount() { return static_cast<int>(PartNames().size()); }

int Clip::MakePartNumber(const std::string& name) {
  // Names are only appended, so numbers already given out stay valid.
  if (PartNumber(name) < 0) PartNames().push_back(name);
  return PartNumber(name);
}
