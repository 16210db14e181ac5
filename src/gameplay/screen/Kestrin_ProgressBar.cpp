/*
 * Measures how far somebody is from one end of the map along an axis, as a share of raceLength.
 */
#include "gameplay/screen/Kestrin_ProgressBar.h"

void Kestrin_ProgressBar::Begin() {
  m_bots.assign(mapController->ais.begin(), mapController->ais.end());
  RaceBar::Begin();
}

float Kestrin_ProgressBar::ToProgress(Vec3 position) const {
  // Relies on the order of Kestrin_Axis: NegY is 3, which is odd and so counts from mapEnd, and 3
  // / 2 = 1 picks y.
  const int way = static_cast<int>(axis);
  const Transform& origin = way % 2 == 0 ? *mapStart : *mapEnd;
  return (position - origin.Position())[way / 2] / raceLength;
}
