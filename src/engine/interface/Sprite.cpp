/*
 * Turns names into small indices and draws what they stand for. The constructor looks a name up or
 * adds it to one table shared by all sprites; nothing is read from disk until Size or Draw needs
 * an icon, and the parsed drawing then stays in the table. Names that begin with "model/" take
 * another path: they have a fixed size and are drawn as a portrait of the model.
 */
#include "engine/interface/Sprite.h"

#include "engine/data/DataPlace.h"
#include "engine/interface/drawing/Drawing.h"
#include "engine/models/Portrait.h"
#include "engine/program/Folders.h"
#include "engine/program/Log.h"

#include <deque>
#include <fstream>
#include <map>
#include <memory>

namespace {

struct Known {
  std::string name;
  std::unique_ptr<Drawing> drawing;  // read when it is first needed
};

std::deque<Known>& All() {
  // The one nameless entry at the start takes index 0, which stands for no sprite. A deque keeps
  // references to its entries valid when more are pushed at the end, and Name() and DrawingOf()
  // hand such references out.
  static std::deque<Known> all(1);  // sprites are also made by statics
  return all;
}

constexpr std::string_view kModel = "model/";
constexpr Vec2 kModelSize{128};

std::filesystem::path FileOf(std::string_view name) {
  if (name.starts_with(kModel)) return Folders::Assets() / "models" / (std::string(name.substr(kModel.size())) + ".json");
  return Folders::Assets() / "icons" / (std::string(name) + ".svg");
}

const Drawing& DrawingOf(uint16_t index) {
  Known& known = All()[index];
  if (known.drawing) return *known.drawing;
  std::ifstream file(FileOf(known.name));
  const std::string text{std::istreambuf_iterator<char>(file), {}};
  try {
    if (!file) throw std::runtime_error("there is no such file");
    known.drawing = std::make_unique<Drawing>(text);
  } catch (const std::exception& error) {
    Log::Error("the icon '{}' can't be read: {}", known.name, error.what());
    // The frame is kept like a drawing that was read, so a broken icon is logged once and not at
    // every use.
    known.drawing = std::make_unique<Drawing>(
        "<svg viewBox='0 0 64 64'><rect x='4' y='4' width='56' height='56' fill='none' stroke='magenta' "
        "stroke-width='6'/></svg>");
  }
  return *known.drawing;
}

}  // namespace

Sprite::Sprite(std::string_view name) {
  if (name.empty()) return;
  static std::map<std::string, uint16_t, std::less<>> indices;
  const auto found = indices.find(name);
  if (found != indices.end()) {
    m_index = found->second;
    return;
  }
  m_index = static_cast<uint16_t>(All().size());
  All().push_back({std::string(name), nullptr});
  indices.emplace(name, m_index);
}

// Looks at the disk and not at the table: a sprite can be made from a name that has no file.
bool Sprite::Exists(std::string_view name) { return std::filesystem::is_regular_file(FileOf(name)); }

const std::string& Sprite::Name() const { return All()[m_index].name; }

std::string Sprite::ModelName() const { return Name().starts_with(kModel) ? Name().substr(kModel.size()) : ""; }

Vec2 Sprite::Size() const { return !m_index ? Vec2(0) : ModelName().empty() ? DrawingOf(m_index).Size() : kModelSize; }

Picture Sprite::Draw(int width, int height) const {
  const std::string model = ModelName();
  if (model.empty()) return DrawingOf(m_index).Draw(width, height);
  Portrait portrait(Model::Named(model), width, height);
  int work = std::numeric_limits<int>::max();
  portrait.Draw(work);
  return portrait.Take();
}

// An empty text is no failure; it gives the sprite with index 0.
void ReadData(const DataPlace& place, Sprite& sprite) {
  if (!place.Text().empty() && !Sprite::Exists(place.Text())) place.Fail("there is no icon '" + place.Text() + "'");
  sprite = Sprite(place.Text());
}
