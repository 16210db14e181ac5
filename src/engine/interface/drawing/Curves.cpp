/*
 * Collects lines and cubic curves as points, with a kind for each point and an end for each part,
 * and has FreeType turn them into pixel coverage. The three lists grow together: every point has
 * its kind, and the last part ends where the points do. To draw, they are copied into an
 * FT_Outline, which is filled whole or stroked part by part.
 */
#include "engine/interface/drawing/Curves.h"

#include "engine/interface/drawing/FreeType.h"

// The same points as FreeType wants them.
struct CurvesOutline {
  using Tag = std::remove_pointer_t<decltype(FT_Outline::tags)>;  // without a sign since 2.13.3
  using Count = std::remove_pointer_t<decltype(FT_Outline::contours)>;

  std::vector<FT_Vector> points;
  std::vector<Tag> tags;
  std::vector<Count> ends;
  FT_Outline outline{};

  // The pointers are taken last, since a growing vector may move its contents. They lead into this
  // object's own vectors, so a plain copy of it would still point at the first one's.
  explicit CurvesOutline(const Curves& curves) {
    for (const Vec2 point : curves.m_points) points.push_back({Subpixels(point.x), Subpixels(point.y)});
    tags.assign(curves.m_kinds.begin(), curves.m_kinds.end());
    // FreeType wants the index of the last point, not one past it: parts ending at 4 and 9 become
    // 3 and 8.
    for (const Curves::Part& part : curves.m_parts) ends.push_back(static_cast<Count>(part.end - 1));
    outline.n_points = static_cast<Count>(points.size());
    outline.n_contours = static_cast<Count>(ends.size());
    outline.points = points.data();
    outline.tags = tags.data();
    outline.contours = ends.data();
  }
};

namespace {

constexpr float kRound = 0.5522848f;  // how far the controls of a quarter circle are from its ends

Coverage Draw(FT_Outline& outline, int width, int height) {
  Coverage coverage{width, height, 0, height, std::vector<uint8_t>(static_cast<std::size_t>(width * height))};
  FT_Bitmap bitmap{};
  bitmap.rows = static_cast<unsigned>(height);
  bitmap.width = static_cast<unsigned>(width);
  // A positive pitch puts the top row first in the buffer, though the outline's y counts upwards.
  bitmap.pitch = width;
  bitmap.buffer = coverage.shares.data();
  bitmap.num_grays = 256;
  bitmap.pixel_mode = FT_PIXEL_MODE_GRAY;
  FT_Outline_Get_Bitmap(FreeType(), &outline, &bitmap);
  return coverage;
}

}  // namespace

void Curves::MoveTo(Vec2 point) {
  m_points.push_back(point);
  m_kinds.push_back(FT_CURVE_TAG_ON);
  m_parts.push_back({static_cast<int>(m_points.size()), false});
}

void Curves::LineTo(Vec2 point) {
  if (m_parts.empty()) return MoveTo(point);
  m_points.push_back(point);
  m_kinds.push_back(FT_CURVE_TAG_ON);
  ++m_parts.back().end;
}

void Curves::CurveTo(Vec2 control1, Vec2 control2, Vec2 end) {
  if (m_parts.empty()) MoveTo(control1);
  m_points.insert(m_points.end(), {control1, control2, end});
  m_kinds.insert(m_kinds.end(), {FT_CURVE_TAG_CUBIC, FT_CURVE_TAG_CUBIC, FT_CURVE_TAG_ON});
  m_parts.back().end += 3;
}

// Adds no point. Only Stroke reads the mark: a fill joins the last point to the first anyway.
void Curves::Close() {
  if (!m_parts.empty()) m_parts.back().closed = true;
}

