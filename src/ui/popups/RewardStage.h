#pragma once

#include "engine/interface/Image.h"

// Where a popup shows what the player has won: large, on its own shadow, before rays in the colour of its rarity.
//
//   AddDialog({.title = "New!"}, [this] { m_stage = Add<RewardStage>(); ... });
//   m_stage->Show(pet.m_displayIcon, rarity.m_rarityColor);
//   dialog->SetTitle(rarity.Title(), rarity.m_rarityColor);
class RewardStage : public Component {
 public:
  struct Settings {
    At at;
    Vec2 size{548, 250};
    Sprite prize;
    Colour colour = Colours::Amber;
  };
  void Build(const Settings& settings);
  Rect& rect() const { return *object().rect(); }

  Image& Prize() const { return *m_prize; }
  void Show(Sprite prize, Colour colour);
  void SetPrize(Sprite prize);  // none: something else stands there
  void SetColour(Colour colour);

 private:
  Ref<Image> m_ground, m_shadow, m_prize;
};
