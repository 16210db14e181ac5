#pragma once

// What a switch can set going.
class ISwitchTarget {
 public:
  virtual ~ISwitchTarget() = default;
  virtual void Activate() = 0;
};
