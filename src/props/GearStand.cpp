/*
 * Sets up a Stall showing the first three tools, and adds GearShopOpener because the stall itself
 * gets no `use`.
 */
#include "props/GearStand.h"

#include "gameplay/gear/GearShopPopup.h"
#include "props/Stall.h"

void GearStand::Build(const Settings& settings) {
  std::vector<std::string> shown;
  for (const GearData_SO& gear : settings.gears->gearsData)
    if (shown.size() < 3) shown.push_back(gear.gearsData.m_icon.ModelName());
  With<Stall>().Build({.at = settings.at, .yaw = settings.yaw, .offers = "Tools", .shown = shown});
  With<GearShopOpener>();
}
