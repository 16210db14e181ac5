#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Text.h"
#include "games/base_stealing/creatures/BrainrotStealComponent.h"
#include "games/base_stealing/houses/BaseManager.h"
#include "games/base_stealing/weapons/WeaponController.h"

enum class PlayerState { NORMAL, STEALING };

// Who a character is in the game of stealing from each other's bases.
class CharacterStatus : public Component {
 public:
  Ref<BrainrotStealComponent> stealComponent;
  Ref<WeaponController> m_weaponController;
  Ref<BaseManager> m_base;
  Ref<Text> m_text;                   // its name, over its head; may be missing
  PlayerHitInfo m_onTeleportHitInfo;  // what it takes when it is sent home
  Event<PlayerState> OnPlayerStateChanged;
  Event<CharacterStatus&> OnTeleport;

  bool IsOwnBase(const BaseManager& base) const { return m_base == &base; }
  BaseManager* TargetBase() const { return m_targetBase.Get(); }  // whose it is after, or in; may be none
  virtual void SetTargetBase(BaseManager* base) { m_targetBase = base; }

  PlayerState State() const { return m_state; }
  void SetPlayerState(PlayerState state);

  bool HasWeapon(const std::string& name) const { return m_weaponController->HasWeapon(name); }
  void SwapWeapon(const std::string& name) { m_weaponController->EquipWeaponByName(name); }
  bool IsWeaponCoolingDown() const { return m_weaponController->IsWeaponCoolingDown(); }

  void TeleportToBase();

 protected:
  void Wake() override;
  void Begin() override;
  void PhysicsStep() override;

 private:
  Ref<HitTarget> m_hittable;
  Ref<BaseManager> m_targetBase;
  PlayerState m_state = PlayerState::NORMAL;
};
