/*
 * Offers a mount or weapon on a pad in exchange for watched advertisements. Standing on the pad
 * leads to WatchAd, whose callback raises WatchAction; UpdateProgress then shows the count and
 * completes the purchase when enough are seen. Mount and weapon zones add their own model and
 * register with the data manager.
 */
#include "games/base_stealing/houses/BaseAdsZone.h"

#include "core/Utils_UIController.h"
#include "engine/time/Tween.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/popups/WatchAd.h"

void BaseAdsZone::Wake() {
  if (!Utils_UIController::on_off_reward_button()) object().SetActive(false);
}

// An instant pad skips the wait for the ring and goes straight to the advertisement.
void BaseAdsZone::OnMotorEnter(CharacterMotor& motor) { m_instant ? OnRingEmpty() : RingPad::OnMotorEnter(motor); }

void BaseAdsZone::OnRingEmpty() {
  WatchAd(*this, where::rw_brainrot_item_in_map, [](BaseAdsZone& self) { self.WatchAction.Raise(self); });
}

void BaseAdsZone::UpdateProgress(int current, int required) {
  m_adText->Format("{}/{}", current, required);
  // At 2 of 3 only the text changes. Once bought, later updates neither play the sound nor
  // complete it again.
  if (current < required || m_isBought) return;
  if (Pilferix::Player::Instance) Pilferix::Player::Instance->PlayBuySuccess();
  Complete();
}

void BaseAdsZone::Complete() {
  m_isBought = true;
  object().SetActive(false);
}

void BaseAdsZone::ShowOffer(const std::string& model, float height, float scale) {
  const Building building;
  const ::Inside pad(*this);
  auto& offer = Add<Figure>("Offer", {.model = model, .at = {0, height, 0}, .scale = Vec3(scale)});
  Tween(offer.transform()).Spin(kUp, 360).For(4).Ease(Ease::Linear).Repeat(kEndless);
}

void MountAdZone::Begin() {
  // A mount already owned closes the pad before any model is built or listener added.
  if (Pilferix_DataManager::IsMountOwned(m_petId)) return Complete();
  const MountShopData& mount =
      Pilferix_DataManager::Instance->m_mountShopData.mountShopData.at(static_cast<std::size_t>(m_petId));
  ShowOffer(mount.m_model, 0, mount.m_scale);
  Pilferix_DataManager::Instance->AddMountAdListener(*this);
}

bool WeaponAdZone::IsBought() const {
  // A weapon the player got in some other way counts as bought too.
  return m_isBought || (Pilferix::Player::Instance && Pilferix::Player::Instance->HasWeapon(Key));
}

void WeaponAdZone::Begin() {
  // A Key that matches no row leaves the pad without a model, but it still listens.
  for (const WeaponShopData& row : Pilferix_DataManager::Instance->m_weaponShopData.m_weaponItemData)
    if (row.m_weaponName == Key) ShowOffer(row.m_icon.ModelName(), 0.9f, 1.5f);
  Pilferix_DataManager::Instance->AddWeaponAdListener(*this);
}

void WeaponAdZone::Complete() {
  BaseAdsZone::Complete();
  if (Pilferix::Player::Instance) Pilferix::Player::Instance->SwapWeapon(Key);
}
