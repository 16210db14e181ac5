/*
 * Reads SVG text into a list of shapes and draws them at any pixel size. The reader goes through
 * the tags in order, gathers each one's attributes, derives its style from that of the tag around
 * it and turns its geometry into Curves. Transforms are applied while reading, so stored shapes
 * are all in the units of the viewBox, with y downwards. Drawing scales copies of them, flips y
 * and blends fill and stroke in document order. Malformed input ends in a std::runtime_error where
 * it is noticed.
 */
#include "engine/interface/drawing/Drawing.h"

#include <charconv>
#include <fmt/format.h>
#include <map>
#include <stdexcept>

namespace {

// Numbers, letters and words out of an attribute, whatever stands between them.
class Scanner {
 public:
  // Keeps only a view, which shrinks from the front as things are read; the text has to outlive
  // it.
  explicit Scanner(std::string_view text) : m_text(text) {}

  bool AtEnd() {
    Skip();
    return m_text.empty();
  }
  char Peek() {
    Skip();
    return m_text.empty() ? '\0' : m_text.front();
  }
  char Letter() {
    const char letter = Peek();
    if (letter) m_text.remove_prefix(1);
    return letter;
  }
  // Stops before the bracket, which then counts as a separator: "rotate(45 8 8)" gives "rotate",
  // then 45, 8 and 8.
  std::string_view Word() {
    Skip();
    const std::size_t length = std::min(m_text.find_first_of(" ,("), m_text.size());
    const std::string_view word = m_text.substr(0, length);
    m_text.remove_prefix(length);
    return word;
  }
  bool HasNumber() {
    const char next = Peek();
    return next && std::string_view("0123456789.+-").find(next) != std::string_view::npos;
  }
  float Number() {
    Skip();
    // std::from_chars takes a minus but no plus.
    if (!m_text.empty() && m_text.front() == '+') m_text.remove_prefix(1);
    float number = 0;
    // Stops at the first character that can't belong to the number, so "10-5" reads as 10 and -5,
    // and "1.5.5" as 1.5 and .5.
    const auto [end, error] = std::from_chars(m_text.data(), m_text.data() + m_text.size(), number);
    if (error != std::errc())
      throw std::runtime_error(fmt::format("a number is missing before '{}'", m_text.substr(0, 12)));
    m_text.remove_prefix(static_cast<std::size_t>(end - m_text.data()));
    return number;
  }
  float Flag() {  // may stand right before the next number
    const char flag = Letter();
    return flag == '1' ? 1.0f : 0.0f;
  }
  Vec2 Point() {
    const float x = Number();
    return {x, Number()};
  }

