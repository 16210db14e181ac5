#pragma once

#include "core/lessons/TutorialStep.h"

// To a first lucky block, which then shows by itself what there is to do.
class ToLuckyBlockStep : public TutorialStep {
 public:
  Ref<Transform> m_player, m_block;
  Ref<Object> m_marker;

  void BeginStep() override;
  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override;
};

// To the pictures on the belt, until he has some of them.
class CatchPicturesStep : public TutorialStep {
 public:
  static constexpr int kEnough = 3;

  Ref<Transform> m_player;
  Ref<Object> m_tab;  // makes room for what a block has to say

  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override;

 private:
  void ShowWay() const;
  float m_sinceLook = 0;
};
