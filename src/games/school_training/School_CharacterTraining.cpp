/*
 * Turns running and training into points, and keeps the stamina that running uses up. Each frame
 * takes one of three ways: on a machine stamina refills and repetitions count, on the ground
 * Moving decides between resting and running, and in the air the repetition starts again. Points
 * go to School_DataController, which stores them, while the stamina itself lives only here. At
 * zero stamina movement is switched off, and the first refill switches it on again.
 */
#include "games/school_training/School_CharacterTraining.h"

#include "core/home/HomeUIController.h"
#include "engine/input/Input.h"
#include "engine/time/Time.h"
#include "games/school_training/School_Brick.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_GameController.h"
#include "games/school_training/School_StateMachineInitializer.h"
#include "ui/popups/BasePopup.h"

void School_CharacterTraining::Wake() {
  Instance = *this;
  motor = Get<CharacterMotor>();
  m_brain = Get<PlinthBrain>();
  m_anim = object().FindBelow<Animator>(Search::All);
}

void School_CharacterTraining::BeginRested() {
  const School_DataController& data = *School_DataController::Instance;
  speedReceiveEffect->SetValueAndFill(data.TrainedSpeed(), -1);
  energyReceiveEffect->SetValueAndFill(data.Energy(), -1);  // what still flies there belongs to the past
  SetStamina(data.Energy());
  School_StateMachineInitializer::Instance->SetMovementEnabled(true);
}

void School_CharacterTraining::Frame() {
  const auto& player = *School_StateMachineInitializer::Instance;
  if (player.IsDead()) return;
  if (player.IsTraining()) {
    RefillStamina();
    // Training and running share this clock, so time begun on the ground still counts when he
    // steps on a machine.
    if ((m_sinceRep += Time::Delta()) < kRep) return;
    m_sinceRep = 0;
    Train(player.GetTrainingType(), RepValue);
  } else if (motor->StableOnGround()) {
    Moving();
  } else {
    m_sinceRep = 0;
  }
}

// --- Stamina ---

// Whatever he steers with.
bool School_CharacterTraining::Rests() const {
  return !Input::Primary().held && SquaredLength(m_brain->m_inputHolder->Move) < 0.01f;
}

// Once each time, where he can read it, and not on a tile: that fades below whoever rests there.
void School_CharacterTraining::WarnOfLowBreath() {
  const bool isLow = energyReceiveEffect->IsLow();
  // May be null, when there is no ground below him.
  const auto& floor = motor->Ground().collider;
  const bool mayRest = !BasePopup::FindOpen() && !(floor && floor->Find<School_Brick>());
  // While he is low but may not rest, the flag stays unset, so the warning is put off and not
  // lost. Recovering clears the flag, which readies the next warning.
  if (isLow == m_isWarned || (isLow && !mayRest)) return;
  m_isWarned = isLow;
  if (isLow)
    Say(School_DataController::Instance->IsShortOfBreath() ? "Out of breath? Use a treadmill!"
                                                           : "Out of breath! Let go and rest.");
}

void School_CharacterTraining::Moving() {
  WarnOfLowBreath();
  constexpr float kStands = 1e-9f;
  // Judged by the speed along the ground and not by the input: who is exhausted stands still even
  // while he pushes, and gets the reminder instead of stamina.
  if (SquaredLength(Flat(motor->BaseVelocity())) <= kStands) {
    if (Rests())
      RefillStamina();
    else if (m_stamina <= 0 && Time::Now() > m_saysNext && !BasePopup::FindOpen())
      Say("Let go and rest!");
    // Standing throws away a repetition that was begun: only two seconds of unbroken running pay.
    m_sinceRep = 0;
    return;
  }
  // Still sliding with nothing left: no stamina to take, and no points to give.
  if (m_stamina <= 0) return;
  if (!School_GameController::Instance->cheat)
    SetStamina(std::max(m_stamina - School_DataController::Instance->GetRunningStep(), 0.0f));
  // He can't run again before RefillStamina is reached, and with movement off that takes letting
  // go or a machine.
  if (m_stamina <= 0) School_StateMachineInitializer::Instance->SetMovementEnabled(false);
  if ((m_sinceRep += Time::Delta()) < kRep) return;
  m_sinceRep = 0;
  TrainSpeed(RepValue);
  // TrainSpeed only stores and shows the points; this makes him run at the new speed at once.
  School_StateMachineInitializer::Instance->ApplyMoveSpeed();
}

void School_CharacterTraining::Say(const char* words) {
  constexpr double kEvery = 4;  // seconds
  // The low-stamina warning sets this too, so the reminder never follows on its heels.
  m_saysNext = Time::Now() + kEvery;
  HomeUIController::ShowNotify(words);
}

void School_CharacterTraining::RefillStamina() {
  const School_DataController& data = *School_DataController::Instance;
  // Leaving here when full also spares switching movement on in every frame of rest.
  if (m_stamina >= data.Energy()) return;
  // The step is for one frame and isn't scaled by the time that has passed. Any refill above zero
  // is enough to move again; he needn't be full.
  SetStamina(std::min(m_stamina + data.GetStaminaStep(), data.Energy()));
  School_StateMachineInitializer::Instance->SetMovementEnabled(true);
}

void School_CharacterTraining::SetStamina(float stamina) {
  m_stamina = stamina;
  energyReceiveEffect->SetStamina(stamina, School_DataController::Instance->Energy());
  m_anim.Set("tired", energyReceiveEffect->IsLow());
}

// --- Gains ---

void School_CharacterTraining::Train(School_RsType type, float value) {
  if (type == School_RsType::Speed || type == School_RsType::All) TrainSpeed(value);
  if (type == School_RsType::Energy || type == School_RsType::All) TrainEnergy(value);
}

// The sum is itself the factor, not something added to one. With a value of 10: nothing at all
// gives 10, a running boost alone 20, and a bonus of 1.5 with one rebirth 25.
double School_CharacterTraining::Gain(double bonus, const GainBoost& boost, float value) {
  constexpr double kNothing = 0.001;  // what is left of pets that were taken off
  const double times = bonus + (boost.Runs() ? 2 : 0) + School_DataController::Instance->RebirthCount();
  return times < kNothing ? value : times * value;
}

void School_CharacterTraining::TrainSpeed(float value) {
  School_DataController& data = *School_DataController::Instance;
  const double gain = Gain(m_speedBonus, *m_boostSpeed, value);
  data.SetTrainedSpeed(data.TrainedSpeed() + static_cast<float>(gain));
  speedReceiveEffect->PlayReceive(data.TrainedSpeed(), gain);
}

void School_CharacterTraining::TrainEnergy(float value) {
  School_DataController& data = *School_DataController::Instance;
  // Without bonuses a repetition brings 10 * 10 = 100 points, so ten of them, twenty seconds, make
  // the 1000 he starts with.
  const double gain = kStaminaCounts * Gain(m_energyBonus, *m_boostEnergy, value);
  data.SetEnergy(data.Energy() + static_cast<float>(gain));
  energyReceiveEffect->PlayReceive(data.Energy(), gain);
}

void School_CharacterTraining::AddBonuses(double speed, double energy) {
  m_speedBonus += speed;
  m_energyBonus += energy;
}
