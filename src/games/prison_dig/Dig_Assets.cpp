#include "games/prison_dig/Dig_Assets.h"

void Dig_ModelApplier::Apply(const ModelOffsetData& data, bool withOffsets) const {
  figure->Show(data.model);
  if (!withOffsets) return;
  Transform& place = figure->transform();
  place.SetLocalPosition(data.position);
  place.SetLocalEulerAngles(data.rotation);
  place.SetLocalScale(data.scale);
}
