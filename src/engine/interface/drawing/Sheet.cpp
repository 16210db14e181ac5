/*
 * Packs letters, icons and discs into one large texture, and draws each only when it is first
 * asked for. A request is rounded to a key and looked up; if it is new, its picture is drawn,
 * placed where the columns are least filled, and remembered by its region. When no room is left,
 * the whole sheet is wiped and filled again on demand, and the generation goes up, as all earlier
 * regions are then void. Portraits of models are spread over frames and outlive a wipe.
 */
#include "engine/interface/drawing/Sheet.h"

#include "engine/graphics/Screen.h"
#include "engine/models/Portrait.h"
#include "engine/program/Log.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"

#include <array>
#include <cmath>
#include <optional>
#include <span>
#include <unordered_map>
#include <utility>

namespace {

constexpr int kWidth = 2048, kHeight = 4096;
// A sheet just cleared has room for this height below the white patch, so the second try in Add
// succeeds instead of clearing for ever.
constexpr int kTallest = kHeight / 2;
constexpr int kGap = 1;     // stays clear, as neighbouring pixels are blended
constexpr int kColumn = 8;  // pixels that are taken down to the same row

constexpr int kWorkInAFrame = 1'000'000;  // on pictures of models: some 4 ms

class TheSheet {
 public:
  TheSheet() { Clear(); }

  Region Add(const Picture& picture) {
    if (picture.width <= 0 || picture.height <= 0) return {};
    const int width = picture.width + 2 * kGap, height = picture.height + 2 * kGap;
    if (width > kWidth || height > kTallest) {
      Log::Error("a picture of {} x {} pixels is too large for the interface", picture.width, picture.height);
      return {};
    }
    const std::span<int> columns = FindPlace(width);
    const int top = std::ranges::max(columns);
    if (top + height > kHeight) {
      Clear();
      return Add(picture);
    }
    // The clear row at the bottom is shared with the next picture: one of 4 rows at the top has a
    // frame of 6, but the next frame starts at row 5.
    std::ranges::fill(columns, top + height - kGap);
    const auto left = static_cast<int>(columns.data() - m_ends.data()) * kColumn;
    Picture framed(width, height);  // also wipes away what was there before the sheet began anew
    for (int row = 0; row < picture.height; ++row)
      std::copy_n(&picture.pixels[static_cast<std::size_t>(row) * static_cast<std::size_t>(picture.width)],
                  picture.width, &framed.At(kGap, row + kGap));
    m_texture.Write(left, top, framed);
    return {Vec2(left + kGap, top + kGap), Vec2(picture.width, picture.height)};
  }

  // References that Letter, Icon and Disc have returned die here with the maps, so they mustn't be
  // held across another request.
  void Clear() {
    ++generation;
    m_ends.fill(0);
    letters.clear();
    icons.clear();
    discs.clear();
    white = Add(Picture(4, 4, Colours::White));
  }

  const Texture& GetTexture() const { return m_texture; }

  // None: it isn't finished yet. What is saved as a file waits for nothing.
  const Picture* PortraitOf(uint64_t key, Sprite sprite, int width, int height) {
    // The first request in a new frame gets the whole allowance again.
    if (std::exchange(m_lastFrame, Time::FrameCount()) != Time::FrameCount()) m_work = kWorkInAFrame;
    // One portrait is in the making at a time, and it may be for another key. That one is finished
    // first, then the loop goes on to the one asked for while there is work left.
    while (!m_portraits.contains(key)) {
      if (Screen::IsReading()) {
        m_portraits[key] = sprite.Draw(width, height);
      } else if (m_work <= 0) {
        ++missing;
        return nullptr;
      } else {
        if (!m_begun) m_begun.emplace(key, Portrait(Model::Named(sprite.ModelName()), width, height));
        if (!m_begun->second.Draw(m_work)) continue;
        m_portraits[m_begun->first] = m_begun->second.Take();
        m_begun.reset();
      }
    }
    return &m_portraits[key];
  }

  std::unordered_map<uint64_t, LetterPicture> letters;
  std::unordered_map<uint64_t, Region> icons;
  std::unordered_map<int, Region> discs;
  Region white;
  int generation = 0;
  int missing = 0;

 private:
  // The columns where something so wide stands highest, below all that is there.
  std::span<int> FindPlace(int width) {
    // Rounded up: 20 pixels take 3 columns. The deepest of them decides how low the picture must
    // go, and among equal places the leftmost wins.
    const auto count = static_cast<std::size_t>((width + kColumn - 1) / kColumn);
    const std::span<int> all(m_ends);
    std::span<int> best = all.first(count);
    for (std::size_t i = 1; i + count <= all.size(); ++i)
      if (std::ranges::max(all.subspan(i, count)) < std::ranges::max(best)) best = all.subspan(i, count);
    return best;
  }