 private:
  void Skip() {
    const std::size_t next = m_text.find_first_not_of(" ,\t\r\n()");
    m_text.remove_prefix(std::min(next, m_text.size()));
  }
  std::string_view m_text;
};

// Part of an ellipse, as curves of at most a quarter each.
void AddArc(Curves& curves, Vec2 from, Vec2 radius, float turn, bool large, bool clockwise, Vec2 to) {
  radius = glm::abs(radius);
  if (radius.x == 0 || radius.y == 0 || from == to) return curves.LineTo(to);
  const float c = std::cos(turn * kRadians), s = std::sin(turn * kRadians);
  const auto unturned = [&](Vec2 p) { return Vec2(c * p.x + s * p.y, c * p.y - s * p.x); };
  const auto turned = [&](Vec2 p) { return Vec2(c * p.x - s * p.y, c * p.y + s * p.x); };
  // From the middle of the chord to `from`, along the ellipse's own axes.
  const Vec2 half = unturned((from - to) * 0.5f);
  const float reach = dot(half / radius, half / radius);
  // Radii too short to span both ends grow until they just do: ends 20 apart with radius 5 give
  // reach 4, so the radius becomes 10.
  if (reach > 1) radius *= std::sqrt(reach);
  const Vec2 unit = half / radius;  // on a circle of radius 1
  // Puts the centre at distance 1 from both ends. With radius 10 and ends 12 apart, unit is 0.6
  // long and aside 1.33, so middle is 0.8 long, and 0.36 + 0.64 = 1. The sign picks one of the two
  // possible centres; max keeps rounding from giving the root a negative number.
  const float aside = std::sqrt(std::max(0.0f, 1 / dot(unit, unit) - 1)) * (large == clockwise ? -1.0f : 1.0f);
  const Vec2 middle = Vec2(unit.y, -unit.x) * aside;
  const Vec2 first = unit - middle, last = -unit - middle;
  const float start = std::atan2(first.y, first.x);
  float sweep = std::atan2(last.y, last.x) - start;
  constexpr float kFull = 2 * std::numbers::pi_v<float>;
  // The difference of two angles may go the wrong way round: from 170 to -170 degrees is -340,
  // which clockwise becomes 20.
  if (clockwise && sweep < 0) sweep += kFull;
  if (!clockwise && sweep > 0) sweep -= kFull;
  // The small allowance keeps a half circle at two pieces when rounding makes it slightly more.
  // For a quarter, handle is tan(22.5 degrees) * 4 / 3 = 0.552; a negative step makes it negative
  // too, so the same lines serve both directions.
  const int pieces = std::max(1, static_cast<int>(std::ceil(std::abs(sweep) / (kFull / 4) - 0.001f)));
  const float step = sweep / static_cast<float>(pieces), handle = std::tan(step / 4) * 4 / 3;
  const Vec2 centre = (from + to) * 0.5f;
  const auto place = [&](Vec2 p) { return centre + turned((p + middle) * radius); };
  for (int i = 0; i < pieces; ++i) {
    const float a = start + step * static_cast<float>(i), b = a + step;
    const Vec2 pa{std::cos(a), std::sin(a)}, pb{std::cos(b), std::sin(b)};
    curves.CurveTo(place(pa + Vec2(-pa.y, pa.x) * handle), place(pb - Vec2(-pb.y, pb.x) * handle), place(pb));
  }
}

Curves ReadPath(std::string_view text) {
  Curves curves;
  Scanner scanner(text);
  Vec2 at{0}, start{0}, control{0};
  char command = 0, before = 0;
  while (!scanner.AtEnd()) {
    // Numbers without a letter repeat the last command, except that more points after a move are
    // lines: "M1 1 5 5" moves to (1, 1) and draws to (5, 5).
    if (!scanner.HasNumber())
      command = scanner.Letter();
    else if (command == 'M' || command == 'm')
      command = command == 'M' ? 'L' : 'l';
    const bool relative = command >= 'a';
    const char kind = static_cast<char>(relative ? command - 'a' + 'A' : command);
    const Vec2 base = relative ? at : Vec2(0);
    // For the smooth commands: the last control point, seen from the other side of the current
    // point. At (10, 0) with control (8, 3) that is (12, -3). After a command of another family it
    // is the current point itself.
    const auto mirrored = [&](const char* after) {
      return std::string_view(after).find(before) == std::string_view::npos ? at : 2.0f * at - control;
    };
    const Vec2 from = at;
    switch (kind) {
      case 'M':
        start = at = base + scanner.Point();
        curves.MoveTo(at);
        break;
      case 'L':
        at = base + scanner.Point();
        curves.LineTo(at);
        break;
      case 'H':
        at.x = base.x + scanner.Number();
        curves.LineTo(at);
        break;
      case 'V':
        at.y = base.y + scanner.Number();
        curves.LineTo(at);
        break;
      case 'C':
      case 'S': {
        const Vec2 first = kind == 'C' ? base + scanner.Point() : mirrored("CS");
        control = base + scanner.Point();
        at = base + scanner.Point();
        curves.CurveTo(first, control, at);
        break;
      }
      case 'Q':
      case 'T':
        control = kind == 'Q' ? base + scanner.Point() : mirrored("QT");
        at = base + scanner.Point();
        // The same quadratic curve as a cubic one, whose controls lie two thirds of the way to the
        // single control: from 0 to 18 with 9 they are 6 and 12. `control` keeps the quadratic
        // one, for a T that follows.
        curves.CurveTo(glm::mix(from, control, 2.0f / 3), glm::mix(at, control, 2.0f / 3), at);
        break;
      case 'A': {
        // Radii, turn and flags mean the same in 'a' as in 'A'; only the end point is relative.
        const Vec2 radius = scanner.Point();
        const float turn = scanner.Number();
        const bool large = scanner.Flag() > 0, clockwise = scanner.Flag() > 0;
        at = base + scanner.Point();
        AddArc(curves, from, radius, turn, large, clockwise, at);
        break;
      }
      case 'Z':
        curves.Close();
        // A relative command after this counts from where the part began.
        at = start;
        break;
      default:
        throw std::runtime_error(fmt::format("a path can't have '{}'", command));
    }
    before = kind;
  }
  return curves;
}

}  // namespace

