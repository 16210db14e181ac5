#pragma once

enum class DebuffType { BEES, MEDUSA };  // turned about by a swarm; turned to stone

class DebuffTarget {
 public:
  virtual ~DebuffTarget() = default;
  virtual void ApplyDebuff(float duration, DebuffType type) = 0;
};
