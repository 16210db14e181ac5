#include "engine/animation/Clip.h"

std::shared_ptr<const Clip> Clip::Named(const std::string& name) {
  auto clip = std::make_shared<Clip>();
  clip->m_name = name;
  return clip;
}
