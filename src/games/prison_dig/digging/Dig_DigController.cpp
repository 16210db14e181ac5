/*
 * Turns a request to dig into a hole in the ground. RequestDig checks cooldown, energy and aim,
 * and only starts the swing; the clip calls Dig later, which checks energy and aim again, takes
 * the energy, carves, and lets the scatter place and loosen finds. CanAim leaves what it hit in
 * m_aimed, so it has to succeed before that is read. Holes of the player and of bots both go
 * through Carve, which saves the ground as well. For learners, a tap may turn the view to a find
 * or to earth instead of starting a swing.
 */
#include "games/prison_dig/digging/Dig_DigController.h"

#include "core/home/HomeUIController.h"
#include "core/saves/GamePrefs.h"
#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "games/prison_dig/Dig_CamController.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/Prison.h"
#include "games/prison_dig/digging/Dig_HandControl.h"
#include "games/prison_dig/digging/Dig_ItemScatter.h"
#include "games/prison_dig/screen/Dig_TutorController.h"
#include "games/prison_dig/screen/Dig_UIPopups.h"
#include "ui/UIController.h"

namespace {
constexpr float kDigOffset = 0.4f;  // the hole's middle lies so deep in the earth
constexpr Vec3 kResetCentre{-13.463f, 0.24f, -6.68f};
constexpr float kResetRadius = 50;
// Looking ahead he wants a floor at the height of his feet: else tunnels fill with bumps, or sink. Looking up he wants
// a step that he can jump onto.
constexpr float kDown = -50, kUpwards = 25;    // degrees
constexpr float kStep = 1.2f, kNearly = 0.6f;  // metres
constexpr LayerMask kSolid = LayerMask(kDefaultLayer) | prison::kEarthLayer;

float Range() { return Dig_DataController::GetCurrentShovel().upgradeInfoData.range; }
// No hit counts as no earth, so callers need not test for one first.
bool IsEarth(const std::optional<HitPoint>& hit) {
  return hit && hit->collider->object().layer() == prison::kEarthLayer;
}
}  // namespace

void Dig_DigController::Wake() {
  Instance = *this;
  g_dig->OnShovelUpgraded.Add(*this, [] { Dig_DataController::SetShovelLevel(Dig_DataController::ShovelLevel() + 1); });
}

// What was kept of another ground is ignored.
void Dig_DigController::Begin() { ground->Restore(GamePrefs::GetDigTunnel()); }

void Dig_DigController::Frame() {
  // The timer runs only while he waits. The cooldown is read anew in each frame, so a shovel that
  // changes meanwhile counts at once.
  if (!ready) ready = (timer += Time::Delta()) >= Dig_DataController::GetCurrentShovel().upgradeInfoData.cooldown;
}

bool Dig_DigController::HasEnergy() const {
  return Dig_DataController::Energy() > 0 || Dig_GameManager::Instance->cheat;
}

// --- What he aims at ---

std::optional<HitPoint> Dig_DigController::Ahead() const {
  const Transform& eyes = Dig_CamController::Instance->MainCam();
  // Solid things of the default layer stop the ray too, so earth behind them is out of reach.
  return Physics::Raycast(eyes.Position(), eyes.Forward(), Range(), kSolid);
}

bool Dig_DigController::IsEarthAhead() const { return IsEarth(Ahead()); }

// True leaves the hit in m_aimed; false leaves the old one there. Nothing in reach fails silently,
// a hard thing with a message.
bool Dig_DigController::CanAim() {
  const auto hit = Ahead();
  if (!hit) return false;
  if (!IsEarth(hit)) {
    // The wall's own foot: deeper than two floors' thickness, and less than a metre from the wall
    // along z.
    const bool isFooting = hit->point.y < -2 * prison::kFloor && std::abs(hit->point.z - prison::kWall) < 1;
    HomeUIController::ShowNotify(isFooting ? "The wall goes on down here. Dig below it!"
                                           : "Too hard! Dig in the earth.");
    return false;
  }
  m_aimed = *hit;
  return true;
}

