/*
 * Keeps one byte of firmness for each cube of a grid and turns it into meshes, piece by piece.
 * Dig, Fill and Restore change cubes through SetLeft, which marks the touched pieces as stale; a
 * Redraw at their end rebuilds just those. For each stale piece a Mesher makes two meshes from the
 * same sides: one to be drawn, with shaded corners, and a simpler one for the collider. Questions
 * such as IsSolid read the bytes and not the meshes. Build comes before everything else, since it
 * sets the grid's size.
 */
#include "gameplay/digging/DiggableGround.h"

#include <algorithm>
#include <array>
#include <charconv>

// --- What a piece of it looks like ---

// What is drawn has darker corners: below the ground nothing else shows its shape. Sides without any, and what stops
// characters, are put together to as few rectangles as possible.
class DiggableGround::Mesher {
 public:
  // Does all the work: afterwards both meshes are ready to be taken. A piece at the far edge may
  // be smaller than kChunk: of 60 cubes in a row, the fourth piece gets 60 - 48 = 12.
  Mesher(const DiggableGround& ground, Cube first) : m_ground(ground), m_first(first) {
    m_size = glm::min(first + kChunk, ground.m_cubes) - first;
    for (int z = -1, i = 0; z <= kChunk; ++z)
      for (int y = -1; y <= kChunk; ++y)
        for (int x = -1; x <= kChunk; ++x, ++i) {
          const Cube cube = first + Cube(x, y, z);
          // Beyond the grid, whatever is lower than its top counts as solid, so the outer walls
          // and the bottom get no sides. Above the top is air, so the surface is drawn.
          const bool solid = ground.Holds(cube) ? ground.m_left[ground.Index(cube)] > 0 : cube.y < ground.m_cubes.y;
          m_solid[static_cast<std::size_t>(i)] = solid;
        }
    for (int axis = 0; axis < 3; ++axis)
      for (const bool far : {false, true})
        for (int layer = 0; layer < m_size[axis]; ++layer) AddLayer(axis, far, layer);
  }

  MeshData m_drawn, m_stops;

 private:
  static constexpr int kPadded = kChunk + 2;
  // How far apart neighbours along x, y and z are in m_solid: 1, 18 and 324. The constructor fills
  // it in this order, x fastest and then y, unlike the ground's own Index, where z comes before y.
  static constexpr std::array kStep{1, kPadded, kPadded* kPadded};
  using Sides = std::array<uint8_t, kChunk * kChunk>;  // 0, or what may be put together

  // The sides of one layer of cubes that look one way.
  void AddLayer(int axis, bool far, int layer) {
    // The three axes stay in cyclic order (y is followed by z and x), so that u, v and the axis
    // are always turned the same way. AddQuad relies on this for the order of its corners.
    m_axis = axis, m_u = (axis + 1) % 3, m_v = (axis + 2) % 3;
    m_far = far, m_layer = layer;
    Sides open{}, plain{};
    bool any = false;
    for (int j = 0; j < m_size[m_v]; ++j)
      for (int i = 0; i < m_size[m_u]; ++i) {
        // The + 1 steps over the border: the piece's first cube is at 1 + 18 + 324 = 343, not at
        // 0.
        const int at = (layer + 1) * kStep[Place(axis)] + (i + 1) * kStep[Place(m_u)] + (j + 1) * kStep[Place(m_v)];
        const int front = at + (far ? 1 : -1) * kStep[Place(axis)];
        // A side exists only between a solid cube and air. The border makes this right at the edge
        // of a piece too, where the cube in front belongs to the next one.
        if (!IsSolid(at) || IsSolid(front)) continue;
        any = true;
        const auto place = static_cast<std::size_t>(i + m_size[m_u] * j);
        // For the collider all sides are alike and are put together across kinds. For drawing, the
        // mark is the kind + 1, so only equal kinds join and 0 stays free for none; a kind's
        // number may therefore be 254 at most.
        open[place] = 1;
        Cube cube;
        cube[axis] = layer, cube[m_u] = i, cube[m_v] = j;
        const std::size_t index = m_ground.Index(m_first + cube);
        // A struck cube has its own brightness, and a side with neighbours in front has its own
        // corners. Neither can be stretched over a larger rectangle, so they are drawn one by one.
        const bool struck = m_ground.m_left[index] != m_ground.Whole(index);
        if (struck || HasCorners(front))
          AddSide(cube, index, front);
        else
          plain[place] = static_cast<uint8_t>(m_ground.m_kind[index] + 1);
      }
    if (!any) return;
    AddRectangles(m_stops, open);
    AddRectangles(m_drawn, plain);
  }

