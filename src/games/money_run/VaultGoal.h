#pragma once

#include "games/money_run/G67_TutorialSteps.h"

class G67_Enemy;

// The plate that tells the player what to do next: after his lessons, until he has been in the vault once. When a giant
// comes, that goes first.
class VaultGoal : public Component {
 public:
  Ref<Object> m_plate;
  Ref<Text> m_text;  // that of the lessons, too
  Ref<const Transform> m_player;

 protected:
  void Begin() override;
  void Frame() override;

 private:
  const char* Goal() const;
  bool GiantComes() const;

  std::vector<Ref<G67_Enemy>> m_giants;  // that were sent
  const char* m_shown = nullptr;
};
