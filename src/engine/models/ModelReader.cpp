#include "engine/data/Asset.h"
#include "engine/models/Model.h"
#include "engine/program/Log.h"

#include <cstring>
#include <set>

namespace {

enum class Form { Box, Sphere, Capsule, Cylinder, Cone, Torus, Wedge, Star, Heart, Arrow, Gem, Disc, Lathe, Extrude };

// Each form takes what it needs of the measures.
struct ShapeEntry {
  Form form = Form::Box;
  Vec3 size{1};
  float radius = 0.5f;
  float height = 1;
  float thickness = 0.2f;
  float topRadius = 0;
  float bevel = 0.05f;
  int sides = 16;  // of what is round; the points of a star
  std::vector<Vec2> outline;

  Vec3 at{0};
  Vec3 turn{0};
  Vec3 scale{1};
  std::string colour = "white";
  std::string top;       // a second colour, blended in towards the top
  std::string material;  // one of the model's; none: plain
  bool both = false;     // the same again on the other side of the part
};

struct PartEntry {
  std::string name = "model";
  std::string on;  // the part that it hangs on; none for the first
  Vec3 at{0};
  Vec3 turn{0};
  std::vector<ShapeEntry> shapes;
  bool both = false;     // "left ...": makes the right one too
  bool instead = false;  // in a model that is like another: the shapes take the place of that one's
};

struct MaterialEntry {
  std::string colour = "white";
  float glow = 0;
};

struct ModelFile {
  std::string like;                            // another model, which this one changes
  std::vector<std::string> with;               // pieces: small models whose shapes join its own
  std::map<std::string, std::string> colours;  // names for the shapes' colours
  std::map<std::string, MaterialEntry> materials;
  std::vector<PartEntry> parts;
  std::vector<ShapeEntry> shapes;  // of a model with a single part
  std::optional<Vec2> seenFrom;    // on its picture: degrees from above and from its left
};

MeshData MakeForm(const ShapeEntry& shape) {
  switch (shape.form) {
    case Form::Box: return Shapes::Box(shape.size, shape.bevel);
    case Form::Sphere: return Shapes::Sphere(shape.radius, shape.sides);
    case Form::Capsule: return Shapes::Capsule(shape.radius, shape.height, shape.sides);
    case Form::Cylinder: return Shapes::Cylinder(shape.radius, shape.height, shape.bevel, shape.sides);
    case Form::Cone: return Shapes::Cone(shape.radius, shape.height, shape.topRadius, shape.sides);
    case Form::Torus: return Shapes::Torus(shape.radius, shape.thickness, shape.sides);
    case Form::Wedge: return Shapes::Wedge(shape.size);
    case Form::Star: return Shapes::Star(shape.radius, shape.thickness, shape.sides);
    case Form::Heart: return Shapes::Heart(shape.radius * 2, shape.thickness);
    case Form::Arrow: return Shapes::Arrow(shape.size.z, shape.size.x, shape.size.y);
    case Form::Gem: return Shapes::Gem(shape.radius, shape.height, shape.sides);
    case Form::Disc: return Shapes::Disc(shape.radius, shape.sides);
    case Form::Lathe: return Shapes::Lathe(shape.outline, shape.sides);
    case Form::Extrude: return Shapes::Extrude(shape.outline, shape.thickness, shape.bevel);
  }
  return {};
}

// Shapes repeat their corners where a texture or an edge would need it. Without textures most can be one, and half
// the corners are half the work of drawing. Triangles that have thereby lost their area are left out.
MeshData Welded(const MeshData& data) {
  MeshData welded;
  const auto less = [](const Vertex& a, const Vertex& b) { return std::memcmp(&a, &b, sizeof(Vertex)) < 0; };
  std::map<Vertex, uint32_t, decltype(less)> known(less);
  const auto weld = [&](Vertex vertex) {
    vertex.uv = Vec2(0);
    vertex.at = glm::round(vertex.at * 1e4f) * 1e-4f + 0.0f;
    vertex.normal = glm::round(vertex.normal * 100.0f) * 0.01f + 0.0f;  // adding 0 makes one of both zeros
    const auto [place, isNew] = known.emplace(vertex, static_cast<uint32_t>(welded.vertices.size()));
    if (isNew) welded.vertices.push_back(vertex);
    return place->second;
  };
  for (std::size_t i = 0, slot = 0; i < data.indices.size(); i += 3) {
    for (; slot < data.slots.size() && data.slots[slot] == i; ++slot)
      welded.slots.push_back(static_cast<uint32_t>(welded.indices.size()));
    const uint32_t* corner = &data.indices[i];
    const Vec3 a = data.vertices[corner[0]].at, b = data.vertices[corner[1]].at, c = data.vertices[corner[2]].at;
    if (glm::length(cross(b - a, c - a)) < 1e-7f) continue;
    for (int j = 0; j < 3; ++j) welded.indices.push_back(weld(data.vertices[corner[j]]));
  }
  return welded;
}

std::string OtherSide(const std::string& name) { return name.starts_with("left ") ? "right " + name.substr(5) : name; }

}  // namespace

class ModelReader {
 public:
  explicit ModelReader(const std::string& name) {
    m_model.m_name = name;
    Add(name);
    Build();
    WarnOfUnusedColours();
  }
  Model Done() const { return m_model; }

 private:
  [[noreturn]] void Fail(const std::string& reason) const {
    throw DataError("assets/models/" + m_model.m_name + ".json: " + reason);
  }

  // A model of the same folder, if there is one of that name.
  static std::string Beside(const std::string& model, const std::string& name) {
    const std::string near = model.substr(0, model.rfind('/') + 1) + name;
    return records::AssetExists("models/" + near) ? near : name;
  }

