/*
 * Paints the pale textures of large floors by formula. For most grounds a function from a place in
 * metres to a brightness fills a Shades grid, strokes for tufts or pebbles may go over it, and
 * Make turns it into a texture. Everything has to repeat after kMetres, or seams would show where
 * the texture meets itself. Chance comes from Scatter alone, which depends only on its two
 * numbers, so a ground looks the same each time.
 */
#include "engine/graphics/Ground.h"

namespace {

constexpr int kPixels = 512;
constexpr float kMetres = 4, kPixel = kMetres / kPixels, kPi = std::numbers::pi_v<float>;

// From 0 to 1, the same in each run.
float Scatter(int x, int y) {
  // Unsigned numbers wrap around on overflow, which the mixing relies on; signed ones must not
  // overflow.
  uint32_t h = static_cast<uint32_t>(x) * 374761393u + static_cast<uint32_t>(y) * 668265263u;
  h = (h ^ (h >> 13)) * 1274126177u;
  return static_cast<float>((h ^ (h >> 16)) & 0xffff) / 65535;
}

// In C++ the remainder of a negative number is not positive, hence the second step: -1 of 512
// becomes 511.
int Wrapped(int value, int count) { return (value % count + count) % count; }

// How bright each spot is. What leaves it on one side comes in on the other.
class Shades {
 public:
  // Asks for the brightness at the middle of each pixel, from about 0.004 to 3.996 m, so the
  // functions get no negative places.
  template <class ShadeAt>
  explicit Shades(const ShadeAt& shadeAt) {
    for (int y = 0; y < kPixels; ++y)
      for (int x = 0; x < kPixels; ++x)
        At(x, y) = shadeAt((static_cast<float>(x) + 0.5f) * kPixel, (static_cast<float>(y) + 0.5f) * kPixel);
  }

  // Gets thinner towards its end.
  void Stroke(Vec2 from, Vec2 way, float wide, float shade) {
    // Discs set close enough to leave no gaps: a blade of 0.2 m is about 26 pixels long, so they
    // lie about one pixel apart.
    constexpr int kSteps = 24;
    for (int step = 0; step <= kSteps; ++step) {
      // From the full width down to a fifth: 0.018 m is 2.3 pixels at the start and under half a
      // pixel at the end.
      const float share = static_cast<float>(step) / kSteps, radius = wide * (1 - 0.8f * share) / kPixel;
      const Vec2 at = (from + way * share) / kPixel;
      const int reach = static_cast<int>(radius) + 1;
      for (int y = -reach; y <= reach; ++y)
        for (int x = -reach; x <= reach; ++x)
          if (static_cast<float>(x * x + y * y) <= radius * radius + 0.3f)
            At(static_cast<int>(at.x) + x, static_cast<int>(at.y) + y) = shade;
    }
  }

  TextureRef Make() {
    Picture picture(kPixels, kPixels);
    for (int y = 0; y < kPixels; ++y)
      for (int x = 0; x < kPixels; ++x) {
        // Rows are turned over: the largest y goes into the picture's first row.
        const float shade = At(x, kPixels - 1 - y);
        picture.At(x, y) = Colour(shade, shade, std::min(shade + 0.01f, 1.0f)).Packed();
      }
    return std::make_shared<const Texture>(std::move(picture));
  }

 private:
  float& At(int x, int y) {
    return m_shades[static_cast<std::size_t>(Wrapped(y, kPixels) * kPixels + Wrapped(x, kPixels))];
  }

