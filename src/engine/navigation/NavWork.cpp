/*
 * Hashes the input, then reads or builds the tiles on a thread and hands over the ground once that
 * has ended.
 */
#include "engine/navigation/NavWork.h"

#include "engine/navigation/NavFile.h"

NavWork::NavWork(NavGeometry geometry, const NavSettings& settings, std::filesystem::path file)
    : m_input(HashOf(geometry, settings)),
      m_thread([this, settings, geometry = std::move(geometry), file = std::move(file)](const std::stop_token& stop) {
        std::optional<NavTiles> tiles = ReadNavTiles(file, m_input);
        if (!tiles) {
          tiles = BuildNavTiles(geometry, settings, stop);
          // After a stop nothing is written, and m_ground stays null.
          if (stop.stop_requested()) return;
          WriteNavTiles(file, m_input, *tiles);
        }
        m_ground = std::make_unique<NavGround>(std::move(*tiles));
      }) {}

std::unique_ptr<NavGround> NavWork::Take() {
  // A second call finds no thread to join and returns null.
  if (m_thread.joinable()) m_thread.join();
  return std::move(m_ground);
}
