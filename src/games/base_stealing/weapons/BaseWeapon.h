#pragma once

#include "engine/sound/SoundClip.h"
#include "games/base_stealing/CharacterInfoHolder.h"

// Something that a character holds, to use it on others or for what it does to him. Its object hangs on the character,
// its look on his hand. A WeaponController owns it, and a WeaponPool keeps it when nobody does.
class BaseWeapon : public Component {
 public:
  static constexpr float kNoUse = 0.1f;  // with no more cooldown than this, it only works by being held

  struct Settings {
    std::string model;
    Vec3 at{0};  // on the hand
    Vec3 turn{0};
    float cooldown = 0;
    bool onFeet = false;  // it stands below its holder, not in his hand
  };
  void Build(const Settings& settings);

  std::string m_weaponName;
  Ref<Object> m_weaponModel;
  Vec3 m_posOffset{0}, m_localRotation{0};
  SoundClip m_weaponAudio;  // with each use; may be none
  float m_cooldown = 0;     // seconds
  bool m_useGraphicAsParent = false;
  bool m_oneTimeUse = false;  // spent with its first use
  Event<BaseWeapon&> OnAbilityActivation;

  bool IsReady() const { return m_isReady; }
  float CooldownFraction() const { return m_isReady ? 0 : m_cooldownLeft / m_cooldown; }  // 1 right after a use

  virtual void Setup(CharacterInfoHolder& holder);  // he has it now, in his bag
  virtual void Show();                              // he takes it in his hand
  virtual void Hide();                              // and puts it away
  virtual bool CanUse() { return m_cooldown > kNoUse && m_isReady; }
  void TryUse() {
    if (CanUse()) Activate();
  }
  virtual void Tick(float /*dt*/) {}  // in each frame in which it is held
  void CooldownTick(float dt);
  virtual void ResetWeapon();  // for its next owner

 protected:
  virtual void WeaponAction() { PlayAudio(); }
  void PlayAudio() const { PlayNearby(m_weaponAudio); }
  void PlayNearby(SoundClip clip) const;  // only if the player can be meant to hear it
  CharacterInfoHolder& Owner() const { return *m_owner; }
  CharacterMotor& Wielder() const { return *m_owner->m_characterActor; }
  void Destroyed() override;

 private:
  void Activate();

  Ref<CharacterInfoHolder> m_owner;
  float m_cooldownLeft = 0;
  bool m_isReady = true;
};