  static std::size_t Place(int axis) { return static_cast<std::size_t>(axis); }
  bool IsSolid(int place) const { return m_solid[static_cast<std::size_t>(place)]; }
  bool IsFilled(int front, int du, int dv) const {
    return IsSolid(front + du * kStep[Place(m_u)] + dv * kStep[Place(m_v)]);
  }
  // Looks at the 3 x 3 cubes in the layer before the side. The middle one is known to be air, so
  // it is the eight around it that count.
  bool HasCorners(int front) const {
    for (int du = -1; du <= 1; ++du)
      for (int dv = -1; dv <= 1; ++dv)
        if (IsFilled(front, du, dv)) return true;
    return false;
  }

  // One by itself: darker towards what it meets, and lighter where it was struck.
  void AddSide(Cube cube, std::size_t index, int front) {
    const Kind& kind = m_ground.m_kinds[m_ground.m_kind[index]];
    // The share of firmness that is gone: with 3 left of 4 it is 0.25, and the colour gets lighter
    // by 0.0875.
    const float struck = 1 - static_cast<float>(m_ground.m_left[index]) / kind.firmness;
    const Colour colour = kind.colour.Lighter(struck * 0.35f);
    std::array<float, 4> light;
    std::array<Vertex, 4> corners = Corners(cube[m_u], cube[m_v], 1, 1);
    for (std::size_t k = 0; k < 4; ++k) {
      // Corners go around the side as (-,-), (+,-), (+,+), (-,+), the same order as in Corners;
      // the two must agree, or the shade lands on the wrong corner.
      const int du = k == 1 || k == 2 ? 1 : -1, dv = k >= 2 ? 1 : -1;
      const bool a = IsFilled(front, du, 0), b = IsFilled(front, 0, dv), c = IsFilled(front, du, dv);
      // With both neighbours filled the diagonal one is hidden, so it counts as filled in any
      // case. The light is 1, 0.84, 0.68 or 0.52.
      light[k] = 1 - 0.16f * static_cast<float>(a && b ? 3 : a + b + c);
      corners[k].colour = Colour(Vec4(Vec3(colour) * light[k], 1));
    }
    // Cut where the shade bends the same way everywhere.
    if (light[0] + light[2] < light[1] + light[3]) std::rotate(corners.begin(), corners.begin() + 1, corners.end());
    AddQuad(m_drawn, corners);
  }

  // Takes the first side left, widens it along u as far as the mark is the same, then adds whole
  // rows along v. Rows of 1 1 2 and 1 1 1 give a 2 x 2 rectangle, the single 2, and the last 1
  // alone. It uses up the sides: they are all 0 afterwards.
  void AddRectangles(MeshData& mesh, Sides& sides) const {
    const int wide = m_size[m_u], high = m_size[m_v];
    for (int j = 0; j < high; ++j)
      for (int i = 0; i < wide; ++i) {
        const uint8_t what = sides[static_cast<std::size_t>(i + wide * j)];
        if (what == 0) continue;
        int across = 1, up = 1;
        while (i + across < wide && sides[static_cast<std::size_t>(i + across + wide * j)] == what) ++across;
        const auto row = [&](int k) { return sides.begin() + i + wide * k; };
        const auto isSame = [what](uint8_t other) { return other == what; };
        while (j + up < high && std::all_of(row(j + up), row(j + up) + across, isSame)) ++up;
        // What is covered is cleared, or the later rounds of the loop would lay further rectangles
        // over it.
        for (int k = j; k < j + up; ++k) std::fill_n(row(k), across, uint8_t{0});
        std::array<Vertex, 4> corners = Corners(i, j, across, up);
        // In the collider's mesh each mark is 1, so there it is the colour of the first kind,
        // whatever lies behind.
        for (Vertex& corner : corners) corner.colour = m_ground.m_kinds[what - 1u].colour;
        AddQuad(mesh, corners);
      }
  }