  // What the file tells, on top of what the models do that it is made from.
  void Add(const std::string& name) {
    auto file = ReadAsset<ModelFile>("models/" + name);
    if (!file.like.empty()) Add(Beside(name, file.like));
    for (const std::string& piece : file.with) Add(Beside(name, "pieces/" + piece));
    if (file.seenFrom) m_model.m_seenFrom = *file.seenFrom;
    for (auto& [colour, value] : file.colours)
      if (m_colours.insert_or_assign(colour, value).second && name == m_model.m_name) m_ownColours.push_back(colour);
    for (auto& [material, entry] : file.materials) m_materials[material] = entry;
    if (!file.shapes.empty()) file.parts.push_back({.shapes = std::move(file.shapes)});
    for (PartEntry& part : file.parts) {
      if (part.both) AddPart(Mirrored(part));
      AddPart(std::move(part));
    }
  }

  void AddPart(PartEntry part) {
    const auto known = std::ranges::find(m_parts, part.name, &PartEntry::name);
    if (known == m_parts.end()) {
      m_parts.push_back(std::move(part));
      return;
    }
    if (part.instead) known->shapes.clear();
    std::ranges::move(part.shapes, std::back_inserter(known->shapes));
  }

  static PartEntry Mirrored(PartEntry part) {
    part.name = OtherSide(part.name);
    part.on = OtherSide(part.on);
    part.at.x = -part.at.x;
    part.turn *= Vec3(1, -1, -1);
    for (ShapeEntry& shape : part.shapes) Mirror(shape);
    return part;
  }

  static void Mirror(ShapeEntry& shape) {
    shape.at.x = -shape.at.x;
    shape.turn *= Vec3(1, -1, -1);
    shape.scale.x = -shape.scale.x;
  }

  void Build() {
    std::map<std::string, MeshData> slots;  // by material; that without a name comes first
    slots[""];
    for (const PartEntry& entry : m_parts) {
      const int parent = entry.on.empty() ? -1 : m_model.PartIndex(entry.on);
      if (parent < 0 && !(entry.on.empty() && m_model.m_parts.empty()))
        Fail("part '" + entry.name + "' hangs on '" + entry.on + "', which isn't there before it");
      const Mat4 place = (parent < 0 ? Mat4(1) : glm::inverse(m_model.m_parts[parent].toPart)) *
                         Placement(entry.at, Euler(entry.turn), kOne);
      const int index = static_cast<int>(m_model.m_parts.size());
      m_model.m_parts.push_back({entry.name, parent, entry.at, Euler(entry.turn), glm::inverse(place)});
      for (ShapeEntry shape : entry.shapes) {
        MeshData& slot = slots[shape.material];
        slot.Add(MakeShape(shape, place, index));
        if (!shape.both) continue;
        Mirror(shape);
        slot.Add(MakeShape(shape, place, index));
      }
    }
    if (static_cast<int>(m_model.m_parts.size()) > Mesh::kMaxParts) Fail("it has too many parts");

    MeshData mesh;
    for (const auto& [material, data] : slots) {
      if (data.indices.empty()) continue;
      m_model.m_materials.empty() ? mesh.Add(data) : mesh.AddSlot(data);
      m_model.m_materials.push_back(MakeMaterial(material));
    }
    m_model.m_mesh = Mesh::Make(Welded(mesh));
  }

  MeshData MakeShape(const ShapeEntry& shape, const Mat4& part, int index) const {
    MeshData data = MakeForm(shape);
    data.Scale(shape.scale).Turn(shape.turn);
    const Colour colour = FindColour(shape.colour);
    data.Paint(colour, shape.top.empty() ? colour : FindColour(shape.top));
    return data.Move(shape.at).Turn(glm::quat_cast(part)).Move(Vec3(part[3])).SetPart(index);
  }

  MaterialRef MakeMaterial(const std::string& name) const {
    if (name.empty()) return Material::Plain();
    const auto found = m_materials.find(name);
    if (found == m_materials.end()) Fail("there is no material '" + name + "'");
    return Material::Make({.colour = FindColour(found->second.colour), .glow = found->second.glow, .name = name});
  }

  // A wrong name, perhaps: it would change nothing.
  void WarnOfUnusedColours() const {
    std::set<std::string> used;
    for (const PartEntry& part : m_parts)
      for (const ShapeEntry& shape : part.shapes) used.insert({shape.colour, shape.top});
    for (const auto& [name, material] : m_materials) used.insert(material.colour);
    for (const std::string& colour : m_ownColours)
      if (!used.contains(colour))
        Log::Warning("assets/models/{}.json: nothing has the colour '{}'", m_model.m_name, colour);
  }

  Colour FindColour(const std::string& name) const {
    const auto found = m_colours.find(name);
    Colour colour;
    if (!Colour::Parse(found == m_colours.end() ? name : found->second, colour))
      Fail("there is no colour '" + name + "'");
    return colour;
  }

  std::map<std::string, std::string> m_colours;
  std::vector<std::string> m_ownColours;  // which no model has that it is made from
  std::map<std::string, MaterialEntry> m_materials;
  std::vector<PartEntry> m_parts;
  Model m_model;
};

static const bool g_readAtStart = AssetFile::ReadAtStart("models", [](const std::string& name) { Model::Named(name); });

const Model& Model::Named(const std::string& name) {
  static std::map<std::string, Model> models;
  const auto found = models.find(name);
  return found != models.end() ? found->second : models.emplace(name, ModelReader(name).Done()).first->second;
}
