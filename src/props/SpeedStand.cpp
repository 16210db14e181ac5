/*
 * Sets up a Stall decorated with three speed coils, whose `use` shows the speed shop unless that
 * is open already.
 */
#include "props/SpeedStand.h"

#include "props/Stall.h"

void SpeedStand::Build(const Settings& settings) {
  With<Stall>().Build({.at = settings.at,
                       .yaw = settings.yaw,
                       .offers = "Speed",
                       .model = settings.model,
                       .shown = {"speed-coil", "speed-coil", "speed-coil"},
                       .use = [shop = settings.shop] {
                         if (!shop->isShow) shop->Show();
                       }});
}
