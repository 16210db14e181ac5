#pragma once

#include "collections/rebirth/RebirthScript.h"
#include "collections/widgets/MoneyLevelBar.h"
#include "engine/effects/Particles.h"

// Celebrates each new level of speed.
class KB_SpeedLevelAnnouncer : public Component {
 public:
  Ref<MoneyLevelBar> m_fillMoney;
  Ref<Particles> m_particle;
  Ref<RebirthScript> m_rebirthScript;

  // Whether a level is worth an event: all of the first ones, then fewer and fewer.
  static bool IsLogged(int rebirth, int level);

 protected:
  void Begin() override { m_fillMoney->LevelReached.Add(*this, &KB_SpeedLevelAnnouncer::Announce); }

 private:
  void Announce(int level) const;
};
