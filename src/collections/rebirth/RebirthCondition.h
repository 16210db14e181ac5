#pragma once

#include <string>

// What the player has to reach for a rebirth. Part of its popup.
class RebirthCondition {
 public:
  virtual ~RebirthCondition() = default;
  virtual bool IsMet() = 0;
  virtual void RefreshProgress() = 0;        // shows how far he is
  virtual std::string WhatGoes() const = 0;  // "your coins": what a rebirth takes
};
