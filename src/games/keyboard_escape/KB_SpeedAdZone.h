#pragma once

#include "gameplay/using/AdPurchasableZone.h"
#include "ui/money/MoneyController.h"

// A pad that gives points of speed for an advertisement.
class KB_SpeedAdZone : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    double gives = 500;
    int ads = 1;
  };
  void Build(const Settings& settings);

  Ref<MoneyController> m_speed;
  Ref<AdPurchasableZone> m_zone;
  double m_speedAdd = 500;
  Ref<Text> m_speedText;
  Ref<Transform> m_tr;  // what it is written on

 protected:
  void Wake() override;
  void Begin() override;

 private:
  int m_ads = 1;
};
