/*
 * Puts a tool's model on a figure, and checks on loading that shovels, bags and food share no id.
 */
#include "games/prison_dig/Dig_Assets.h"

#include <set>

void Dig_ModelApplier::Apply(const ModelOffsetData& data, bool withOffsets) const {
  figure->Show(data.model);
  // Without offsets the figure keeps the place, turn and size it had.
  if (!withOffsets) return;
  Transform& place = figure->transform();
  place.SetLocalPosition(data.position);
  place.SetLocalEulerAngles(data.rotation);
  place.SetLocalScale(data.scale);
}

void Dig_Data::Loaded() const {
  // One set serves all three lists, so a bag can't take a shovel's id either.
  std::set<int> known;
  const auto check = [&known](const auto& tools) {
    for (const Dig_ItemTool_SO& tool : tools) {
      if (tool.itemId < 0) throw DataError(fmt::format("The prison's {} has no itemId", tool.itemName));
      if (!known.insert(tool.itemId).second)
        throw DataError(fmt::format("The prison's {} has an itemId that is taken: {}", tool.itemName, tool.itemId));
    }
  };
  check(shovelDataManager.shovelData);
  check(bagDataManager.bagData);
  check(foodDataManager.foodData);
}