  std::vector<float> m_shades = std::vector<float>(kPixels * kPixels);
};

// Large faint squares, also below grass and sand: players judge speed by them.
float Square(float x, float y, float light, float dark) {
  // Squares of 2 m, two each way in the texture, so that the pattern closes at its borders. At (1,
  // 3) the sum is 0 + 1, which is dark.
  return (static_cast<int>(x / 2) + static_cast<int>(y / 2)) % 2 ? dark : light;
}

float BoardAt(float x, float y) {
  constexpr float kWide = 0.5f;
  const int board = static_cast<int>(y / kWide);
  const float across = y - static_cast<float>(board) * kWide;
  // Each board has one joint along its length. The remainder finds the nearest repeat of it: with
  // a joint at 3.9 m, x = 0.1 is 0.2 m away across the border.
  const float fromEnd = std::abs(std::remainder(x - kMetres * Scatter(board, 7), kMetres));
  const float shade = 0.9f + 0.09f * Scatter(board, 3);
  if (across < 0.025f || fromEnd < 0.02f) return shade * 0.8f;
  if (across < 0.05f) return std::min(shade * 1.05f, 1.0f);
  // The waves repeat every 2 m along x. Along y they need not, since another board begins at the
  // border.
  const bool grain = std::sin(y * 60 + 2 * std::sin(x * kPi + static_cast<float>(board))) > 0.6f;
  return grain ? shade * 0.98f : shade;
}

float SlabAt(float x, float y) {
  constexpr float kLength = kMetres / 3;
  const int row = static_cast<int>(y);
  // Odd rows are shifted by half a slab. Wrapping gives the slab that crosses the border the same
  // number, and so the same shade, on both sides.
  const float along = std::fmod(x + (row % 2 ? kLength / 2 : 0), kMetres);
  const int slab = static_cast<int>(along / kLength);
  const float left = along - static_cast<float>(slab) * kLength, below = y - static_cast<float>(row);
  const float edge = std::min({left, kLength - left, below, 1 - below});
  const float shade = 0.93f + 0.05f * Scatter(slab, row);
  if (edge < 0.03f) return shade * 0.84f;
  // Darker at the left and lower edges, lighter at the others, which makes the slab look raised.
  if (edge < 0.06f) return std::min(left, below) < 0.06f ? shade * 0.95f : std::min(shade * 1.04f, 1.0f);
  return shade;
}

float SandAt(float x, float y) {
  const float bend = 0.12f * std::sin(x * kPi) + 0.05f * std::sin(2 * kPi * (x + y));
  // Six whole waves in 4 m along y, and the bend repeats after 2 m and 1 m, so the ripples meet at
  // the borders.
  const float ripple = std::sin(2 * kPi * (1.5f * y + bend));
  return Square(x, y, 0.975f, 0.95f) - 0.08f * std::max(ripple - 0.55f, 0.0f) + 0.02f * std::max(-ripple - 0.6f, 0.0f);
}

// Each piece is what lies nearest to its middle.
float RockAt(float x, float y) {
  constexpr int kPieces = 4;  // in a row
  const int column = static_cast<int>(x), row = static_cast<int>(y);
  float nearest = kInfinity, next = kInfinity, shade = 0;
  // A middle stays within its own square metre, so the neighbouring cells are searched as well.
  for (int j = row - 1; j <= row + 1; ++j)
    for (int i = column - 1; i <= column + 1; ++i) {
      // Wrapped numbers choose place and shade, so that a piece cut by the border matches its
      // other half.
      const int a = Wrapped(i, kPieces), b = Wrapped(j, kPieces);
      const Vec2 middle(static_cast<float>(i) + 0.1f + 0.8f * Scatter(a, b),
                        static_cast<float>(j) + 0.1f + 0.8f * Scatter(b, a + 9));
      const float away = glm::length(Vec2(x, y) - middle);
      // Must come before nearest changes. With nearest 0.5 and next 0.9, a distance of 0.3 makes
      // next 0.5, and then nearest 0.3.
      next = std::min(next, std::max(away, nearest));
      if (away >= nearest) continue;
      nearest = away;
      shade = 0.9f + 0.08f * Scatter(a + 5, b);
    }
  // Zero where two middles are equally near, which is the crack.
  const float edge = next - nearest;
  return edge < 0.05f ? shade * 0.8f : edge < 0.1f ? std::min(shade * 1.04f, 1.0f) : shade;
}

// Three blades each, the upright one longest; every third tuft is light, the others dark.
void AddTufts(Shades& shades) {
  for (int i = 0; i < 46; ++i)
    for (const float lean : {-0.07f, 0.0f, 0.07f})
      shades.Stroke(Vec2(Scatter(i, 1), Scatter(i, 2)) * kMetres + Vec2(lean / 2, 0), {lean, lean == 0 ? 0.2f : 0.15f},
                    0.018f, i % 3 ? 0.86f : 1);
}

// Strokes so short and wide that they look like stones.
void AddPebbles(Shades& shades) {
  for (int i = 0; i < 26; ++i)
    shades.Stroke(Vec2(Scatter(i, 5), Scatter(i, 6)) * kMetres, {0.03f, 0}, 0.02f + 0.02f * Scatter(i, 9),
                  i % 2 ? 0.88f : 1);
}

}  // namespace

// Paints anew in each call, so callers should keep the result.
TextureRef PaintGround(Ground ground) {
  switch (ground) {
    case Ground::Tiles: return Textures::Checker(Colours::White, Colour(0.945f, 0.95f, 0.96f));
    case Ground::Boards: return Shades(BoardAt).Make();
    case Ground::Rock: return Shades(RockAt).Make();
    case Ground::Slabs: {
      Shades slabs(SlabAt);
      AddPebbles(slabs);
      return slabs.Make();
    }
    case Ground::Sand: {
      Shades sand(SandAt);
      AddPebbles(sand);
      return sand.Make();
    }
    case Ground::Grass: {
      Shades grass([](float x, float y) { return Square(x, y, 0.975f, 0.925f); });
      AddTufts(grass);
      return grass.Make();
    }
  }
  return Textures::White();
}
