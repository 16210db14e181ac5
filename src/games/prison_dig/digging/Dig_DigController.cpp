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
}  // namespace

void Dig_DigController::Wake() {
  Instance = *this;
  g_dig->OnShovelUpgraded.Add(*this, [] { Dig_DataController::SetShovelLevel(Dig_DataController::ShovelLevel() + 1); });
}

// What was kept of another ground is ignored.
void Dig_DigController::Begin() { ground->Restore(GamePrefs::GetDigTunnel()); }

void Dig_DigController::Frame() {
  if (!ready) ready = (timer += Time::Delta()) >= Dig_DataController::GetCurrentShovel().upgradeInfoData.cooldown;
}

bool Dig_DigController::HasEnergy() const {
  return Dig_DataController::Energy() > 0 || Dig_GameManager::Instance->cheat;
}

bool Dig_DigController::CanAim() {
  const Transform& eyes = Dig_CamController::Instance->MainCam();
  const float range = Dig_DataController::GetCurrentShovel().upgradeInfoData.range;
  const auto hit =
      Physics::Raycast(eyes.Position(), eyes.Forward(), range, LayerMask(kDefaultLayer) | prison::kEarthLayer);
  if (!hit) return false;
  if (hit->collider->object().layer() != prison::kEarthLayer) {
    HomeUIController::ShowNotify("Too hard! Dig in the earth.");
    return false;
  }
  m_aimed = *hit;
  return true;
}

void Dig_DigController::RequestDig() {
  if (!ready) return;
  if (!HasEnergy()) {
    HomeUIController::ShowNotify("No energy left: eat something!");
    AudioManager::Play("tummy-rumbles");
    return UIController::ShowElement<Dig_RefillEnergyPopup>();
  }
  if (!CanAim()) return;
  ready = false;
  timer = 0;
  animAddon->PlaySwing(Dig_DataController::GetCurrentShovel().swing);
}

// Energy, hole and find are kept in the same frame.
void Dig_DigController::Dig() {
  if (!HasEnergy() || !CanAim()) return;
  Dig_DataController::SetEnergy(Dig_DataController::Energy() - 1);
  const ShovelUpgradeData& shovel = Dig_DataController::GetCurrentShovel().upgradeInfoData;
  const Vec3 ahead = Dig_CamController::Instance->MainCam().Forward();
  Vec3 centre = m_aimed.point + ahead * kDigOffset;
  const float pitch = std::asin(ahead.y) * kDegrees, floor = centre.y - shovel.size / 2;
  const float wanted = Dig_Player::Instance->Position().y + (pitch > kUpwards ? kStep : 0);
  if (pitch > kDown && std::abs(floor - wanted) < kNearly) centre.y += wanted - floor;
  if (const auto* earth = ground->KindAt(m_aimed.point - m_aimed.normal * (DiggableGround::kCube / 2))) {
    AudioManager::PlayWithPitch(earth->sound, Random::Between(0.9f, 1.1f));
    m_dirt->SetColour(earth->colour);
    m_dirt->PlayAt(m_aimed.point);
    TellWhoScratches(earth->firmness, shovel.opacity);
  }
  Carve(centre, shovel);
  itemManager->TrySpawn(m_aimed.point, ahead, shovel.size);
  itemManager->SettleItems();
}

// He sees little of a hole then. Once for each shovel.
void Dig_DigController::TellWhoScratches(int firmness, int strength) {
  constexpr int kMostSwings = 20;
  if (firmness > kMostSwings * strength && std::exchange(m_scratches, strength) != strength)
    HomeUIController::ShowNotify("Hard rock! A better shovel would help.");
}

void Dig_DigController::BotDig(Vec3 origin, Vec3 direction) {
  const ShovelUpgradeData& shovel = Dig_DataController::Shovels().front().upgradeInfoData;
  const Vec3 ahead = Normalized(direction);
  const auto hit = Physics::Raycast(origin, ahead, shovel.range, LayerMask(kDefaultLayer) | prison::kEarthLayer);
  if (!hit || hit->collider->object().layer() != prison::kEarthLayer) return;
  Carve(hit->point + ahead * kDigOffset, shovel);
  itemManager->SettleItems();
}

void Dig_DigController::Carve(Vec3 centre, const ShovelUpgradeData& shovel) {
  ground->Dig(centre, shovel.size, shovel.opacity);
  GamePrefs::SetDigTunnel(ground->Save());
}

void Dig_DigController::ResetTerrain() {
  itemManager->Clear();
  ground->Fill(kResetCentre, kResetRadius);
  GamePrefs::SetDigTunnel("");
}
