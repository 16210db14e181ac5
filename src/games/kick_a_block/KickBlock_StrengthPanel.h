#pragma once

#include "collections/ValueReceiveDisplay.h"
#include "gameplay/screen/CooldownButton.h"
#include "games/kick_a_block/Training_Gear.h"
#include "ui/buttons/ButtonEffectLogic.h"

// The player's strength, which grows by the second while he holds his barbell. Now and then a button offers some more.
// It is kept for each mini-game, as soon as it changes.
class KickBlock_StrengthPanel : public Component {
 public:
  static constexpr int kFirst = 10;  // what a new player has

  Ref<Training_Gear> m_gear;
  Ref<MoneyController> m_strengthValue;
  Ref<ValueReceiveDisplay> m_valueAnim;
  Ref<CooldownButton> m_cooldownButton;  // doubles all for a while

  void Build();  // below it whatever flies; the counter is another's

  double Gain() const;  // a second
  void SetBonusMultiplier(int factor);
  Text& Rate() const { return *m_rate; }

 protected:
  void Wake() override;

 private:
  void Refresh();
  void HandleEquipState(bool holds);
  void Train();
  void ShowBonus(bool shown);
  void OfferBonus();
  void OnBonusPressed();

  int m_bonusMulti = 1;
  Ref<Text> m_rate;
  Ref<ButtonEffectLogic> m_bonusButton;
  Ref<Group> m_bcg;
  Ref<Transform> m_bonusFlies;
};
