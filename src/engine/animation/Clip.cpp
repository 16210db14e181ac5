#include "engine/animation/Clip.h"

#include "engine/animation/ClipReader.h"

#include <map>

std::shared_ptr<const Clip> Clip::Named(const std::string& name) {
  static std::map<std::string, std::shared_ptr<const Clip>> clips;
  auto& clip = clips[name];
  if (!clip) clip = ClipReader::Read(name);
  return clip;
}

Clip::Moment Clip::At(float share) const {
  const std::size_t tracks = m_tracks.size(), steps = m_poses.size() / std::max<std::size_t>(tracks, 1) - 1;
  const float along = Clamp01(share) * static_cast<float>(steps);
  const std::size_t step = std::min(static_cast<std::size_t>(along), steps - 1);
  const PartPose* before = &m_poses[step * tracks];
  return {before, before + tracks, along - static_cast<float>(step)};
}
