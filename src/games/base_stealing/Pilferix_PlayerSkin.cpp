/*
 * Swaps a character's visible figure for a creature model hung on his hips, and sizes it by
 * whether he rides. Applying a skin first removes the old one, and the mount controller calls
 * SetMountedScale whenever he mounts or gets off.
 */
#include "games/base_stealing/Pilferix_PlayerSkin.h"

#include "engine/animation/ClipPlayer.h"
#include "games/base_stealing/Pilferix_MountController.h"

namespace {
constexpr float kSize = 1.25f;      // creatures are smaller than characters
constexpr float kHipHeight = 0.5f;  // of a character that stands
}  // namespace

void Pilferix_PlayerSkin::ApplyBrainrotSkin(const BrainrotShopData& row) {
  if (m_skinInstance) m_skinInstance->object().Destroy();
  m_skinInstance = nullptr;
  Figure& own = *Get<CharacterInfoHolder>().m_graphicObject;
  own.Enable(row.m_brainrotSkin.empty());  // its parts still carry what he holds
  if (row.m_brainrotSkin.empty()) return;
  {
    const Building building;
    const Inside hips(own.Part("hips"));
    m_skinInstance = Add<Figure>("Skin", {.model = row.m_brainrotSkin});
    m_skinInstance->With<ClipPlayer>().Use("wobble");
  }
  // Divided by the size because SetMountedScale multiplies it back: 0.5 / 1.25 is 0.4, which at
  // scale 1.25 lowers the skin by 0.5 and at the mounted 0.75 by 0.3.
  m_skinOffset = row.m_offset - kUp * (kHipHeight / kSize);
  const auto* mount = Find<Pilferix_MountController>();
  // He may already have a mount when the skin changes.
  SetMountedScale(mount && mount->HasMount());
}

void Pilferix_PlayerSkin::SetMountedScale(bool mounted) {
  constexpr float kMounted = 0.6f;
  if (!HasSkin()) return;
  const float scale = kSize * (mounted ? kMounted : 1);
  m_skinInstance->transform().SetLocalScale(scale);
  m_skinInstance->transform().SetLocalPosition(m_skinOffset * scale);
}