class SvgReader {
 public:
  explicit SvgReader(Drawing& drawing) : m_drawing(drawing) {}

  void Read(std::string_view text) {
    std::vector<Style> styles{{}};
    for (std::size_t at = text.find('<'); at != std::string_view::npos; at = text.find('<', at + 1)) {
      // Skipped as a whole, since a comment may hold tags of its own.
      if (text.substr(at, 4) == "<!--") {
        at = text.find("-->", at);
        if (at == std::string_view::npos) break;
        continue;
      }
      const std::size_t end = text.find('>', at);
      if (end == std::string_view::npos) throw std::runtime_error("a tag isn't closed");
      std::string_view tag = text.substr(at + 1, end - at - 1);
      if (tag.starts_with('/')) {
        // The bottom style, with the defaults, stays even if there are too many closing tags.
        if (styles.size() > 1) styles.pop_back();
        continue;
      }
      const bool alone = tag.ends_with('/') || tag.starts_with('?') || tag.starts_with('!');
      // Has to come first: both Apply and AddShape look into m_attributes, which holds those of
      // one tag at a time.
      ReadAttributes(tag);
      const Style style = Apply(styles.back());
      AddShape(tag.substr(0, tag.find_first_of(" \t\r\n/")), style);
      // Pushed for unknown tags too, so that each closing tag removes the style of its own opening
      // one.
      if (!alone) styles.push_back(style);
    }
  }

 private:
  struct Style {
    Colour fill = Colours::Black, stroke = Colours::Clear;
    float strokeWidth = 1, opacity = 1;
    bool evenOdd = false;
    glm::mat3 place{1};
  };

  void ReadAttributes(std::string_view tag) {
    m_attributes.clear();
    for (std::size_t equals = tag.find('='); equals != std::string_view::npos; equals = tag.find('=')) {
      const std::size_t name = tag.find_last_of(" \t\r\n", equals) + 1;
      const std::size_t open = tag.find_first_of("\"'", equals),
                        close = tag.find(tag[std::min(open, tag.size() - 1)], open + 1);
      if (close == std::string_view::npos) throw std::runtime_error("an attribute has no value");
      // Both are views into the text given to Read. If a name comes twice, the first value stays.
      m_attributes.emplace(tag.substr(name, equals - name), tag.substr(open + 1, close - open - 1));
      tag.remove_prefix(close + 1);
    }
  }

  std::string_view Text(const char* name) const {
    const auto found = m_attributes.find(name);
    return found == m_attributes.end() ? std::string_view() : found->second;
  }
  float Number(const char* name, float otherwise = 0) const {
    return Text(name).empty() ? otherwise : Scanner(Text(name)).Number();
  }

  // Takes a copy of the outer style and replaces only what the tag names. Opacity multiplies
  // instead: 0.5 within 0.5 gives 0.25.
  Style Apply(Style style) const {
    const auto colour = [this](const char* name, Colour& value) {
      const std::string_view text = Text(name);
      if (text.empty()) return;
      if (text == "none")
        value = Colours::Clear;
      else if (!Colour::Parse(text, value))
        throw std::runtime_error(fmt::format("'{}' is no colour", text));
    };
    colour("fill", style.fill);
    colour("stroke", style.stroke);
    style.strokeWidth = Number("stroke-width", style.strokeWidth);
    style.opacity *= Number("opacity", 1);
    if (!Text("fill-rule").empty()) style.evenOdd = Text("fill-rule") == "evenodd";
    Scanner scanner(Text("transform"));
    while (!scanner.AtEnd()) {
      const std::string_view kind = scanner.Word();
      glm::mat3 step{1};
      if (kind == "translate") {
        step[2].x = scanner.Number();
        step[2].y = scanner.HasNumber() ? scanner.Number() : 0;
      } else if (kind == "scale") {
        step[0].x = scanner.Number();
        step[1].y = scanner.HasNumber() ? scanner.Number() : step[0].x;
      } else if (kind == "rotate") {
        const float angle = scanner.Number() * kRadians, c = std::cos(angle), s = std::sin(angle);
        const Vec2 middle = scanner.HasNumber() ? scanner.Point() : Vec2(0);
        // Turns about `middle`: the last column is what brings that point back to where it was.
        step = {Vec3(c, s, 0), Vec3(-s, c, 0),
                Vec3(middle.x - c * middle.x + s * middle.y, middle.y - s * middle.x - c * middle.y, 1)};
      } else {
        throw std::runtime_error(fmt::format("there is no transform '{}'", kind));
      }
      // Multiplied on the right, so the last one written acts first: "translate(10 0) scale(2)"
      // takes (1, 0) to (2, 0) and then to (12, 0).
      style.place = style.place * step;
    }
    return style;
  }

