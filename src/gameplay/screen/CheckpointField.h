#pragma once

#include "characters/checkpoints/CheckpointManager.h"
#include "engine/interface/TextField.h"

// The number of the checkpoint where the player is, counted from 1. He may write another one, and asks to be there.
class CheckpointField : public TextField {
 public:
  struct Settings {
    At at;
  };
  void Build(const Settings& settings);

  Ref<CheckpointManager> m_course;
  Event<int> OnAsked;  // counted from 0; there may be none of that number

  void Clicked(const Touch& touch) override;

 protected:
  void Wake() override { OnEdited.Add(*this, &CheckpointField::Ask); }
  void Frame() override;

 private:
  void Ask(const std::string& number);
};
