/*
 * Takes seat, model and scale from the mount's shop data, which must be set, and plays "wobble".
 */
#include "games/base_stealing/MountSeat.h"

#include "engine/animation/ClipPlayer.h"

void MountSeat::Build(const Settings& settings) {
  m_sitPos = settings.mount->m_sitPos;
  auto& look = Add<Figure>("Mount", {.model = settings.mount->m_model, .scale = Vec3(settings.mount->m_scale)});
  look.With<ClipPlayer>().Use("wobble");
}
