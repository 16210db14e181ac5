/*
 * Opens the fonts named in the settings through FreeType and turns letters into coverage pictures.
 * The first call of Named loads all of them, and they stay for as long as the program runs. A text
 * then finds a glyph for each letter, measures it and has it drawn. A glyph holds the index of a
 * face, so it belongs to the font that found it. Drawing sets the size of the shared face, while
 * measuring uses the face's own units and doesn't depend on that size.
 */
#include "engine/interface/drawing/Font.h"

#include "engine/data/Asset.h"
#include "engine/interface/drawing/FreeType.h"
#include "engine/program/Folders.h"
#include "engine/program/Log.h"

#include <cstdlib>
#include <filesystem>
#include <map>
#include <sstream>

namespace fs = std::filesystem;

namespace {

struct FontSettings {
  std::vector<std::string> files;  // the later ones lend the letters that the first doesn't have
  float boldness = 0;              // makes every stroke thicker and rounder
};

// The game's own fonts, then those that are installed.
std::string FindFile(const std::string& name) {
  // The game's folder comes first, so its file wins over an installed one of the same name.
  std::vector<fs::path> folders{Folders::Assets() / "fonts"};
  const char* shared = std::getenv("XDG_DATA_DIRS");
  std::istringstream list(shared && *shared ? shared : "/usr/local/share:/usr/share");
  for (std::string folder; std::getline(list, folder, ':');) folders.push_back(fs::path(folder) / "fonts");
  for (const fs::path& folder : folders) {
    std::error_code none;
    for (auto entry = fs::recursive_directory_iterator(folder, none); entry != fs::recursive_directory_iterator();
         entry.increment(none))
      if (entry->path().filename() == name) return entry->path();
  }
  return "";
}

}  // namespace

const Font& Font::Named(const std::string& name) {
  static const auto fonts = [] {
    std::map<std::string, Font> made;
    for (const auto& [key, settings] : ReadAsset<std::map<std::string, FontSettings>>("data/fonts")) {
      Font& font = made[key];
      // Counted from 1 in the order of the keys. Sheet::Letter puts it in the top four bits of its
      // key, so numbers up to 15 stay apart.
      font.m_number = static_cast<int>(made.size());
      font.m_boldness = settings.boldness;
      for (const std::string& file : settings.files) {
        FT_Face face = nullptr;
        if (FT_New_Face(FreeType(), FindFile(file).c_str(), 0, &face) != 0) {
          Log::Warning("the font '{}' isn't installed", file);
          continue;
        }
        font.m_faces.push_back({face, static_cast<float>(face->units_per_EM)});
      }
      // The font stays in the map without a face: Advance then gives half the text size for each
      // letter, and Draw gives nothing.
      if (font.m_faces.empty()) {
        Log::Error("none of the files of the font '{}' is there", key);
        continue;
      }
      const Face& first = font.m_faces.front();
      if (FT_Load_Char(first.face, 'H', FT_LOAD_NO_SCALE) == 0)
        font.m_capHeight = static_cast<float>(first.face->glyph->metrics.horiBearingY) / first.units;
    }
    return made;
  }();
  const auto found = fonts.find(name.empty() ? "game" : name);
  if (found != fonts.end()) return found->second;
  Log::Warning("there is no font '{}'", name);
  return fonts.at("game");
}

// The first face that has the letter wins. FreeType answers 0 for a letter it doesn't find, and
// glyph 0 of the first face is its sign for a missing one.
Font::Glyph Font::Find(char32_t letter) const {
  for (std::size_t i = 0; i < m_faces.size(); ++i)
    if (const FT_UInt index = FT_Get_Char_Index(m_faces[i].face, letter)) return {static_cast<uint16_t>(i), index};
  return {};
}

float Font::Advance(Glyph glyph) const {
  if (m_faces.empty()) return 0.5f;
  const Face& face = m_faces[glyph.face];
  if (FT_Load_Glyph(face.face, glyph.index, FT_LOAD_NO_SCALE) != 0) return 0;
  // Draw thickens the letter by half the boldness on either side, so it is wider by the whole.
  return static_cast<float>(face.face->glyph->advance.x) / face.units + m_boldness;
}

Coverage Font::Draw(Glyph glyph, float pixels, float outlinePixels) const {
  if (m_faces.empty()) return {};
  FT_Face face = m_faces[glyph.face].face;
  // At 72 dots per inch a point is a pixel, so 20 pixels are passed as 1280 64ths. The height 0
  // means the same as the width.
  FT_Set_Char_Size(face, Subpixels(pixels), 0, 72, 72);
  FT_Glyph shape = nullptr;
  if (FT_Load_Glyph(face, glyph.index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
      FT_Get_Glyph(face->glyph, &shape) != 0)
    return {};
  // With a boldness of 0.04, 50 pixels and an outline of 2, each side grows by 1 + 2 = 3 pixels.
  if (const float thicker = m_boldness / 2 * pixels + outlinePixels; thicker > 0) {
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(FreeType(), &stroker);
    FT_Stroker_Set(stroker, Subpixels(thicker), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&shape, stroker, false, true);
    FT_Stroker_Done(stroker);
  }
  Coverage coverage;
  if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
    const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
    const FT_Bitmap& bitmap = drawn->bitmap;
    coverage = {static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), drawn->left, drawn->top, {}};
    for (unsigned row = 0; row < bitmap.rows; ++row) {
      const uint8_t* from = bitmap.buffer + static_cast<std::ptrdiff_t>(row) * bitmap.pitch;
      coverage.shares.insert(coverage.shares.end(), from, from + bitmap.width);
    }
  }
  // The conversion put a bitmap in place of the shape, or left it alone if it failed; either way
  // one release is due.
  FT_Done_Glyph(shape);
  return coverage;
}
