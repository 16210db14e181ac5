#pragma once

#include "gameplay/RarityWeight.h"
#include "ui/buttons/ButtonEffectLogic.h"

// What may be in the block that the player is at, and how to get luckier.
class G_Find_LuckyBlock_Popup : public Component {
 public:
  struct Settings {};
  void Build(const Settings&);

  Ref<ButtonEffectLogic> openButton, x2LuckButton, x5LuckButton;
  Ref<Text> titleText, luckMultiplierText;

  void Init(const std::string& title, const std::vector<RarityWeight>& odds);
  void SetVisible(bool visible) { object().SetActive(visible); }
  void Refresh();  // the boosts

 protected:
  void Wake() override;

 private:
  void WatchFor(std::function<void()> reward);

  struct Row {
    Ref<Object> object;
    Ref<Image> picture;
    Ref<Text> percent;
  };
  std::vector<Row> m_rows;
};
