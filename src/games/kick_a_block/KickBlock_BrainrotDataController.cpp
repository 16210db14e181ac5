/*
 * Stages one kick from the tap until the player may run home. OnKickTap settles the field and the
 * landing spot at once, and the Kick routine then plays them out: run-up, flight, reveal, the
 * player's change into the creature, and the chase. These steps share the cameras, the list of won
 * creatures and IsBlockKicking, which PrepareKick sets and BeChased clears. The end of a run comes
 * from outside: the wearer's OnPlayerReset leads to ResetRun, which gives back the screen and
 * sends the wave away.
 */
#include "games/kick_a_block/KickBlock_BrainrotDataController.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Vibration.h"
#include "core/lessons/TutorialProgress.h"
#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "engine/time/Sequence.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/kick_a_block/KickBlockZone.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/popups/WarningFlash.h"

namespace {

constexpr float kLeastFill = 0.1f;
constexpr float kPopupStays = 1.5f;                                       // seconds after the tap
constexpr float kBehindBlock = 2;                                         // metres, where he begins
constexpr float kPrepareFrom = 70, kPrepareTo = 50, kPrepareSeconds = 4;  // field of view
// What he does, a state of his animations, and what the block does meanwhile.
constexpr struct RunUpShow {
  const char *state, *blockClip;
} kPerfect{"perfect kick", "block-perfect-kick"}, kPoor[] = {{"kick", "block-kick"}, {"kick 2", "block-kick-2"}};

// Where the camera looks during the run-up: first at his face, in the end over his shoulder. It passes quickly beside
// him, where the two don't fit into the picture.
const Curve kYaw{{0, 14}, {0.36f, 40}, {0.6f, 152}, {1, 168}},
    kPerfectYaw{{0, -84}, {0.5f, -66}, {0.78f, -150}, {1, -164}};
constexpr float kLandedPitch = 30;
constexpr float kAboveGround = 0.1f;

// The fields lie towards smaller z and home towards greater z, so facing outwards takes half a
// turn.
constexpr Quat kHomewards = kNoRotation;
const Quat kOutwards = Yaw(180);

void Play(SoundClip clip) { AudioManager::Play(clip); }
void PlayMusic(SoundClip clip) { AudioManager::PlayMusicClip(clip); }
void Show(CameraRig& camera, bool shown) { camera.object().SetActive(shown); }

}  // namespace

// --- The start ---

void KickBlock_BrainrotDataController::Wake() {
  IsBlockKicking = false;  // also for who left in the middle of a kick
  // Land changes this camera's distance, so the scene's own value is kept here, and PrepareKick
  // restores it before each kick.
  m_kickCamDistance = m_kickCam->m_distance;
  m_kickCamFov = m_kickCam->m_fieldOfView;
  m_kickPopup->m_tapUI->OnTap.Add(*this, &KickBlock_BrainrotDataController::OnKickTap);
  m_playerWear->OnPlayerReset.Add(*this, &KickBlock_BrainrotDataController::ResetRun);
  m_playerWear->m_deathState->OnDeadChanged.Add(*this, [this](bool dead) {
    if (!dead) return;
    HideGuide();
    BeCalm();
    m_chase->Gloat();
    // A kick under way hides the popup and lets him go by itself, in RunUp and BeChased. An open
    // popup without a kick has nobody else to do so.
    if (!m_kickPopup->isShow || IsBlockKicking) return;
    m_kickPopup->CloseImmediate();  // the dead don't kick, however fast they tap on
    m_playerKickController->HoldStill(false);
  });
  m_chase->OnTired.Add(*this, &KickBlock_BrainrotDataController::BeCalm);
  m_playerUser->m_stackedCarrierGear->OnDropBrainrot.Add(*this,
                                                         &KickBlock_BrainrotDataController::ReleaseRewardBrainrot);
  // The assignment replaces the whole flicker, so it has to come before the listener is added to
  // OnChange.
  m_flicker = {.seconds = 0.025f, .slower = 0.0025f, .small = 0.1f};
  m_flicker.OnChange.Add(*this, [this](BrainrotVisual& creature) { m_smokeParticle->PlayAt(creature.Position()); });
}

void KickBlock_BrainrotDataController::BeginGame() {
  // Slow mode is the usual state on the lawn: PrepareKick lifts it for the run, and ResetRun
  // brings it back.
  m_speedControl->SetSlowMode(true);
  for (OrbitRig* camera : {m_prepareCam.Get(), m_kickCam.Get(), m_brainrotCam.Get(), m_chase->m_tsunamiCam.Get()})
    Show(*camera, false);
  m_flight->m_progressBar->object().SetActive(false);
  m_flight->object().SetActive(false);
  PlayMusic("lawn");
  m_rebirth->InitRebirthState();
  m_volcano->StartCycle();
}

