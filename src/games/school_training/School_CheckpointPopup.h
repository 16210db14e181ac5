#pragma once

#include "gameplay/screen/MRecPopup.h"

// The rooms to which the player can go back.
class School_CheckpointPopup : public MRecPopup {
 public:
  void Build();
  void Show() override;

 private:
  Ref<Object> m_howTo, contain;
  Ref<ButtonEffectLogic> checkpointItemTemplate;
  std::vector<Ref<ButtonEffectLogic>> m_items;
};
