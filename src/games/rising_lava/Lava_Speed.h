#pragma once

#include "characters/moving/PlinthNormalMovementState.h"
#include "collections/rebirth/RebirthComponent.h"
#include "collections/shops/TB_UIShopSpeed.h"
#include "gameplay/creatures/NearLabel.h"

// Speed, which decides how wide a river he can jump. Packs cost as much as so many of the next one, a bargain. But then
// the price leaps, until the next visit.
class Lava_ShopSpeedPopup : public TB_UIShopSpeed {
 protected:
  double PackFactor(int levels) const override { return levels; }
  int64_t PriceAfter(int bought) const override {
    return ToInt64(_speedRate * (static_cast<float>(NextPrice()) * static_cast<float>(bought)));
  }
};

// Each rebirth gives higher jumps, for good. On the rebirth's popup it says by how much.
class Lava_JumpBonus : public Component, public RebirthComponent {
 public:
  static constexpr float kFirstSpeed = 13.5f, kBonus = 3;  // metres a second upwards
  Ref<PlinthNormalMovementState> normalMovement;

  void Build();
  void SetupForRebirth(int rebirth) override;
  void Refresh(int rebirth) override;
  void ApplyRebirth(int /*rebirth*/) override {}

 private:
  float m_given = 0;
  Ref<Text> m_text;
};

// Over a river, where the player comes to it: the speed that he needs to jump it, green as soon as he has it.
class Lava_RiverSign : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float river = 5;  // metres
  };
  void Build(const Settings& settings);

  static int SpeedToJump(float river, int rebirths);

 protected:
  void Begin() override;
  void Frame() override;

 private:
  void Refresh();

  float m_river = 0;
  Ref<Text> m_text;
};