// --- The kick ---

int64_t KickBlock_BrainrotDataController::KickValue(float fill) const {
  // With a strength of 1000 and a limit of 400, a fill of 0.5 gives a kick of 200. A fill of 0.02
  // counts as 0.1 and gives 40. Without a limit, the first would be 500.
  const double strength = m_strength->m_totalMoney;
  // A limit may be older than a rebirth.
  const double used = m_speedLimit->IsMax ? strength : std::min(m_speedLimit->m_currentLimit, strength);
  return ToInt64(used * std::max(fill, kLeastFill));
}

void KickBlock_BrainrotDataController::OnKickTap(float fill) {
  const int64_t kick = KickValue(fill);
  const int zone = KickBlockZone::Resolve(kick);
  AnalyticsLogger::LogEvent(GameConstants::LuckyBlockDropEventName(),
                            {{GameConstants::ParamZoneIndex, std::to_string(zone)}});
  // Where the block lands is known before the run-up begins. The flight merely shows it, so zone
  // and landing spot must come from the same kick value.
  Start(Kick(zone, KickBlockZone::LandingZ(zone, kick)));
}

Routine KickBlock_BrainrotDataController::Kick(int zone, float landingZ) {
  PrepareKick();
  co_await RunUp(m_kickPopup->m_tapUI->IsPerfect);
  Launch();
  co_await m_flight->Fly(m_flight->Position(), landingZ);
  Land();
  co_await Seconds(1.2f);
  // Read after the landing and handed to both Reveal and PutPlayerInto, so that the player ends up
  // exactly where the creature stands.
  const Vec3 at = m_flight->Position() + kUp * kAboveGround;
  co_await Reveal(zone, at);
  PutPlayerInto(at);
  co_await BeChased(zone);
}

void KickBlock_BrainrotDataController::PrepareKick() {
  // Set before he is moved: while it holds, EnterKickArea returns at once, so neither the button
  // nor the block overhead can come back in the middle of the show.
  IsBlockKicking = true;
  for (const auto& element : m_disableUIs) element->SetActive(false);
  m_toolbar->SetActive(false);
  if (WarningFlash::Instance) WarningFlash::Instance->Stop();
  m_speedControl->SetSlowMode(false);
  m_playerWear->TakeOff();
  m_playerUser->m_gearController->UnequipAll();
  m_playerKickController->LeaveKickArea();
  m_playerKickController->HoldStill(true);

  auto& motor = m_playerUser->Get<CharacterMotor>();
  const Bounds limit = m_shootLimit->WorldBounds();
  const Vec3 here = motor.Position();
  // He kicks from where he stands, but inside the box: at x = 12, with limits of -5 and 5, the
  // spot is at x = 5. The height comes from the start mark, as he might be in mid-jump.
  const Vec3 spot{std::clamp(here.x, limit.min.x, limit.max.x), m_shootStart->Position().y,
                  std::clamp(here.z, limit.min.z, limit.max.z)};
  motor.SetBaseVelocity(kZero);
  motor.Place(spot + kForward * kBehindBlock, kOutwards);
  // Off until BeChased enables it again. In between, he is moved by Place alone.
  motor.Enable(false);

  // Also switches the block on again, which the Reveal of the previous kick has switched off.
  m_flight->Reset();
  m_ballAnim->transform().Place(motor.Position() + kUp * 0.025f, kOutwards);
  // It hangs on the child that the clip moves, with no offset of its own, and so follows the dance
  // until Launch frees it.
  m_flight->object().SetParent(&m_ballAnim->object().Child(0), Keep::LocalPlace);
  m_flight->transform().SetLocalPosition(kZero);
  m_flight->transform().SetLocalRotation(kNoRotation);

  m_kickCam->m_distance = m_kickCamDistance;
  m_kickCam->m_fieldOfView = m_kickCamFov;
  m_kickCam->m_pitch = 8;
  Show(*m_prepareCam, true);
}

