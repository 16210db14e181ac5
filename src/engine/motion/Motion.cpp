/*
 * Keeps the joined movers and motors in two lists and steps both once for each call from the loop.
 * Space::Look comes between the two passes, and all motors share one Obstacles, so they have to
 * step one after the other.
 */
#include "engine/motion/Motion.h"

#include "engine/motion/CharacterMotor.h"
#include "engine/motion/Mover.h"
#include "engine/motion/Obstacles.h"
#include "engine/physics/Space.h"
#include "engine/program/Log.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"

namespace {

// Those who move, in the order in which they joined. They may leave or be destroyed while they do.
template <class T>
class Movers {
 public:
  void Add(T& one) { m_all.push_back(&one); }
  // Blanks the slot instead of erasing it, so that a running Each keeps its indices. It must have
  // joined before, as the result of find is dereferenced.
  void Remove(T& one) { *std::ranges::find(m_all, &one) = nullptr; }
  template <class Call>
  void Each(const Call& call) {
    std::erase(m_all, nullptr);
    // Who joins during the calls waits for the next Each.
    const std::size_t count = m_all.size();
    for (std::size_t i = 0; i < count; ++i) try {
        if (m_all[i] && Ref(*m_all[i])) call(*m_all[i]);
      } catch (const std::exception& error) {
        Log::Error("a controller failed: {}", error.what());
      }
  }

 private:
  std::vector<T*> m_all;
};

Movers<CharacterMotor> g_motors;
Movers<Mover> g_movers;
Obstacles g_obstacles;

}  // namespace

void Motion::Join(CharacterMotor& motor) { g_motors.Add(motor); }
void Motion::Leave(CharacterMotor& motor) { g_motors.Remove(motor); }
void Motion::Join(Mover& mover) { g_movers.Add(mover); }
void Motion::Leave(Mover& mover) { g_movers.Remove(mover); }

void Motion::Step() {
  g_movers.Each([](Mover& mover) { mover.Step(Time::kStep); });
  Space::Look();
  g_motors.Each([](CharacterMotor& motor) { motor.Step(g_obstacles, Time::kStep); });
  Space::MotionIsOver();
}

const bool Motion::s_joined = (Loop::Join(Turn::Motion, Step), true);
