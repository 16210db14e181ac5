#pragma once

#include "gameplay/doors/Door.h"
#include "gameplay/using/CalculatorPopup.h"
#include "gameplay/using/InteractObj.h"

// Opened by hand, once, by whoever is on foot.
class InteractDoor : public InteractObj {
 public:
  Ref<Door> door;  // none: the one on its object

  void Interact() override;

 protected:
  void Wake() override;
};

// Opens for whatever carries the hit tag: a key, which is used up.
class DoorLock : public Component {
 public:
  Ref<Door> door;  // none: the one on its object

 protected:
  void TriggerEntered(Collider& other) override;
};

// Opens by itself when somebody walks up, and shuts after a while, once nobody is there.
class SwingDoor : public Visitors {
 public:
  SwingDoor() { m_tags = {kPlayerTag, kBotTag}; }

  Ref<Door> door;  // none: the one on its object
  float m_openSeconds = 5;  // 0: for good

 protected:
  void Came(Collider& who) override;

 private:
  void Close();
};

// Sets one thing going. It works once, until somebody enables it again.
class Switch : public InteractObj {
 public:
  Ref<ISwitchTarget> _activeObject;  // none: whoever listens
  Event<> OnUsed, OnReady;

  void Interact() override;
  void EnableTrigger();  // it works again
};

// A keypad. Its code is another one each time, and stands on signs elsewhere.
class PasswordDoor : public InteractObj {
 public:
  CalculatorData m_data;
  std::vector<Ref<Text>> digitTexts;  // one digit each
  Ref<CalculatorPopup> calculatorPopup;

  void Interact() override;

 protected:
  void Wake() override;
};