Routine KickBlock_BrainrotDataController::RunUp(bool perfect) {
  const AnimatorRef animator = m_playerUser->m_gearController->Graphics.m_animator;
  animator.Set("speed", 0);
  animator.Set("vertical speed", 0);
  animator.Set("grounded", 1);
  // Only poor kicks advance the counter, so they alternate between the two shows even if a perfect
  // one comes between them.
  const RunUpShow& show = perfect ? kPerfect : kPoor[m_kicks++ % std::size(kPoor)];
  animator.FadeTo(show.state);
  m_ballAnim->Use(show.blockClip).Restart();
  After(0.05f, [this] { RestGuide(true); });  // the tap may have begun a lesson
  const float seconds = perfect ? kPerfectRunUp : kRunUp;
  KickBlock_KickCamera::FovTween(*m_prepareCam, kPrepareFrom, kPrepareTo, kPrepareSeconds);
  Tween(*this, 0, 1, [this, perfect](float share) { WatchRunUp((perfect ? kPerfectYaw : kYaw).At(share)); })
      .For(seconds)
      .Ease(Ease::Linear);
  co_await Seconds(kPopupStays);
  m_kickPopup->Hide();
  // The rest of the run-up: 3.5 - 1.5 = 2 seconds for a perfect kick, 5.9 - 1.5 = 4.4 for a poor
  // one. Launch follows directly, so the sum has to match the moment of the hit in the clips, and
  // no run-up may be shorter than kPopupStays.
  co_await Seconds(seconds - kPopupStays);
}

// Keeps him and the block in the picture, however far apart they are.
void KickBlock_BrainrotDataController::WatchRunUp(float yaw) {
  const Vec3 him = m_playerUser->m_gearController->Graphics.m_figure->Part("chest").Position();
  const Vec3 block = m_flight->Position() + kUp * 0.4f;
  m_prepareCam->m_target->SetPosition((him + block) * 0.5f);
  m_prepareCam->m_yaw = yaw;
  // Aims at the middle between the two and backs off as they part: 2 metres apart gives 3.4 + 3.4
  // = 6.8 metres.
  m_prepareCam->m_distance = 3.4f + 1.7f * Distance(him, block);
}

void KickBlock_BrainrotDataController::Launch() {
  Vibration::Vibrate(100);
  Play("kick-hit");
  CameraRig::Jolt(1.5f);
  m_finishParticle->PlayAt(m_flight->Position() + kUp * 0.4f);
  // Freed from the dancing child before Kick reads the position that the flight starts from. Scale
  // and rotation are then reset, so that nothing of the dance is carried into the flight.
  m_flight->object().SetParent(nullptr);
  m_flight->transform().SetLocalScale(1);
  m_flight->transform().SetLocalRotation(kNoRotation);
  m_ballAnim->Stop();
  m_flight->m_progressBar->object().SetActive(true);
  auto& watcher = m_prepareCam->Get<KickBlock_KickCamera>();
  watcher.ZoomOut();
  watcher.Shake();
  // The run-up camera needs this time to zoom out. It gets its view back just as the kick camera
  // is shown, and stays on until PutPlayerInto.
  After(watcher.m_zoomOutDuration, [this, &watcher] {
    watcher.ResetView();
    Show(*m_kickCam, true);
  });
}

void KickBlock_BrainrotDataController::Land() {
  m_flight->Land();
  CameraRig::Jolt();
  m_kickCam->m_pitch = kLandedPitch;
  Sequence(*this)
      .Then(KickBlock_KickCamera::DistanceTween(*m_kickCam, m_kickCamDistance, 7, 0.1f))
      .Then(KickBlock_KickCamera::DistanceTween(*m_kickCam, 6, 8, 0.1f, Ease::OutBack));
}

// --- What it turns into ---

Routine KickBlock_BrainrotDataController::Reveal(int zone, Vec3 at) {
  m_flight->object().SetActive(false);
  const Brainrot_DataSO& kinds = *Controller->BrainrotDataSO;
  // The field decides which kinds are possible. The choice is made before the flicker but applied
  // after it, so the flicker's last look doesn't matter.
  const int id = *Random::Pick(kinds.m_rarityWeights.at(static_cast<std::size_t>(zone)).RarityWeight.m_ids);
  const Ref<BrainrotVisual> visual = Brainrot_Pool::Instance->Get();
  // Listed as soon as it leaves the pool, so that ReleaseRewardBrainrot can give it back.
  m_rewardBrainrots.emplace_back(visual);
  PlinthBaseBrainrot& creature = *visual->m_brainrot;
  creature.SetStatInfoVisible(false);
  creature.m_interactComponent->SetInteractable(false);
  visual->transform().Place(at, kHomewards);
  m_brainrotCam->m_target = visual->transform();
  Show(*m_brainrotCam, true);
  Play("flicker");
  co_await m_flicker.Play(visual, kinds);

  m_finishParticle->PlayAt(at + kUp * 0.6f);
  m_flight->m_progressBar->object().SetActive(false);
  Show(*m_kickCam, false);
  visual->ApplyData(*kinds.Find(id), 0);
  Controller->ApplyMutation(creature, Controller->PickMutation());
  creature.RemainingTime = 0;
  creature.SetTimerVisible(false);
  creature.SetStatInfoVisible(true);
  Play("found-epic");
  co_await Tween(visual->transform()).ScaleTo(1).From(0.1f).For(1).Ease(Ease::OutElastic);
}

