#include "engine/animation/Clip.h"

Clip::Moment Clip::At(float share) const {
  const std::size_t tracks = m_tracks.size();
  if (tracks == 0) return {nullptr, nullptr, 0};
  const std::size_t steps = m_poses.size() / tracks - 1;
  const float along = Clamp01(share) * static_cast<float>(steps);
  const std::size_t step = std::min(static_cast<std::size_t>(along), steps - 1);
  const PartPose* before = &m_poses[step * tracks];
  return {before, before + tracks, along - static_cast<float>(step)};
}
