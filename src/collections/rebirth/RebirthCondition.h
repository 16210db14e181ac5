#pragma once

// What the player has to reach for a rebirth. Part of its popup.
class RebirthCondition {
 public:
  virtual ~RebirthCondition() = default;
  virtual bool IsMet() = 0;
  virtual void RefreshProgress() = 0;  // shows how far he is
};
