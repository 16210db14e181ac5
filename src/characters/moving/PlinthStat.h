#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Component.h"

#include <algorithm>
#include <limits>
#include <string>

// A number that describes a character, such as its speed: a base value with bonuses, and perhaps a cap.
class PlinthStat : public Component {
 public:
  std::string m_name;
  Event<double> OnStatChange;  // with the value as it would be without the cap

  double Value() const { return std::min(Uncapped(), m_cap); }
  double Uncapped() const { return (m_baseValue + m_additive) * m_multiplier + m_flat; }

  void Init();  // back to the base value; the cap stays
  void SetBase(double base) { Change(m_baseValue, base); }
  void AddAdditive(double amount) { Change(m_additive, m_additive + amount); }
  void Multiply(double factor) { Change(m_multiplier, m_multiplier * factor); }
  void AddFlat(double amount) { Change(m_flat, m_flat + amount); }  // whatever the multiplier
  void AddClamp(double cap) { Change(m_cap, std::min(m_cap, cap)); }

 private:
  void Change(double& part, double to);

  double m_baseValue = 0;
  double m_additive = 0;
  double m_multiplier = 1;
  double m_flat = 0;
  double m_cap = std::numeric_limits<double>::max();
};
