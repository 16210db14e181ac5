/*
 * Trades what the player has trained for a higher rebirth count. Build() adds the two texts that
 * ShowNumbers() fills from the stored count, and Rebirth() raises that count, puts speed and
 * energy back to their first values and then celebrates. The count lives in the data controller,
 * so the popup has no copy to keep in step.
 */
#include "games/school_training/School_RebirthPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "core/sound/AudioManager.h"
#include "games/school_training/School_CharacterTraining.h"
#include "games/school_training/School_DataController.h"

void School_RebirthPopup::Build() {
  AddRebirth([this] {
    m_gains = Add<Text>({.textSize = 52, .colour = Colours::Purple});
    m_about = Add<Text>({.at = At::Across(), .textSize = 30, .colour = Colours::Slate, .wrap = true});
  });
}

int School_RebirthPopup::RebirthCount() const { return School_DataController::Instance->RebirthCount(); }

void School_RebirthPopup::ShowNumbers() {
  const int times = RebirthCount();
  // After two rebirths this reads +2 > +3.
  m_gains->Format("<icon=speed> <icon=heart>  +{}  >  +{}", times, times + 1);
  // Once is what all training counts by itself.
  m_about->SetText(times == 0
                       ? "You begin anew with speed and stamina. With a pet, all training counts once more than now."
                       : "You begin anew with speed and stamina. All training counts once more than now.");
  PaidRebirthPopup::ShowNumbers();
}

// How fast he runs follows when he trains next.
void School_RebirthPopup::Rebirth() {
  School_DataController& data = *School_DataController::Instance;
  // Stored before the event is logged, which reads the count again: the first rebirth is logged as
  // 1, not 0.
  data.SetRebirthCount(RebirthCount() + 1);
  AnalyticsLogger::LogEvent(GameConstants::RebirthEventName(),
                            {{GameConstants::ParamRebirthIndex, std::to_string(RebirthCount())}});
  data.SetTrainedSpeed(0);
  data.SetEnergy(School_DataController::kFirstEnergy);
  School_CharacterTraining::Instance->BeginRested();
  ParticleManager::PlayConfetti();
  AudioManager::PlayPetUnlockedSound();
}