  std::array<Vertex, 4> Corners(int i, int j, int across, int up) const {
    // The texture coordinates start anew in each piece. The pattern still fits at the seams
    // because kChunk is a multiple of this: 16 / 2 = 8 whole repeats.
    constexpr float kTexture = 2;  // cubes; it goes on from piece to piece
    std::array<Vertex, 4> corners;
    for (std::size_t k = 0; k < 4; ++k) {
      const Vec2 share(k == 1 || k == 2 ? across : 0, k >= 2 ? up : 0);
      Vec3 at(0), normal(0);
      // The far side of a cube lies one step further on; m_far adds that 1. Places are relative to
      // the piece's corner.
      at[m_axis] = static_cast<float>(m_layer + m_far);
      at[m_u] = static_cast<float>(i) + share.x;
      at[m_v] = static_cast<float>(j) + share.y;
      normal[m_axis] = m_far ? 1 : -1;
      corners[k] = {.at = at * kCube, .normal = normal, .uv = (Vec2(i, j) + share) / kTexture};
    }
    return corners;
  }

  // Seen along the axis the near sides face the other way, so their corners are taken in reverse.
  void AddQuad(MeshData& mesh, const std::array<Vertex, 4>& c) const {
    m_far ? mesh.AddQuad(c[0], c[1], c[2], c[3]) : mesh.AddQuad(c[0], c[3], c[2], c[1]);
  }

  const DiggableGround& m_ground;
  Cube m_first, m_size{0};
  std::array<bool, kPadded * kPadded * kPadded> m_solid;  // with one cube around the piece
  int m_axis = 0, m_u = 1, m_v = 2, m_layer = 0;
  bool m_far = false;  // the sides towards the greater numbers
};

// --- The ground ---

void DiggableGround::Build(const Settings& settings) {
  m_corner = settings.at;
  transform().SetLocalPosition(m_corner);
  // Rounded, since a quotient like 9.6 / 0.4 may come out just below 24 and would lose a layer if
  // cut off. A size between two steps takes the nearest: 9.5 m are 24 cubes as well.
  m_cubes = Cube(glm::round(settings.size / kCube));
  // Rounds up, so that a rest gets a piece too: 60 cubes need (60 + 15) / 16 = 4.
  m_chunks = (m_cubes + kChunk - 1) / kChunk;
  m_kinds = settings.kinds;
  const auto count = static_cast<std::size_t>(m_cubes.x * m_cubes.y * m_cubes.z);
  m_kind.resize(count);
  m_left.resize(count);
  for (std::size_t i = 0; i < count; ++i) {
    // Asks for the middle of the cube, in the same space as settings.at. The answer must be a
    // valid place in kinds, and has to be stored before Whole(i), which looks it up.
    m_kind[i] = static_cast<uint8_t>(settings.kindAt(m_corner + (Vec3(CubeAt(i)) + 0.5f) * kCube));
    m_left[i] = static_cast<uint8_t>(Whole(i));
  }
  // SetLeft works out a piece's place in m_pieces from this order, x fastest, then y, then z. New
  // pieces are stale, so the Redraw below builds them all.
  for (int z = 0; z < m_chunks.z; ++z)
    for (int y = 0; y < m_chunks.y; ++y)
      for (int x = 0; x < m_chunks.x; ++x) {
        auto& piece = Add<MeshRenderer>("Piece", {.at = Vec3(x, y, z) * (kChunk * kCube)});
        piece.object().SetLayer(settings.layer);
        piece.SetCastsShadow(false);
        piece.SetMaterial(Material::Tiled(Ground::Rock));
        m_pieces.push_back({piece, piece.With<MeshCollider>()});
      }
  Redraw();
}

