/*
 * Paints textures from formulas, pixel by pixel, on the processor. Most go through Shared, which
 * looks for a living texture under a text made by Describe and only paints when there is none. The
 * formulas get u from left to right and v from bottom to top, both between 0 and 1, and those that
 * are to repeat are built to meet at the edges. White and the clouds take no parameters and are
 * kept for good after their first use.
 */
#include "engine/graphics/Texture.h"

#include <functional>
#include <map>

namespace {

// Equal descriptions share one texture, for as long as somebody uses it.
template <class Paint>
TextureRef Shared(const std::string& description, int width, int height, const Texture::Settings& settings,
                  const Paint& colourAt) {
  // Weak, so that the list keeps no texture alive. An entry whose texture is gone stays and is
  // filled again by the next equal call.
  static auto& textures = *new std::map<std::string, std::weak_ptr<const Texture>>;
  auto& known = textures[description];
  if (TextureRef texture = known.lock()) return texture;
  Picture picture(width, height);
  // Taken at the middle of each pixel. Row 0 is the top one, so v is turned round: with 64 rows,
  // it goes from 0.992 in the first to 0.008 in the last.
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      picture.At(x, y) = colourAt((static_cast<float>(x) + 0.5f) / static_cast<float>(width),
                                  1 - (static_cast<float>(y) + 0.5f) / static_cast<float>(height))
                             .Packed();
  auto texture = std::make_shared<const Texture>(std::move(picture), settings);
  known = texture;
  return texture;
}

// Whatever a formula depends on must be in this text, or calls that differ would get the same
// texture. Colours count as they are packed, since that is how they end up in the picture.
std::string Describe(const char* kind, Colour a, Colour b, float number = 0, float other = 0) {
  return std::string(kind) + " " + std::to_string(a.Packed()) + " " + std::to_string(b.Packed()) + " " +
         std::to_string(number) + " " + std::to_string(other);
}

// Also for negative values: -0.25 gives 0.75, so patterns go on evenly below 0.
float Fraction(float value) { return value - std::floor(value); }

// 0 outside, 1 inside, soft over about a pixel.
float Edge(float inside, float pixel) { return Clamp01(inside / pixel + 0.5f); }

}  // namespace

TextureRef Textures::White() {
  static const TextureRef white = std::make_shared<const Texture>(Picture(1, 1, Colours::White));
  return white;
}

TextureRef Textures::Checker(Colour a, Colour b, int cells) {
  // Cells are counted from the lower left, and an odd sum gets b: with 2 cells, u 0.75 and v 0.25
  // make 1 + 0. Only an even number of cells repeats without two equal ones side by side.
  return Shared(Describe("checker", a, b, static_cast<float>(cells)), 256, 256, {}, [=](float u, float v) {
    const float n = static_cast<float>(cells);
    return (static_cast<int>(u * n) + static_cast<int>(v * n)) % 2 ? b : a;
  });
}

TextureRef Textures::Stripes(Colour a, Colour b, int count, bool slanted) {
  return Shared(Describe("stripes", a, b, static_cast<float>(count), slanted), 128, 128, {}, [=](float u, float v) {
    // Where a point lies within its stripe's period. The middle half of it, from 0.25 to 0.75, is
    // b. With 4 stripes on 128 pixels, a period has 32 of them and a pixel is 4 / 128 of a period,
    // over which the edge is softened.
    const float along = Fraction((u + (slanted ? v : 0)) * static_cast<float>(count));
    return Colour(Lerp(a, b, Edge(0.25f - std::abs(along - 0.5f), static_cast<float>(count) / 128)));
  });
}

TextureRef Textures::Noise(Colour a, Colour b, int size, uint32_t seed) {
  return Shared(Describe("noise", a, b, static_cast<float>(size), static_cast<float>(seed)), 128, 128, {},
                [=](float u, float v) {
                  // A value from 0 to 1 for each corner of the grid, always the same for the same
                  // seed. The remainder makes the corner after the last one equal to the first, so
                  // the texture repeats without a seam. Size is a divisor here and must not be 0.
                  const auto corner = [=](int x, int y) {
                    uint32_t h = static_cast<uint32_t>(x % size) * 374761393u +
                                 static_cast<uint32_t>(y % size) * 668265263u + seed * 2246822519u;
                    h = (h ^ (h >> 13)) * 1274126177u;
                    return static_cast<float>((h ^ (h >> 16)) & 0xffff) / 65535;
                  };
                  const float x = u * static_cast<float>(size), y = v * static_cast<float>(size);
                  const int cellX = static_cast<int>(x), cellY = static_cast<int>(y);
                  // Flat at both ends, so that no creases show where cells meet: 0.25 becomes
                  // 0.156, while 0.5 stays.
                  const auto smooth = [](float t) { return t * t * (3 - 2 * t); };
                  const float s = smooth(Fraction(x)), t = smooth(Fraction(y));
                  return Colour(Lerp(a, b,
                                     Lerp(Lerp(corner(cellX, cellY), corner(cellX + 1, cellY), s),
                                          Lerp(corner(cellX, cellY + 1), corner(cellX + 1, cellY + 1), s), t)));
                });
}

