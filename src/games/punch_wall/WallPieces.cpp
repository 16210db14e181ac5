/*
 * Lets the pieces of broken walls fly, with a fixed set of figures used in turn. Begin() listens
 * for walls that break and passes each to Burst(), which takes the next figure and starts Fly() on
 * it. Fly() waits for its turn, scatters the parts for a second and hides the figure again.
 */
#include "games/punch_wall/WallPieces.h"

#include "engine/maths/Random.h"
#include "engine/time/Time.h"

namespace {

constexpr float kSeconds = 1, kGravity = -18;
constexpr float kApart = 0.07f;  // seconds from one wall to the next

}  // namespace

void WallPieces::Build() {
  for (int i = 0; i < kMost; ++i) {
    m_walls.emplace_back(Add<Figure>("Pieces", {.model = "punch_wall/wall-pieces"}));
    m_walls.back()->object().SetActive(false);
  }
  m_flights.resize(kMost);
}

void WallPieces::Begin() {
  const PunchWallManager& walls = *PunchWallManager::Instance;
  walls.m_wall->OnBroken.Add(*this, [this, &walls](int wall) {
    const Transform& row = walls.m_wall->object().Parent()->transform();
    // Relies on CurrentWall still being the first wall of this punch. If that is 4, wall 6 gives 2
    // and bursts after 0.14 s. From the seventh wall on nothing flies.
    const int before = wall - walls.CurrentWall;  // with the same punch
    if (before < kMost)
      Burst(row.ToWorld(walls.PlaceOf(wall)), walls.m_wall->transform().Rotation(), walls.m_wall->GetColour(),
            kApart * static_cast<float>(before));
  });
}

void WallPieces::Burst(Vec3 at, Quat turn, Colour colour, float delay) {
  const std::size_t wall = m_next;
  m_next = (m_next + 1) % m_walls.size();
  // When all are in use, the figure whose turn it is breaks off its old flight.
  m_flights[wall].Stop();
  m_flights[wall] = Start(Fly(*m_walls[wall], at, turn, colour, delay));
}

Routine WallPieces::Fly(Figure& pieces, Vec3 at, Quat turn, Colour colour, float delay) {
  // A flight that was broken off may have left it visible, and it mustn't show during the delay.
  pieces.object().SetActive(false);
  if (delay > 0) co_await Seconds(delay);
  pieces.transform().Place(at, turn);
  pieces.SetColour(colour);
  pieces.object().SetActive(true);
  struct Piece {
    Transform* part;
    Vec3 from, speed, spin;
  };
  std::vector<Piece> flying;
  for (const auto& part : pieces.Parts()) {
    // A part with children would carry them along, so it is skipped unless its name starts with
    // "piece".
    if (part->object().ChildCount() > 0 && part->object().Name().rfind("piece", 0) != 0) continue;
    const Model& model = *pieces.GetModel();
    // From the model and not from the part, which still lies where its last flight ended.
    const Vec3 from = model.Parts()[static_cast<std::size_t>(model.PartIndex(NameId(part->object().Name())))].at;
    // Away from his fist: along its z, which is the way he looks.
    flying.push_back(
        {part.Get(),
         from,
         {from.x * 3.5f + Random::Between(-1.5f, 1.5f), Random::Between(3.0f, 9.0f), Random::Between(6.0f, 16.0f)},
         Random::InBall() * 500.0f});
  }
  for (float t = 0; t < kSeconds; t += Time::Delta()) {
    for (const Piece& piece : flying) {
      // Worked out from the start each frame, not added up, so the path doesn't depend on the
      // frame rate. A piece with 6 m/s upwards is 3 - 2.25 = 0.75 m up after half a second.
      piece.part->SetLocalPosition(piece.from + piece.speed * t + kUp * (kGravity * t * t / 2));
      piece.part->SetLocalRotation(Euler(piece.spin * t));
      // Full size until 0.375 s, then smaller: 0.4 at 0.75 s, and nothing at the end.
      piece.part->SetLocalScale(std::min(1.0f, 1.6f * (1 - t / kSeconds)));
    }
    co_await NextFrame();
  }
  pieces.object().SetActive(false);
}