// Hits the cubes whose middle lies in the box. With a size of 1.6 m, half is 2 cubes; around place
// 10 that gives ceil(7.5) = 8 to floor(11.5) = 11, four cubes each way.
int DiggableGround::Dig(Vec3 centre, float size, int strength) {
  const Vec3 at = (centre - m_corner) / kCube;
  const float half = size / 2 / kCube;
  const Cube from = glm::max(Cube(glm::ceil(at - half - 0.5f)), Cube(1));
  // In a ground of 60 x 24 x 60 cubes x and z stay within 1 to 58 and y within 1 to 23. A box
  // wholly outside leaves the loops empty, and the result is 0.
  const Cube to = glm::min(Cube(glm::floor(at + half - 0.5f)), m_cubes - Cube(2, 1, 2));
  int gone = 0;
  for (int y = from.y; y <= to.y; ++y)
    for (int z = from.z; z <= to.z; ++z)
      for (int x = from.x; x <= to.x; ++x) {
        const std::size_t index = Index({x, y, z});
        // Air is passed over, so gone counts only cubes that this blow finished.
        if (m_left[index] == 0) continue;
        // Stopped at 0 because a byte cannot hold less: 3 - 5 would wrap around to 254, harder
        // than before.
        SetLeft(index, std::max(m_left[index] - strength, 0));
        gone += m_left[index] == 0;
      }
  Redraw();
  return gone;
}

// Goes through the whole grid, whatever the radius. Cubes that are whole already cost no
// redrawing, since SetLeft returns early for them.
void DiggableGround::Fill(Vec3 centre, float radius) {
  for (std::size_t i = 0; i < m_left.size(); ++i)
    if (Distance(m_corner + (Vec3(CubeAt(i)) + 0.5f) * kCube, centre) <= radius) SetLeft(i, Whole(i));
  Redraw();
}

// Holds must be asked first: outside the grid Index would give another cube's place or one past
// the end. Outside counts as air.
bool DiggableGround::IsSolid(Vec3 point) const {
  const Cube cube = CubeAt(point);
  return Holds(cube) && m_left[Index(cube)] > 0;
}

const DiggableGround::Kind* DiggableGround::KindAt(Vec3 point) const {
  return IsSolid(point) ? &m_kinds[m_kind[Index(CubeAt(point))]] : nullptr;
}

// Measures to the nearest point of each cube, not to its middle; inside a cube that is 0. A cube
// 0.2 m away along two axes is about 0.28 m away and does not count within 0.25, though the loops
// visit it.
bool DiggableGround::IsSolidNear(Vec3 point, float within) const {
  const Cube from = CubeAt(point - within), to = CubeAt(point + within);
  for (int y = from.y; y <= to.y; ++y)
    for (int z = from.z; z <= to.z; ++z)
      for (int x = from.x; x <= to.x; ++x) {
        const Cube cube(x, y, z);
        if (!Holds(cube) || m_left[Index(cube)] == 0) continue;
        const Vec3 low = m_corner + Vec3(cube) * kCube;
        if (Distance(glm::clamp(point, low, low + kCube), point) <= within) return true;
      }
  return false;
}

bool DiggableGround::Holds(Cube c) const {
  return glm::all(glm::greaterThanEqual(c, Cube(0))) && glm::all(glm::lessThan(c, m_cubes));
}