void Curves::AddEllipse(Vec2 middle, Vec2 radius) {
  const Vec2 control = radius * kRound;
  MoveTo(middle + Vec2(radius.x, 0));
  CurveTo(middle + Vec2(radius.x, control.y), middle + Vec2(control.x, radius.y), middle + Vec2(0, radius.y));
  CurveTo(middle + Vec2(-control.x, radius.y), middle + Vec2(-radius.x, control.y), middle - Vec2(radius.x, 0));
  CurveTo(middle + Vec2(-radius.x, -control.y), middle + Vec2(-control.x, -radius.y), middle - Vec2(0, radius.y));
  CurveTo(middle + Vec2(control.x, -radius.y), middle + Vec2(radius.x, -control.y), middle + Vec2(radius.x, 0));
  Close();
}

void Curves::AddBox(Vec2 min, Vec2 max, float round) {
  // The rounding can't exceed half of either side. c is how far the controls are from the corner:
  // a box of 40 by 12 with round 10 gets r = 6 and c = 2.69.
  const float r = std::min({round, (max.x - min.x) / 2, (max.y - min.y) / 2}), c = r * (1 - kRound);
  MoveTo({min.x + r, min.y});
  LineTo({max.x - r, min.y});
  if (r > 0) CurveTo({max.x - c, min.y}, {max.x, min.y + c}, {max.x, min.y + r});
  LineTo({max.x, max.y - r});
  if (r > 0) CurveTo({max.x, max.y - c}, {max.x - c, max.y}, {max.x - r, max.y});
  LineTo({min.x + r, max.y});
  if (r > 0) CurveTo({min.x + c, max.y}, {min.x, max.y - c}, {min.x, max.y - r});
  LineTo({min.x, min.y + r});
  if (r > 0) CurveTo({min.x, min.y + c}, {min.x + c, min.y}, {min.x + r, min.y});
  Close();
}

Coverage Curves::Fill(int width, int height, bool evenOdd) const {
  CurvesOutline shape(*this);
  if (evenOdd) shape.outline.flags |= FT_OUTLINE_EVEN_ODD_FILL;
  return Draw(shape.outline, width, height);
}

Coverage Curves::Stroke(int width, int height, float thickness) const {
  FT_Stroker stroker = nullptr;
  FT_Stroker_New(FreeType(), &stroker);
  FT_Stroker_Set(stroker, Subpixels(thickness / 2), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
  CurvesOutline shape(*this);
  Coverage coverage{width, height, 0, height, std::vector<uint8_t>(static_cast<std::size_t>(width * height))};
  int first = 0;
  for (const Part& part : m_parts) {  // the stroker forgets one part when it is given the next
    // Copies only the pointers and counts; the points stay those of `shape`. A contour's end
    // counts from its own first point: with parts ending at 4 and 9, the second has last = 4 and 5
    // points.
    FT_Outline one = shape.outline;
    auto last = static_cast<CurvesOutline::Count>(part.end - first - 1);
    one.points += first;
    one.tags += first;
    one.contours = &last;
    one.n_contours = 1;
    one.n_points = static_cast<CurvesOutline::Count>(last + 1);
    // Moved on before the `continue`, or a part that is passed over would shift all after it. A
    // single point has no line to follow.
    first = part.end;
    if (last == 0 || FT_Stroker_ParseOutline(stroker, &one, !part.closed) != 0) continue;
    FT_UInt points = 0, contours = 0;
    FT_Stroker_GetCounts(stroker, &points, &contours);
    FT_Outline line{};
    FT_Outline_New(FreeType(), points, static_cast<FT_Int>(contours), &line);
    // FT_Outline_New sets the counts to the room it made, and the export appends after them, so
    // they have to start from zero.
    line.n_points = line.n_contours = 0;
    FT_Stroker_Export(stroker, &line);
    // The larger share wins where parts cross: 200 and 100 give 200, where a sum would overflow
    // the byte.
    std::ranges::transform(coverage.shares, Draw(line, width, height).shares, coverage.shares.begin(),
                           [](uint8_t a, uint8_t b) { return std::max(a, b); });
    FT_Outline_Done(FreeType(), &line);
  }
  FT_Stroker_Done(stroker);
  return coverage;
}
