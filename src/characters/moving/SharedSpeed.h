#pragma once

#include "engine/data/NameId.h"
#include "engine/objects/Object.h"

#include <optional>
#include <vector>

// A speed in which many have a say: a base, and shares by name, which come, change and go in any order.
//
//   SharedSpeed& speed = WalkingSpeed(character);
//   speed.SetBase(6);           // metres a second: what he has trained
//   speed.Add("wings", 2);      // to the base
//   speed.Multiply("map", 3);   // all of that: 24
//   speed.Remove("wings");      // 18
//
// A share that is given again takes the place of the one before. Whoever gives one for a while removes it however that
// ends: `Visitors::Went` and `OnExit` also come when he dies, is teleported or switched off.
class SharedSpeed {
 public:
  // Kept up to date are the settings that are read while he moves. Only changes are added to them: others may have done
  // that, too, and take theirs back later.
  explicit SharedSpeed(std::vector<float*> settings) : m_settings(std::move(settings)) {}
  SharedSpeed(const SharedSpeed& other, std::vector<float*> settings)  // of a copy of him
      : m_settings(std::move(settings)), m_shares(other.m_shares), m_base(other.m_base), m_written(other.m_written) {}
  SharedSpeed(const SharedSpeed&) = delete;
  SharedSpeed& operator=(const SharedSpeed&) = delete;

  void SetBase(float base);
  void Add(NameId share, float metres);
  void Multiply(NameId share, float factor);
  void Remove(NameId share);
  float Value() const;  // never below 0

 private:
  struct Share {
    NameId name;
    float added = 0, factor = 1;
  };
  float& Base();
  Share& Named(NameId name);
  void Write();

  std::vector<float*> m_settings;
  std::vector<Share> m_shares;
  std::optional<float> m_base;  // none before the first change: as the first setting says
  float m_written = 0;
};

// Those of a character. Who climbs or jumps in a way of his own has a SharedSpeed for that.
SharedSpeed& WalkingSpeed(Object& who);
SharedSpeed& ClimbingSpeed(Object& who);