TextureRef Textures::Gradient(Colour bottom, Colour top) {
  // Clamped, as repeating would blend the top colour into the bottom one at the edges. Nothing
  // changes across, so 4 pixels are wide enough.
  return Shared(Describe("gradient", bottom, top), 4, 64, {.edge = Texture::Edge::Clamp, .miniatures = false},
                [=](float, float v) { return Colour(Lerp(bottom, top, v)); });
}

TextureRef Textures::Glow(float hardness) {
  return Shared(Describe("glow", Colours::White, Colours::White, hardness), 64, 64, {.edge = Texture::Edge::Clamp},
                [=](float u, float v) {
                  // 1 at the middle of each side and more in the corners, so the rim is clear. A
                  // hardness of 2 keeps the spot full up to half of the way.
                  const float distance = 2 * glm::length(Vec2(u - 0.5f, v - 0.5f));
                  const float fade = Clamp01((1 - distance) * hardness);
                  return Colours::White.WithAlpha(fade * fade * (3 - 2 * fade));
                });
}

TextureRef Textures::Arrows(Colour arrow, Colour ground) {
  return Shared(Describe("arrows", arrow, ground), 64, 64, {}, [=](float u, float v) {
    // The farther from the middle, the lower v has to be for the same value: 0.5 at the centre
    // line, about 0.21 at the tips. So both arms trail behind and the arrow points up.
    const float along = Fraction(v + std::abs(u - 0.5f) * 0.8f);
    const float inside = std::min(0.17f - std::abs(along - 0.5f), 0.36f - std::abs(u - 0.5f));
    return Colour(Lerp(ground, arrow, Edge(inside, 1.5f / 64)));
  });
}

TextureRef Textures::Clouds() {
  static const TextureRef clouds = [] {
    constexpr int kWidth = 1024, kHeight = 256;
    // Heaps of puffs on a level base: where it stands, how large it is, how many puffs it has.
    struct Cloud {
      float x, base, size;
      int puffs;
    };
    constexpr Cloud kClouds[] = {{90, 215, 34, 5},  {250, 150, 22, 4}, {360, 225, 26, 5}, {500, 175, 38, 6},
                                 {640, 232, 20, 4}, {745, 120, 24, 4}, {830, 205, 36, 5}, {965, 165, 18, 3}};
    // Clear, but white, so that blending with neighbouring pixels doesn't darken the edges of
    // clouds.
    Picture picture(kWidth, kHeight, Colours::White.WithAlpha(0));
    for (const Cloud& cloud : kClouds)
      for (int y = 0; y < kHeight; ++y)
        for (int offset = -160; offset <= 160; ++offset) {
          // Rows are counted from the top, so up grows as y falls.
          const float across = static_cast<float>(offset), up = cloud.base - static_cast<float>(y);
          float inside = -100;  // pixels from the edge
          for (int puff = 0; puff < cloud.puffs; ++puff) {
            // Spread evenly between -1 and 1: five puffs stand at -0.8, -0.4, 0, 0.4 and 0.8.
            // Those farther out are smaller, and every second one is smaller still.
            const float place = 2 * (static_cast<float>(puff) + 0.5f) / static_cast<float>(cloud.puffs) - 1;
            const float radius = cloud.size * (1 - 0.55f * place * place) * (puff % 2 ? 0.82f : 1);
            const Vec2 from(across - place * cloud.size * 1.9f, up - radius * 0.35f);
            inside = std::max(inside, radius - glm::length(from));
          }
          // Cuts the puffs off 2 pixels below the base line, which makes the level underside.
          inside = std::min(inside, up + 2);
          // Skipped rather than written, as a clear pixel could wipe out a neighbouring cloud.
          if (inside <= -1) continue;
          // Clouds that cross an edge go on at the other one, so the band closes round the sky: 90
          // - 160 lands on 954.
          const int x = (static_cast<int>(cloud.x) + offset + kWidth) % kWidth;
          const Colour colour(Lerp(Colour::Hex(0xD9ECFC), Colours::White, up / cloud.size + 0.1f));
          picture.At(x, y) = colour.WithAlpha(Clamp01(inside * 0.5f + 0.5f)).Packed();
        }
    return std::make_shared<const Texture>(std::move(picture));
  }();
  return clouds;
}
