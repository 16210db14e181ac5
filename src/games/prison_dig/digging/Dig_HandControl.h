#pragma once

#include "engine/animation/ClipPlayer.h"
#include "games/prison_dig/Dig_Assets.h"

class Dig_ShovelAnimationAddon;

// What he holds, before his eyes.
class Dig_HandControl : public Component {
 public:
  void Build();

  Dig_ShovelAnimationAddon& Shovel() const;
  void ShowHeld(const Dig_ItemTool_SO* tool);  // none: the hand is empty
  void Eat(const Dig_FoodData_SO& food);       // three bites, and it is gone

 private:
  Ref<Figure> m_shovel, m_other;
};

// Swings what he holds. The clip says when it hits.
class Dig_ShovelAnimationAddon : public Component {
 public:
  void PlaySwing(const std::string& clip);
  void Dig();  // for the clip
};