// Casts a fan of rays around his yaw, from 70 degrees down to 20 up in steps of 5, and 60 to
// either side in steps of 10: 19 times 13, or 247 rays. His pitch doesn't matter. Each hit on
// earth shortens the reach for the rays that follow, so the last one kept is the nearest.
std::optional<Vec3> Dig_DigController::FindEarth() const {
  constexpr float kSpare = 0.05f;                               // metres: he has to reach it also after the turn
  constexpr int kSteep = 70, kUp = 20, kAside = 60, kStep = 5;  // degrees
  const Transform& eyes = Dig_CamController::Instance->MainCam();
  const float yaw = eyes.EulerAngles().y;
  std::optional<Vec3> nearest;
  float reach = Range() - kSpare;
  for (int down = kSteep; down >= -kUp; down -= kStep)
    for (int aside = -kAside; aside <= kAside; aside += 2 * kStep) {
      const Vec3 way = Euler(static_cast<float>(down), yaw + static_cast<float>(aside), 0) * kForward;
      // Unlike in Ahead, things on the use layer stop this ray as well, so earth behind them is
      // not offered.
      const auto hit = Physics::Raycast(eyes.Position(), way, reach, kSolid | prison::kUseLayer);
      if (!IsEarth(hit)) continue;
      reach = hit->distance;
      nearest = hit->point;
    }
  return nearest;
}

const Dig_ItemInteract* Dig_DigController::FindVisible() const {
  return itemManager->FindVisible(Dig_CamController::Instance->MainCam().Position());
}

// While his view turns there, it may pass over what has neither.
bool Dig_DigController::HasWorkHere() const {
  constexpr double kTurns = 1;  // seconds
  // The cheap test comes first and the fan of rays last. Before any help m_helpedAt is minus
  // infinity, so the time alone says no.
  return Time::Now() < m_helpedAt + kTurns || FindVisible() || FindEarth();
}

// Who still learns gets on by taps alone: his view turns to what he has found, else to earth that he reaches, else to
// where the arrows lead.
bool Dig_DigController::HelpsToAim() {
  // True means that the tap is spent on help, and no swing follows.
  if (!Dig_TutorController::LeadsToEarth()) return false;
  const auto turnsTo = [this](Vec3 point) {
    const bool turns = Dig_CamController::Instance->LookAtPoint(point);
    if (turns) m_helpedAt = Time::Now();
    return turns;
  };
  // A find goes before earth, even if he looks at earth already. If the view doesn't turn to it,
  // the tap is still free for digging.
  if (const auto* find = FindVisible(); find && turnsTo(find->Position())) return true;
  if (IsEarthAhead()) return false;
  if (const auto earth = FindEarth(); !earth || !turnsTo(*earth)) Dig_TutorController::ShowWay();
  return true;
}

// --- A swing ---

void Dig_DigController::RequestDig() {
  // A tap during the cooldown is dropped, not kept for later.
  if (!ready) return;
  if (!HasEnergy()) {
    HomeUIController::ShowNotify("No energy left: eat something!");
    AudioManager::Play("tummy-rumbles");
    return UIController::ShowElement<Dig_RefillEnergyPopup>();
  }
  // Help comes first: CanAim would tell a learner off for aiming at something hard, just when his
  // view is about to be turned away from it.
  if (HelpsToAim() || !CanAim()) return;
  // The cooldown counts from the start of the swing, not from the hit.
  ready = false;
  timer = 0;
  animAddon->PlaySwing(Dig_DataController::GetCurrentShovel().swing);
}

