#pragma once

#include "core/CountdownText.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Surroundings.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "gameplay/using/AdBoard.h"

// The volcano at the end of the lawn: every now and then it breaks out, and while it does, creatures have better
// mutations. An advertisement brings it nearer.
class KickBlock_VolcanicEvent : public Component {
 public:
  static constexpr int kLasts = 180, kRests = 600, kSkipped = 180;  // seconds

  Ref<PlinthBrainrot_DataController> BaseDataController;
  Ref<CountdownText> m_volcanicCountdown;
  Ref<AdBoard> m_boardEvent;
  Ref<Object> m_boardText;  // beside the board, while it rests
  Ref<Object> m_volcanicParticle;
  Surroundings m_normalSkybox, m_volcanicSkybox;
  Mutation_DataPoolSO m_volcanicPool;
  bool IsVolcanic = false;

  void StartCycle();  // the first wait; to be called when the creatures are there
  void StartVolcanicEvent();
  void SkipVolcanicWait();

 private:
  Routine Erupt();
  void ShowSky(const Surroundings& from, const Surroundings& to);

  Mutation_DataPoolSO m_basePool;
};