void KickBlock_BrainrotDataController::PutPlayerInto(Vec3 at) {
  auto& motor = m_playerUser->Get<CharacterMotor>();
  motor.SetBaseVelocity(kZero);
  motor.Place(at, kHomewards);
  const Ref<BrainrotVisual> won = m_rewardBrainrots.back();
  // If he can't take it, the creature leaves the list and returns to the pool, and he stays in his
  // own figure. The chase follows in either case.
  if (won->m_brainrot->m_interactComponent->Take(m_playerUser->UserId)) {
    m_playerWear->Wear();
  } else {
    m_rewardBrainrots.pop_back();
    Brainrot_Pool::Instance->Return(*won);
  }
  Show(*m_prepareCam, false);
  PlayerView::Instance->Recenter();
}

// The arrows, whoever shows them, would only be in the way of the show.
void KickBlock_BrainrotDataController::RestGuide(bool rests) {
  if (!TutorialHandPointer::Instance) return;
  Object& line = TutorialHandPointer::Instance->m_line->object();
  // Remembers whether the line was visible, so that the later call with false doesn't switch on a
  // line that nobody was showing.
  if (rests) m_guideRests = line.ActiveSelf();
  if (m_guideRests) line.SetActive(!rests);
}

// He stands still for 0.5 + 2.3 + 2 = 4.8 seconds. The wave needs 2 of the middle 2.3 to rise, and
// the last 2 give him his own view back before he has to run.
Routine KickBlock_BrainrotDataController::BeChased(int zone) {
  const KickBlockZone& field = KickBlockZone::All()[static_cast<std::size_t>(zone)];
  m_chase->Summon(field);
  co_await Seconds(0.5f);
  m_chase->Rise();
  co_await Seconds(2.3f);
  Show(*m_chase->m_tsunamiCam, false);
  Show(*m_brainrotCam, false);
  RestGuide(false);
  // During the tutorial the arrows are left to the lessons, which is why HideGuide makes the same
  // check.
  if (TutorialProgress::IsFinished()) TutorialHandPointer::ShowGuideLine(m_playerUser->transform(), *m_home);
  co_await Seconds(2);

  m_playerUser->Get<CharacterMotor>().Enable();
  m_playerKickController->HoldStill(false);
  IsBlockKicking = false;
  if (WarningFlash::Instance) WarningFlash::Instance->StartWarning();
  G67_NotifyManager::ShowCenterNotice("RUN!", Colours::Yellow, 1);
  Play("come-here");
  Play("siren");
  PlayMusic("chase");
  m_chase->Roll(field);
}

// --- The end of a run ---

void KickBlock_BrainrotDataController::ResetRun() {
  // Only forgets them, without returning them to the pool: after a delivery they are still in use
  // at home. Those he lost go through ReleaseRewardBrainrot.
  m_rewardBrainrots.clear();
  m_speedControl->SetSlowMode(true);
  m_toolbar->SetActive(true);
  for (const auto& element : m_disableUIs) element->SetActive(true);
  m_chase->GiveUp();
  HideGuide();
  BeCalm();
}

void KickBlock_BrainrotDataController::HideGuide() {
  if (TutorialProgress::IsFinished()) TutorialHandPointer::HideAll();
}

void KickBlock_BrainrotDataController::BeCalm() {
  PlayMusic("lawn");
  if (WarningFlash::Instance) WarningFlash::Instance->Stop();
}

void KickBlock_BrainrotDataController::ReleaseRewardBrainrot() {
  // The list is emptied before the first creature is returned, so a call that comes in meanwhile,
  // or a second drop, can't return one twice.
  for (const auto& lost : std::exchange(m_rewardBrainrots, {}))
    if (lost) Brainrot_Pool::Instance->Return(*lost);
}

const Mutation_DataSO& KickBlock_BrainrotDataController::PickBotMutation() {
  // During an eruption bots draw as the player does in Reveal, at other times from their own
  // weighted list.
  return m_volcano->IsVolcanic
             ? Controller->PickMutation()
             : PlinthBrainrot_DataController::PickWeightedMutation(m_mutationList.GetTotalWeight(), m_mutationList);
}