// Energy, hole and find are kept in the same frame.
void Dig_DigController::Dig() {
  // Checked again, since his view and energy may have changed since the swing began. A miss costs
  // no energy.
  if (!HasEnergy() || !CanAim()) return;
  Dig_DataController::SetEnergy(Dig_DataController::Energy() - 1);
  const ShovelUpgradeData& shovel = Dig_DataController::GetCurrentShovel().upgradeInfoData;
  const Vec3 ahead = Dig_CamController::Instance->MainCam().Forward();
  Vec3 centre = m_aimed.point + ahead * kDigOffset;
  const float pitch = std::asin(ahead.y) * kDegrees, floor = centre.y - shovel.size / 2;
  const float wanted = Dig_Player::Instance->Position().y + (pitch > kUpwards ? kStep : 0);
  // Moves the hole up or down so that its floor meets the height he wants, if it is nearly there.
  // With size 1.6, feet at -3 and the centre at -2, the floor is at -2.8; it is 0.2 off, so the
  // centre goes to -2.2. Looking up by 30 degrees he wants -1.8, which is 1.0 off, and the hole
  // stays. Looking down by 50 degrees or more it stays too, so he can dig deeper.
  if (pitch > kDown && std::abs(floor - wanted) < kNearly) centre.y += wanted - floor;
  // Half a cube behind the surface lies the earth that was hit. It has to be asked before Carve,
  // which may remove it. Without a kind there is no sound and no dirt.
  if (const auto* earth = ground->KindAt(m_aimed.point - m_aimed.normal * (DiggableGround::kCube / 2))) {
    AudioManager::PlayWithPitch(earth->sound, Random::Between(0.9f, 1.1f));
    m_dirt->SetColour(earth->colour);
    m_dirt->PlayAt(m_aimed.point);
    TellWhoScratches(earth->firmness, shovel.opacity);
  }
  // The order counts: TrySpawn looks for the far wall of the new hole, and SettleItems for finds
  // that have lost their hold through it.
  Carve(centre, shovel);
  itemManager->TrySpawn(m_aimed.point, ahead, shovel.size);
  itemManager->SettleItems();
}

// He sees little of a hole then. Once for each shovel.
void Dig_DigController::TellWhoScratches(int firmness, int strength) {
  constexpr int kMostSwings = 20;
  // A shovel of strength 3 scratches at a firmness above 60. The strength is noted only when that
  // happens, so softer earth in between doesn't bring the message back.
  if (firmness > kMostSwings * strength && std::exchange(m_scratches, strength) != strength)
    HomeUIController::ShowNotify("Hard rock! Get a better shovel.");
}

void Dig_DigController::BotDig(Vec3 origin, Vec3 direction) {
  // The first shovel in the list, whatever the player has. Finds are settled all the same, as this
  // hole may loosen one.
  const ShovelUpgradeData& shovel = Dig_DataController::Shovels().front().upgradeInfoData;
  const Vec3 ahead = Normalized(direction);
  const auto hit = Physics::Raycast(origin, ahead, shovel.range, kSolid);
  if (!IsEarth(hit)) return;
  Carve(hit->point + ahead * kDigOffset, shovel);
  itemManager->SettleItems();
}

void Dig_DigController::Carve(Vec3 centre, const ShovelUpgradeData& shovel) {
  ground->Dig(centre, shovel.size, shovel.opacity);
  GamePrefs::SetDigTunnel(ground->Save());
}

// So far that its yellow shows.
bool Dig_DigController::HasReachedVein() const {
  constexpr float kCube = DiggableGround::kCube, kBeside = 1.5f * kCube;
  // Goes along the vein cube by cube up to the wall, and tests one point above it and one on
  // either side. A single open point is enough.
  for (float z = prison::kGroundCorner.z + 1; z < prison::kWall; z += kCube)
    for (const Vec3 aside : {Vec3(0, 2 * kCube, 0), {kBeside, 0, 0}, {-kBeside, 0, 0}})
      if (!ground->IsSolid(Vec3(prison::kHole.x, -prison::kVeinDeep, z) + aside)) return true;
  return false;
}

void Dig_DigController::ResetTerrain() {
  // Finds go back before the earth returns, else they would be stuck in it and still tracked.
  itemManager->Clear();
  ground->Fill(kResetCentre, kResetRadius);
  GamePrefs::SetDigTunnel("");
}
