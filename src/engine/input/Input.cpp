/*
 * Gathers raw touches, key presses, wheel turns and typed text, and turns them into a state that
 * the game can poll during a frame. The feeding calls write to waiting, pressedNext, typedNext and
 * wheelNext; BeginFrame moves these over to pointers, pressed, typed and wheel, which the polling
 * calls read. Held keys are different: KeyDown and KeyUp change them at once. Both sides meet in
 * g_input, so BeginFrame has to run once a frame, before anything polls.
 */
#include "engine/input/Input.h"

#include "engine/time/Time.h"

#include <algorithm>
#include <array>
#include <bitset>
#include <cctype>
#include <utility>
#include <vector>

namespace {

constexpr std::size_t kKeys = static_cast<std::size_t>(Key::Count);
constexpr float kAxisSpeed = 3;  // a second from rest to full

struct Touch {
  enum Kind { Down, Move, Up, Cancel } kind;
  int id;
  Vec2 position;
};

struct NamedAxis {
  std::string name;
  std::vector<Key> negative;
  std::vector<Key> positive;
  float raw = 0;
  float smooth = 0;
};

struct State {
  std::vector<Touch> waiting;
  std::vector<Pointer> pointers;
  // Refreshed at the end of UpdatePointers as a copy, so a reference from Primary outlives the
  // pointer it was taken from.
  Pointer last;  // what Primary gives when nothing touches the screen
  Wheel wheel;
  Wheel wheelNext;

  std::bitset<kKeys> held;
  std::bitset<kKeys> pressed;
  std::bitset<kKeys> pressedNext;
  std::string typed;
  std::string typedNext;

  std::vector<NamedAxis> axes{
      {"Horizontal", {Key::Left, Key::A}, {Key::Right, Key::D}},
      {"Vertical", {Key::Down, Key::S}, {Key::Up, Key::W}},
  };
} g_input;

// The result points into the vector, so it holds only until a pointer is added or erased.
Pointer* FindPointer(int id) {
  const auto found = std::ranges::find(g_input.pointers, id, &Pointer::id);
  return found == g_input.pointers.end() ? nullptr : &*found;
}

// A pointer changes between up and down at most once a frame, so that polling sees every tap. What comes after
// such a change waits for the next frame, in its order.
bool Apply(const Touch& touch) {
  // False means that the touch has to wait for the next frame; true means that it was used or
  // dropped.
  Pointer* pointer = FindPointer(touch.id);
  if (touch.kind == Touch::Down) {
    // If the old pointer with this id went up in this frame, the new touch waits until
    // UpdatePointers has erased it.
    if (pointer) return !pointer->wentUp;  // already down: nothing new
    g_input.pointers.push_back({.id = touch.id, .position = touch.position, .held = true, .wentDown = true});
    return true;
  }
  // Moves and ends of an unknown id are dropped, such as those of a mouse whose button isn't down.
  if (!pointer) return true;
  if (pointer->wentUp) return false;
  const bool ends = touch.kind != Touch::Move;
  // A tap that begins and ends between two frames shows wentDown in the first frame and wentUp in
  // the next.
  if (ends && pointer->wentDown) return false;
  // Several moves in a frame add up: from x 10 to 14 and on to 20 gives 10.
  pointer->moved += touch.position - pointer->position;
  pointer->position = touch.position;
  if (ends) {
    pointer->wentUp = true;
    pointer->cancelled = touch.kind == Touch::Cancel;
    pointer->held = false;
  }
  return true;
}

void UpdatePointers() {
  // Pointers that went up stayed in the list for one frame so that they could be polled; now they
  // go.
  std::erase_if(g_input.pointers, [](const Pointer& pointer) { return pointer.wentUp; });
  for (Pointer& pointer : g_input.pointers) {
    pointer.wentDown = false;
    pointer.moved = Vec2(0);
  }
  // Takes the queue out first, because the loop puts what must wait back into g_input.waiting.
  const auto touches = std::exchange(g_input.waiting, {});
  for (const Touch& touch : touches) {
    // Once a touch waits, later ones of the same id wait behind it, or they would overtake it.
    // Down, Up, Down of one finger that arrive together are spread over three frames: the first
    // Down, then the Up, then the second Down.
    const bool othersWait = std::ranges::find(g_input.waiting, touch.id, &Touch::id) != g_input.waiting.end();
    if (othersWait || !Apply(touch)) g_input.waiting.push_back(touch);
  }
  // Without pointers the id and position stay, while the flags and the movement are cleared.
  // Otherwise the front is the oldest, since new pointers join at the back and erasing keeps the
  // order.
  if (g_input.pointers.empty())
    g_input.last = {.id = g_input.last.id, .position = g_input.last.position};
  else
    g_input.last = g_input.pointers.front();
}

void UpdateAxes() {
  const auto any = [](const std::vector<Key>& keys) { return std::ranges::any_of(keys, &Input::Held); };
  for (NamedAxis& axis : g_input.axes) {
    // Keys of both directions held together cancel out: 1 - 1 = 0.
    axis.raw = static_cast<float>(any(axis.positive)) - static_cast<float>(any(axis.negative));
    // The product is negative only for opposite signs: at smooth 0.8 and raw -1 it is -0.8, so
    // smooth starts again from 0.
    if (axis.raw * axis.smooth < 0) axis.smooth = 0;  // a turn about answers at once
    axis.smooth = MoveTowards(axis.smooth, axis.raw, kAxisSpeed * Time::RealDelta());
  }
}

const NamedAxis* FindAxis(std::string_view name) {
  const auto found = std::ranges::find(g_input.axes, name, &NamedAxis::name);
  return found == g_input.axes.end() ? nullptr : &*found;
}

}  // namespace

