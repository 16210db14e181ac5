#pragma once

#include "characters/gear/GearBase.h"
#include "characters/moving/TrainingState.h"
#include "engine/effects/Particles.h"
#include "gameplay/gear/Lucky_PickaxeDataController.h"

// A barbell. Whoever holds it trains, where he stands. The better it is, the heavier it looks.
class Training_Gear : public GearBase {
 public:
  struct Settings {};
  void Build(const Settings& settings);

  Ref<TrainingState> m_trainingState;  // its holder's
  Event<> OnDataChanged;

  const Lucky_PickaxeData& Data() const { return *m_data; }
  void SetData(const Lucky_PickaxeData& data);

  void Equip() override;
  void Unequip() override;
  void Tick(float dt) override;

  static const Asset<Lucky_PickaxeData_SO>& All();  // the levels, from the lightest on

 private:
  const Lucky_PickaxeData* m_data = nullptr;
  Ref<Particles> m_effect;
  float m_wantsToGo = 0;  // seconds for which the stick has been held
};
