#pragma once

#include "games/base_stealing/houses/BaseAdsZone.h"

// Shows a few of the weapons that are to be had for advertisements, others every two or three minutes. At most one of
// them is for slapping.
class WeaponDisplayRack : public Component {
 public:
  std::vector<Vec3> m_slots;
  std::vector<Ref<WeaponAdZone>> m_slappers;
  std::vector<Ref<WeaponAdZone>> m_others;  // all, also those for slapping

  void Refresh();
  const std::vector<Ref<WeaponAdZone>>& OnDisplay() const { return m_onDisplays; }

 protected:
  void Begin() override { Start(DisplayRoutine()); }

 private:
  Routine DisplayRoutine();
  bool IsSlapper(const Ref<WeaponAdZone>& zone) const {
    return std::ranges::find(m_slappers, zone) != m_slappers.end();
  }
  Ref<WeaponAdZone> NextOffer(bool slapShown);

  std::vector<Ref<WeaponAdZone>> m_onDisplays;
  std::size_t cursor = 0;  // in m_others
};