// Input that arrives after this call is seen a frame later, except for held keys.
void Input::BeginFrame() {
  UpdatePointers();
  g_input.wheel = std::exchange(g_input.wheelNext, {});
  g_input.pressed = g_input.pressedNext;
  g_input.pressedNext.reset();
  // Swapping and then clearing hands over the text while both strings keep their memory.
  g_input.typed.swap(g_input.typedNext);
  g_input.typedNext.clear();
  UpdateAxes();
}

std::span<const Pointer> Input::Pointers() { return g_input.pointers; }
const Pointer* Input::Find(int id) { return FindPointer(id); }
const Pointer& Input::Primary() { return g_input.last; }
const Wheel& Input::TheWheel() { return g_input.wheel; }

bool Input::Held(Key key) { return g_input.held[static_cast<std::size_t>(key)]; }
bool Input::Pressed(Key key) { return g_input.pressed[static_cast<std::size_t>(key)]; }
bool Input::InUse() {
  return !g_input.pointers.empty() || g_input.held.any() || g_input.pressed.any() || g_input.wheel.turned != Vec2(0);
}
const std::string& Input::Typed() { return g_input.typed; }

float Input::Axis(std::string_view name) {
  const NamedAxis* axis = FindAxis(name);
  return axis ? axis->smooth : 0;
}
float Input::RawAxis(std::string_view name) {
  const NamedAxis* axis = FindAxis(name);
  return axis ? axis->raw : 0;
}
void Input::DefineAxis(std::string name, std::initializer_list<Key> negative, std::initializer_list<Key> positive) {
  // Defining a name again replaces the old axis. This has to come before the name is moved away
  // below.
  std::erase_if(g_input.axes, [&name](const NamedAxis& axis) { return axis.name == name; });
  g_input.axes.push_back({std::move(name), negative, positive});
}

void Input::PointerDown(int id, Vec2 position) { g_input.waiting.push_back({Touch::Down, id, position}); }
void Input::PointerMoved(int id, Vec2 position) { g_input.waiting.push_back({Touch::Move, id, position}); }
void Input::PointerUp(int id, Vec2 position) { g_input.waiting.push_back({Touch::Up, id, position}); }
void Input::WheelTurned(Vec2 notches, Vec2 position) {
  // Turns within a frame add up, while the position is that of the latest one.
  g_input.wheelNext = {position, g_input.wheelNext.turned + notches};
}

void Input::KeyDown(Key key) {
  const auto index = static_cast<std::size_t>(key);
  // A repeated KeyDown of a held key is no new press. A key that goes down and up between two
  // frames still counts as pressed in the next one, though it is no longer held.
  if (!g_input.held[index]) g_input.pressedNext.set(index);
  g_input.held.set(index);
}
void Input::KeyUp(Key key) { g_input.held.reset(static_cast<std::size_t>(key)); }
void Input::Type(std::string_view text) { g_input.typedNext += text; }

void Input::LetGo() {
  // Touches that still wait are dropped, and pointers that are down get a Cancel instead, which
  // the next frame shows as wentUp and cancelled.
  g_input.waiting.clear();
  for (const Pointer& pointer : g_input.pointers)
    if (pointer.held) g_input.waiting.push_back({Touch::Cancel, pointer.id, pointer.position});
  g_input.held.reset();
  g_input.pressedNext.reset();
}

void Input::Reset() {
  // The axes are saved because clearing g_input would bring back just the two built-in ones.
  auto axes = std::move(g_input.axes);
  for (NamedAxis& axis : axes) axis.raw = axis.smooth = 0;
  g_input = {};
  g_input.axes = std::move(axes);
}

Key KeyNamed(std::string_view name) {
  // The index of a name is cast to Key, so the order must be that of the enum.
  static constexpr std::array<std::string_view, kKeys> kNames = {
      "unknown", "a", "b", "c", "d", "e", "f", "g", "h", "i", "j", "k", "l", "m", "n", "o", "p", "q", "r", "s", "t",
      "u", "v", "w", "x", "y", "z", "left", "right", "up", "down", "space", "enter", "escape", "backspace", "delete",
      "home", "end", "tab"};
  const auto same = [name](std::string_view key) {
    // Only the letters of the given name are made lower case, so the table has to be in lower
    // case. The unsigned char keeps bytes above 127 valid for tolower.
    return std::ranges::equal(name, key, {}, [](unsigned char letter) { return std::tolower(letter); });
  };
  const auto found = std::ranges::find_if(kNames, same);
  return found == kNames.end() ? Key::Unknown : static_cast<Key>(found - kNames.begin());
}