// Undoes Index, where x runs fastest, then z, then y; change both together. With 60 x 60 cubes in
// a layer, 3725 is x = 5, y = 1, z = 2, and 5 + 60 * (2 + 60 * 1) leads back.
DiggableGround::Cube DiggableGround::CubeAt(std::size_t index) const {
  const auto i = static_cast<int>(index);
  return {i % m_cubes.x, i / (m_cubes.x * m_cubes.z), i / m_cubes.x % m_cubes.z};
}

// Those beside it may show another side, or a darker corner.
void DiggableGround::SetLeft(std::size_t index, int left) {
  if (std::exchange(m_left[index], static_cast<uint8_t>(left)) == left) return;
  const Cube cube = CubeAt(index);
  // Reaches one cube further each way before dividing: a change at x = 16 touches 15 to 17 and so
  // pieces 0 and 1, one at x = 5 only piece 0. At most eight pieces become stale.
  const Cube from = glm::max(cube - 1, Cube(0)) / kChunk, to = glm::min(cube + 1, m_cubes - 1) / kChunk;
  for (int z = from.z; z <= to.z; ++z)
    for (int y = from.y; y <= to.y; ++y)
      for (int x = from.x; x <= to.x; ++x)
        m_pieces[static_cast<std::size_t>(x + m_chunks.x * (y + m_chunks.y * z))].stale = true;
}

void DiggableGround::Redraw() {
  // Counts each call, even if no piece was stale.
  ++m_changes;
  for (Piece& piece : m_pieces) {
    if (!std::exchange(piece.stale, false)) continue;
    // The piece's first cube is read back from where it hangs; rounding removes the error of the
    // division, as in 6.4 / 0.4 = 16.
    Mesher mesher(*this, Cube(glm::round(piece.drawn->transform().LocalPosition() / kCube)));
    piece.solid->SetMesh(mesher.m_stops);
    piece.drawn->SetMesh(std::make_shared<const Mesh>(std::move(mesher.m_drawn)));
  }
}

// --- The holes as a text: runs of cubes of which the same was taken, "120:0 4:3 " ---

std::string DiggableGround::Save() const {
  std::string text;
  for (std::size_t i = 0; i < m_left.size();) {
    // Stores what was taken and not what is left, so that untouched ground of mixed kinds is a
    // single run: 86400 whole cubes become "86400:0 ".
    const int taken = Whole(i) - m_left[i];
    std::size_t end = i + 1;
    while (end < m_left.size() && Whole(end) - m_left[end] == taken) ++end;
    text += std::to_string(end - i) + ":" + std::to_string(taken) + " ";
    i = end;
  }
  return text;
}

// Reads everything into a list first and checks it; the ground changes only when the whole text
// fits, so false means that nothing was touched.
bool DiggableGround::Restore(std::string_view holes) {
  std::vector<int> taken;
  taken.reserve(m_left.size());
  const char *at = holes.data(), *end = at + holes.size();
  // Takes a number and the sign that must follow it. On failure it gives -1 and jumps to the end.
  // The last run needs its closing space as well.
  const auto read = [&](char after) {
    int number = -1;
    const auto [stop, error] = std::from_chars(at, end, number);
    const bool ok = error == std::errc() && stop != end && *stop == after;
    at = ok ? stop + 1 : end;
    return ok ? number : -1;
  };
  while (at != end) {
    const int count = read(':'), each = read(' ');
    // Compared with the room that is left, so a huge count is refused before the list grows.
    if (count <= 0 || each < 0 || static_cast<std::size_t>(count) > m_left.size() - taken.size()) return false;
    taken.insert(taken.end(), static_cast<std::size_t>(count), each);
  }
  if (taken.size() != m_left.size()) return false;
  // More taken than a cube's kind ever had means that the text belongs to another ground.
  for (std::size_t i = 0; i < taken.size(); ++i)
    if (taken[i] > Whole(i)) return false;
  for (std::size_t i = 0; i < taken.size(); ++i) SetLeft(i, Whole(i) - taken[i]);
  Redraw();
  return true;
}
