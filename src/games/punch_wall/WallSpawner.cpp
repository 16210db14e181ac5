/*
 * Drops walls from the sky at intervals, while the player isn't training. Walls and places are
 * both limited: TakeWall() moves one of each out of the free lists, and ReturnWall() gives them
 * back. SpawnWall() then sets up the wall and runs its sequence of growing, hanging and dropping,
 * with Slam() when it hits the ground. The first fall seen outside other business gets a cutscene,
 * during which the player can't move.
 */
#include "games/punch_wall/WallSpawner.h"

#include "core/lessons/TutorialProgress.h"
#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "engine/time/Sequence.h"
#include "games/punch_wall/AscendDataManager.h"
#include "games/punch_wall/PunchWallController.h"
#include "ui/popups/BasePopup.h"

namespace {

constexpr float kGrows = 0.5f, kHangs = 2.2f, kDrops = 0.5f;  // seconds
// The drop starts at 0.5 + 2.2 = 2.7 s. OutElastic gets to the ground early and then springs about
// it, so the slam comes 0.1 s later and not at the end.
constexpr float kSlamsAt = 2.8f;
constexpr float kCutsceneAfterDrop = 3;
constexpr float kSize = 0.5f;

}  // namespace

void FallingWall::Build(const Settings& /*settings*/) {
  m_stats = Add<WallHpDisplay>("Wall", {.size = kSize});
  m_stats->Face().SetColour(Colours::Pays.Lighter(0.4f));
}

void WallSpawner::Wake() {
  Instance = *this;
  m_droppingCollisionBox->SetActive(false);
  m_cutsceneCam->object().SetActive(false);
  for (const auto& wall : InactiveWalls) wall->object().SetActive(false);
  for (std::size_t i = 0; i < m_spawnPositions.size(); ++i) m_currentSpawnPosIds.push_back(static_cast<int>(i));
  // Measured at the first place and used for whichever the wall falls on.
  m_offset = m_cutsceneCam->Position() - m_spawnPositions.front()->Position();
  Every(m_every, [this] {
    if (!m_punchWallScript->IsTraining()) SpawnWall();
  });
}

FallingWall* WallSpawner::TakeWall() {
  // No wall or no free place: this turn is left out.
  if (InactiveWalls.empty() || m_currentSpawnPosIds.empty()) return nullptr;
  const Ref<FallingWall> wall = InactiveWalls.back();
  InactiveWalls.pop_back();
  ActiveWalls.push_back(wall);
  const auto place = m_currentSpawnPosIds.begin() + Random::Below(0, static_cast<int>(m_currentSpawnPosIds.size()));
  wall->SpawnId = *place;
  // Taken off the list until the wall is returned, so that two walls never share a place.
  m_currentSpawnPosIds.erase(place);
  // It has no body while it hangs and drops; Slam() turns it on.
  wall->m_stats->Body().Enable(false);
  wall->object().SetActive(true);
  return wall.Get();
}

void WallSpawner::ReturnWall(FallingWall& wall) {
  // A wall that isn't active is ignored. Returned twice, it would put its place on the list twice.
  if (std::erase(ActiveWalls, &wall) == 0) return;
  // Else the rest of its sequence could still slam a wall that is back in the store.
  wall.object().StopAll();
  wall.object().SetActive(false);
  m_currentSpawnPosIds.push_back(wall.SpawnId);
  InactiveWalls.emplace_back(wall);
}

void WallSpawner::SpawnWall() {
  FallingWall* wall = TakeWall();
  if (!wall) return;
  const Transform& place = *m_spawnPositions.at(wall->SpawnId);
  // Kept, because the wall itself starts high above; the drop, the dust and the camera need the
  // ground.
  wall->LandingY = place.Position().y;
  wall->transform().Place(place.Position() + kUp * kFallsFrom, place.Rotation());
  // Who learns, punches or reads isn't called away.
  if (!AscendDataManager::IsCutsceneSeen() && !m_punchWallScript->IsInPunchZone() && TutorialProgress::IsFinished() &&
      !BasePopup::FindOpen())
    ShowCutscene(*wall);
  m_droppingCollisionBox->transform().SetPosition(place.Position());
  m_droppingCollisionBox->SetActive(true);
  // Measured by his present damage, so it takes 20 to 34 such hits however strong he is: with 5
  // damage, 100 to 170 points.
  wall->m_hp = wall->m_maxHp = m_punchWallScript->Damage() * Random::Between(20, 34);
  wall->m_stats->SetHp(wall->m_hp, wall->m_maxHp);

  Sequence(*wall)
      .Then(Tween(wall->transform()).ScaleTo(1).From(0.1f).For(kGrows).Ease(Ease::OutElastic))
      .Wait(kHangs)
      .Then([this, wall] { OnWallSpawned.Raise(*wall); })
      .Then(Tween(wall->transform()).MoveTo(Axis::Y, wall->LandingY).For(kDrops).Ease(Ease::OutElastic))
      .At(kSlamsAt, [this, wall] { Slam(*wall); });
}

void WallSpawner::Slam(FallingWall& wall) {
  wall.m_stats->Body().Enable();
  m_droppingCollisionBox->SetActive(false);
  m_slamParticle->PlayAt({wall.Position().x, wall.LandingY + 0.1f, wall.Position().z});
  if (AudioManager::HearsFrom(wall.Position())) AudioManager::Play("block-lands");
}

void WallSpawner::ShowCutscene(const FallingWall& wall) {
  // Set at the start, so that the next wall doesn't show it again.
  AscendDataManager::SetCutsceneSeen(true);
  m_cutsceneCam->m_lookAt = wall.transform();
  // Placed by where the wall will land, while it looks at the wall itself and so follows it down.
  m_cutsceneCam->transform().SetPosition(Vec3(wall.Position().x, wall.LandingY, wall.Position().z) + m_offset);
  LetPlay(false);
  // 5.7 s after the wall appears, which is 3 s after it starts to drop.
  After(kGrows + kHangs + kCutsceneAfterDrop, [this] { LetPlay(true); });
}

// Meanwhile he would walk as that camera looks.
void WallSpawner::LetPlay(bool plays) {
  m_cutsceneCam->object().SetActive(!plays);
  m_punchWallScript->m_movement->CanMove = plays;
  for (const Ref<Group>& button : m_buttons) {
    button->SetAlpha(plays ? 1 : 0);
    // Invisible buttons could otherwise still be pressed.
    button->SetInteractable(plays);
  }
}
