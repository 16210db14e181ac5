/*
 * Lays out the children of a list whenever its Rect calls Arrange. A pass measures the children,
 * settles the list's own size and only then sets their corners, since Rect::Min() moves with the
 * size. Column and Row share one routine that takes the axis as a number; Grid works with equal
 * cells. Resizing the list or its children during a pass starts no second one, because the Rect is
 * marked as arranging.
 */
#include "engine/interface/Lists.h"

namespace {

// Calls visit for the rectangle of every child that takes part.
template <class Visit>
void ForEachShown(const Object& list, const Visit& visit) {
  for (int i = 0; i < list.ChildCount(); ++i)
    if (const Object& child = list.Child(i); child.ActiveSelf() && child.rect()) visit(*child.rect());
}

bool Stretches(const Rect& rect, int axis) { return axis == 0 ? rect.StretchesAcross() : rect.StretchesUpright(); }

// A child's local position is that of its pivot, so Min() is taken off: a 100 by 40 child with a
// central pivot goes to {50, 20} for the corner {0, 0}.
void PlaceCorner(Rect& rect, Vec2 corner) {
  const Vec3 before = rect.transform().LocalPosition(), place{corner - rect.Min(), before.z};
  if (place != before) rect.transform().SetLocalPosition(place);
}

}  // namespace

List::List() { Rect::Of(*this).SetArranger(this); }

List::List(const List& other)
    : Component(other),
      m_gap(other.m_gap),
      m_padding(other.m_padding),
      m_align(other.m_align),
      m_columns(other.m_columns),
      m_fits{other.m_fits[0], other.m_fits[1]} {
  // Rect's copy constructor leaves the arranger out, so the copy registers itself.
  rect().SetArranger(this);
}

void List::Build(const Settings& settings) {
  m_gap = settings.gap;
  m_padding = settings.padding;
  m_align = settings.align;
  m_columns = settings.columns;
  if (settings.colour.a > 0) {
    Image& back = With<Image>();
    back.SetColour(settings.colour);
    back.SetBox(settings.box);
  }
  // Must be set before Hang, which may already arrange. With At::AcrossTop() and no size, only the
  // height follows the contents.
  m_fits[0] = settings.size.x == 0 && !settings.at.StretchesAcross();
  m_fits[1] = settings.size.y == 0 && !settings.at.StretchesUpright();
  rect().Hang(settings.at, settings.size);
  // Hang may arrange nothing if the size stays the same, though gap or padding are new.
  rect().ContentsChanged();
}

void List::SetGap(float gap) {
  m_gap = gap;
  rect().ContentsChanged();
}

void List::ArrangeAlong(int axis) {
  const int across = 1 - axis;
  Vec2 size = rect().Size();
  if (m_fits[across]) {
    size[across] = 0;
    ForEachShown(object(), [&](const Rect& child) {
      if (!Stretches(child, across)) size[across] = std::max(size[across], child.Size()[across]);
    });
    size[across] += 2 * m_padding;
  }
  // What is as wide as the list comes first: a text that wraps has its height only then.
  float length = -m_gap;
  int greedy = 0;
  ForEachShown(object(), [&](Rect& child) {
    if (Stretches(child, across)) child.Stretch(across, size[across] - 2 * m_padding);
    const bool fills = Stretches(child, axis) && !m_fits[axis];
    greedy += fills;
    // Having started at -m_gap, this counts one gap fewer than children: three of 50 with a gap of
    // 16 make 182.
    length += m_gap + (fills ? 0 : child.Size()[axis]);
  });
  length = std::max(length, 0.0f);
  if (m_fits[axis]) size[axis] = length + 2 * m_padding;
  float left = size[axis] - 2 * m_padding - length;
  if (greedy > 0) {
    ForEachShown(object(), [&](Rect& child) {
      if (Stretches(child, axis)) child.Stretch(axis, left / static_cast<float>(greedy));
    });
    left = 0;
  }
  rect().SetSize(size);

  float at = m_padding + left * (axis == 0 ? m_align.x : 1 - m_align.y);
  const Vec2 min = rect().Min();
  ForEachShown(object(), [&](Rect& child) {
    const Vec2 own = child.Size();
    Vec2 corner{0};
    corner[across] = m_padding + (size[across] - 2 * m_padding - own[across]) * m_align[across];
    // In a column, at counts from the top while y points up: height 200, at 10 and a child of 50
    // put its lower edge at 140.
    corner[axis] = axis == 0 ? at : size.y - at - own.y;
    PlaceCorner(child, min + corner);
    at += own[axis] + m_gap;
  });
}

void Grid::Arrange() {
  Vec2 size = rect().Size(), cell{0};
  int count = 0;
  ForEachShown(object(), [&](const Rect& child) {
    ++count;
    for (int axis = 0; axis < 2; ++axis)
      if (!Stretches(child, axis)) cell[axis] = std::max(cell[axis], child.Size()[axis]);
  });
  const float room = size.x - 2 * m_padding;
  int columns = m_columns;
  // The last column needs no gap, so the room gets one more: 400 with cells of 100 and a gap of 16
  // gives 416 / 116, thus 3 columns.
  if (columns == 0) columns = m_fits[0] ? count : static_cast<int>((room + m_gap) / std::max(cell.x + m_gap, 1.0f));
  columns = std::clamp(columns, 1, std::max(count, 1));
  const int rows = (count + columns - 1) / columns;
  const auto length = [this](int cells, float each) { return static_cast<float>(cells) * (each + m_gap) - m_gap; };
  if (!m_fits[0] && m_columns > 0) {
    // Divides by m_columns, not columns, so that a few children get no wider than in a full row.
    const float widest = (room + m_gap) / static_cast<float>(m_columns) - m_gap;
    ForEachShown(object(), [&](const Rect& child) {
      if (Stretches(child, 0)) cell.x = widest;
    });
  }
  if (m_fits[0]) size.x = std::max(length(columns, cell.x), 0.0f) + 2 * m_padding;
  if (m_fits[1]) size.y = std::max(length(rows, cell.y), 0.0f) + 2 * m_padding;
  rect().SetSize(size);

  const Vec2 left = size - Vec2(2 * m_padding) - Vec2(length(columns, cell.x), length(rows, cell.y));
  const Vec2 corner = rect().Min() + Vec2(m_padding) + left * m_align;  // of the whole block
  int i = 0;
  ForEachShown(object(), [&](Rect& child) {
    for (int axis = 0; axis < 2; ++axis)
      if (Stretches(child, axis)) child.Stretch(axis, cell[axis]);
    // Rows count from the bottom here, so the first ends up on top: of 7 children in 3 columns,
    // index 4 lands in column 1, row 1.
    const Vec2 place(i % columns, rows - 1 - i / columns);
    PlaceCorner(child, corner + place * (cell + Vec2(m_gap)) + (cell - child.Size()) * 0.5f);
    ++i;
  });
}
