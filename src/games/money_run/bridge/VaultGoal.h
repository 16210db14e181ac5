#pragma once

#include "characters/Visitors.h"
#include "games/money_run/screen/G67_TutorialSteps.h"

class G67_Enemy;

// The plate that tells the player what to do next: his lessons, then to run, until he has been in the vault once. When
// a giant comes, that goes first.
class VaultGoal : public Component {
 public:
  Ref<Object> m_plate;
  Ref<Text> m_text;
  Ref<Object> m_mark;  // over the vault; not while he is warned: it would hide the giant
  Ref<Object> m_player;
  Ref<Visitors> m_shopZone;

 protected:
  void Begin() override;
  void Frame() override;

 private:
  std::string_view Goal(bool isWarned) const;  // nothing, once he knows
  std::string_view Lesson() const;
  bool GiantComes() const;

  std::vector<Ref<G67_Enemy>> m_giants;  // that were sent
};
