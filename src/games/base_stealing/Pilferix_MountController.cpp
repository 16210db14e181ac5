/*
 * Puts a character on a mount and takes him off again, keeping seat height, animation, shadow and
 * skin size in step through SetMounted. Being knocked down only hides the mount; GetOff destroys
 * it.
 */
#include "games/base_stealing/Pilferix_MountController.h"

#include "games/base_stealing/Pilferix_PlayerSkin.h"
#include "games/base_stealing/Pilferix_RagdollState.h"

void Pilferix_MountController::Wake() {
  m_shadow = object().FindBelow<LandingSpot>(Search::All);
  if (m_shadow) m_shadowSize = m_shadow->m_size;
  Get<Pilferix_RagdollState>().OnRagdollChanged.Add(*this, [this](bool lies) {
    if (HasMount()) SetMounted(!lies);
  });
}

void Pilferix_MountController::ApplyMount(const MountShopData& row) {
  GetOff();
  if (row.m_model.empty()) return;
  {
    const Building building;
    const Inside rider(*this);
    m_mountInstance = Add<MountSeat>("Mount", {.mount = &row});
  }
  // A mount applied while he lies on the ground stays hidden until the ragdoll state reports its
  // end.
  SetMounted(!Get<Pilferix_RagdollState>().StateActive());
}

void Pilferix_MountController::GetOff() {
  if (!HasMount()) return;
  // This must come before the mount is destroyed, because SetMounted still uses it.
  SetMounted(false);
  m_mountInstance->object().Destroy();
  m_mountInstance = nullptr;
}

void Pilferix_MountController::SetMounted(bool mounted) {
  constexpr float kWiderShadow = 1.8f;
  const auto& holder = Get<CharacterInfoHolder>();
  m_mountInstance->object().SetActive(mounted);
  holder.m_graphicObject->transform().SetLocalPosition(mounted ? m_mountInstance->m_sitPos : kZero);
  holder.m_animator.Set("seated", mounted);
  // Scaled from the size remembered in Wake, so repeated calls don't add up.
  if (m_shadow) m_shadow->m_size = m_shadowSize * (mounted ? kWiderShadow : 1);
  if (auto* skin = Find<Pilferix_PlayerSkin>()) skin->SetMountedScale(mounted);
}