  Texture m_texture{Picture(kWidth, kHeight), {.edge = Texture::Edge::Clamp, .miniatures = false}};
  std::array<int, kWidth / kColumn> m_ends{};         // how far down each column is used
  std::unordered_map<uint64_t, Picture> m_portraits;  // of models: they are kept when the sheet begins anew
  std::optional<std::pair<uint64_t, Portrait>> m_begun;
  int m_work = 0;  // that is left for them in this frame
  int m_lastFrame = -1;
};

TheSheet& The() {
  static TheSheet& sheet = *new TheSheet;  // the screen is closed before statics end
  return sheet;
}

// Each scene has all of it to itself.
const bool g_startsAnew = (Loop::Join(Turn::SceneGone,
                                      [] {
                                        if (Screen::IsOpen()) The().Clear();
                                      }),
                           true);

Picture Whitened(const Coverage& coverage) {
  Picture picture(coverage.width, coverage.height);
  // Copies the share into all four bytes: 128 becomes 0x80808080, which is white at half alpha,
  // multiplied by it. The ink of the quad gives the colour later.
  for (std::size_t i = 0; i < picture.pixels.size(); ++i) picture.pixels[i] = coverage.shares[i] * 0x01010101u;
  return picture;
}

}  // namespace

const LetterPicture& Sheet::Letter(const Font& font, Font::Glyph glyph, float pixels, float outlinePixels) {
  const auto quarters = [](float length) { return static_cast<uint64_t>(std::lround(length * 4)); };
  // From the top: 4 bits for the font, 4 for the face, 24 for the glyph, and 16 each for size and
  // outline in quarters of a pixel. Sizes 20 and 20.1 both give 80 and share a picture.
  const uint64_t key = static_cast<uint64_t>(font.Number()) << 60 | uint64_t{glyph.face} << 56 |
                       uint64_t{glyph.index} << 32 | (quarters(pixels) & 0xFFFF) << 16 |
                       (quarters(outlinePixels) & 0xFFFF);
  const auto found = The().letters.find(key);
  if (found != The().letters.end()) return found->second;
  const Coverage drawn = font.Draw(glyph, pixels, outlinePixels);
  // Add may clear the maps, so the entry is made only after it.
  const Region region = The().Add(Whitened(drawn));
  // FreeType's top counts upwards from the baseline: 10 with a height of 14 puts the lower edge at
  // -4.
  return The().letters[key] = {region, Vec2(drawn.left, drawn.top - drawn.height)};
}

const Region& Sheet::Icon(Sprite sprite, int width, int height) {
  const uint64_t key =
      uint64_t{sprite.Index()} << 32 | static_cast<uint64_t>(width) << 16 | static_cast<uint64_t>(height);
  const auto found = The().icons.find(key);
  if (found != The().icons.end()) return found->second;
  if (!sprite.ModelName().empty()) {
    const Picture* portrait = The().PortraitOf(key, sprite, width, height);
    static const Region kMissing;
    // This isn't entered in the icons, so the next call asks for the portrait again.
    if (!portrait) return kMissing;
    const Region region = The().Add(*portrait);
    return The().icons[key] = region;
  }
  const Region region = The().Add(sprite.Draw(width, height));
  return The().icons[key] = region;
}

const Region& Sheet::Disc(float radius) {
  const int quarters = static_cast<int>(std::lround(radius * 4));
  const auto found = The().discs.find(quarters);
  if (found != The().discs.end()) return found->second;
  const float exact = static_cast<float>(quarters) / 4;
  // A radius of 8.3 is 33 quarters, so 8.25, and the picture is 9 + 2 = 11 wide. With the middle
  // one pixel from the edges, it holds a quarter of the disc and a clear rim, as Painter::RoundBox
  // expects.
  const int width = static_cast<int>(std::ceil(exact)) + 2;
  Curves circle;
  circle.AddEllipse(Vec2(1), Vec2(exact));
  const Region region = The().Add(Whitened(circle.Fill(width, width)));
  return The().discs[quarters] = region;
}

const Region& Sheet::White() { return The().white; }
const Texture& Sheet::GetTexture() { return The().GetTexture(); }
int Sheet::MissingCount() { return The().missing; }
int Sheet::Generation() { return The().generation; }
