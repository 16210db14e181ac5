#pragma once

#include <string>

// What the program asks of the machine it runs on.
class Device {
 public:
  static bool Online();                    // some network can be reached; looked up once a second
  static void PretendOnline(bool online);  // from now on, for simulations and tests

  static void OpenLink(const std::string& address);   // with whatever the player uses for it; not without a window
  static bool HasNetworkSettings() { return false; }  // a screen of the system's own: not on a desktop
  static void OpenNetworkSettings();
};