  // A kind without geometry, such as a group, leaves the curves empty and adds no shape; it
  // matters only through its style.
  void AddShape(std::string_view kind, const Style& style) {
    Curves curves;
    if (kind == "svg") {
      Scanner box(Text("viewBox"));
      box.Point();
      m_drawing.m_size = box.Point();
    } else if (kind == "path") {
      curves = ReadPath(Text("d"));
    } else if (kind == "circle" || kind == "ellipse") {
      curves.AddEllipse({Number("cx"), Number("cy")}, {Number("rx", Number("r")), Number("ry", Number("r"))});
    } else if (kind == "rect") {
      const Vec2 min{Number("x"), Number("y")};
      curves.AddBox(min, min + Vec2(Number("width"), Number("height")), Number("rx"));
    } else if (kind == "line") {
      curves.MoveTo({Number("x1"), Number("y1")});
      curves.LineTo({Number("x2"), Number("y2")});
    } else if (kind == "polygon" || kind == "polyline") {
      Scanner points(Text("points"));
      curves.MoveTo(points.Point());
      while (!points.AtEnd()) curves.LineTo(points.Point());
      if (kind == "polygon") curves.Close();
    }
    if (curves.Empty()) return;
    const glm::mat3& place = style.place;
    curves.Move([&place](Vec2 point) { return Vec2(place * Vec3(point, 1)); });
    m_drawing.m_shapes.push_back({std::move(curves), style.fill.WithAlpha(style.fill.a * style.opacity),
                                  style.stroke.WithAlpha(style.stroke.a * style.opacity),
                                  style.strokeWidth * std::sqrt(std::abs(glm::determinant(place))), style.evenOdd});
  }

  Drawing& m_drawing;
  std::map<std::string_view, std::string_view> m_attributes;
};

Drawing::Drawing(std::string_view svg) {
  SvgReader(*this).Read(svg);
  // Draw divides by the size.
  if (m_size.x <= 0 || m_size.y <= 0) throw std::runtime_error("the drawing has no viewBox");
}

Picture Drawing::Draw(int width, int height) const {
  std::vector<Vec4> pixels(static_cast<std::size_t>(width * height), Vec4(0));
  const auto paint = [&pixels](const Coverage& coverage, Colour colour) {
    // Colours are multiplied by their alpha from here on, which lets one formula blend all four
    // channels. An opaque ink with share 0.5 leaves half of what was there and adds half of
    // itself.
    const Vec4 ink(Vec3(colour) * colour.a, colour.a);
    for (std::size_t i = 0; i < pixels.size(); ++i) {
      if (coverage.shares[i] == 0) continue;
      const float share = static_cast<float>(coverage.shares[i]) / 255;
      pixels[i] = pixels[i] * (1 - ink.a * share) + ink * share;
    }
  };
  const Vec2 scale = Vec2(width, height) / m_size;
  for (const Shape& shape : m_shapes) {
    Curves curves = shape.curves;
    // Curves count y upwards, the drawing downwards: at height 32 and a size of 16, y = 4 lands at
    // 32 - 8 = 24. A copy is moved, so the shape can be drawn again at another size.
    curves.Move([&](Vec2 point) { return Vec2(point.x * scale.x, static_cast<float>(height) - point.y * scale.y); });
    if (shape.fill.a > 0) paint(curves.Fill(width, height, shape.evenOdd), shape.fill);
    // After the fill, so that the inner half of the line lies over it. Unequal scales thicken it
    // by their geometric mean.
    if (shape.stroke.a > 0)
      paint(curves.Stroke(width, height, shape.strokeWidth * std::sqrt(scale.x * scale.y)), shape.stroke);
  }
  Picture picture(width, height);
  for (std::size_t i = 0; i < pixels.size(); ++i) picture.pixels[i] = Colour(pixels[i]).Packed();
  return picture;
}
