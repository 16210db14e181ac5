#pragma once

// A component whose object moves as one thing, with all colliders on it and below it.
class MovesAsOne {
 public:
  virtual ~MovesAsOne() = default;
};
