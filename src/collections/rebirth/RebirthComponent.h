#pragma once

// What a rebirth means in a game. Part of its popup.
class RebirthComponent {
 public:
  virtual ~RebirthComponent() = default;
  virtual void Refresh(int rebirth) = 0;          // shows what belongs to this count
  virtual void ApplyRebirth(int rebirth) = 0;     // it has just happened
  virtual void SetupForRebirth(int rebirth) = 0;  // from now on, and after each start
};
