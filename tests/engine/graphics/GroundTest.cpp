/*
 * Paints each ground and measures its lowest colour channel: it must be bright enough to leave a
 * tint recognisable, uneven enough to show movement, and without a visible edge where copies meet.
 */
#include "engine/graphics/Ground.h"

#include <gtest/gtest.h>

namespace {

TEST(Ground, LeavesTheColourAndShowsNoSeam) {
  for (const Ground ground :
       {Ground::Tiles, Ground::Boards, Ground::Slabs, Ground::Grass, Ground::Sand, Ground::Rock}) {
    SCOPED_TRACE(static_cast<int>(ground));
    const TextureRef texture = PaintGround(ground);
    const Picture& picture = texture->GetPicture();
    const int size = picture.width;
    const auto shade = [&](int x, int y) { return static_cast<float>(picture.At(x, y) & 255) / 255; };
    // How much neighbouring rows and columns differ, on average.
    const auto steps = [&](int column) {
      // The last column is followed by the first, so steps(size - 1) measures the seam between two
      // copies laid side by side or one above the other.
      const int next = (column + 1) % size;
      float across = 0, along = 0;
      for (int i = 0; i < size; ++i) {
        across += std::abs(shade(column, i) - shade(next, i)) / static_cast<float>(size);
        along += std::abs(shade(i, column) - shade(i, next)) / static_cast<float>(size);
      }
      return Vec2(across, along);
    };
    float sum = 0;
    Vec2 largest(0);
    for (int i = 0; i + 1 < size; ++i) {
      for (int y = 0; y < size; ++y) sum += shade(i, y);
      largest = glm::max(largest, steps(i));
    }
    EXPECT_GT(sum / static_cast<float>(size * size), 0.88f);
    EXPECT_GT(largest.x + largest.y, 0.02f) << "nothing to judge speed by";
    // The seam may differ little more than the strongest step inside: with 0.05 there, up to 0.075
    // is allowed.
    EXPECT_LE(steps(size - 1).x, largest.x * 1.3f + 0.01f);
    EXPECT_LE(steps(size - 1).y, largest.y * 1.3f + 0.01f);
  }
}

}  // namespace
