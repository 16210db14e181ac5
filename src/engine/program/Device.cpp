/*
 * Tells whether a network runs, looking through the system's interfaces again only when the last
 * answer is over a second old; a pretended answer goes before that. Links are handed to SDL.
 */
#include "engine/program/Device.h"

#include "engine/graphics/Screen.h"
#include "engine/program/Log.h"

#include <SDL2/SDL_error.h>
#include <SDL2/SDL_misc.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <chrono>
#include <optional>

namespace {

std::optional<bool> g_pretended;

bool AnyNetworkRuns() {
  ifaddrs* all = nullptr;
  if (getifaddrs(&all) != 0) return true;  // nobody knows: don't lock the player out
  bool any = false;
  // An interface may come without an address and then doesn't count, nor does loopback, which runs
  // on a machine without any network.
  for (const ifaddrs* one = all; one; one = one->ifa_next)
    any |= one->ifa_addr && (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
  freeifaddrs(all);
  return any;
}

}  // namespace

bool Device::Online() {
  if (g_pretended) return *g_pretended;
  using Clock = std::chrono::steady_clock;
  static Clock::time_point lookedUp;
  static bool online = true;
  if (Clock::now() - lookedUp > std::chrono::seconds(1)) {
    online = AnyNetworkRuns();
    lookedUp = Clock::now();
  }
  return online;
}

void Device::PretendOnline(bool online) { g_pretended = online; }

void Device::OpenLink(const std::string& address) {
  Log::Info("opens {}", address);
  // Without a window the address is only logged, so a headless run opens nothing.
  if (Screen::Window() && SDL_OpenURL(address.c_str()) != 0) Log::Warning("it can't be opened: {}", SDL_GetError());
}

void Device::OpenNetworkSettings() { Log::Info("this system has no screen of its own for its network"); }
