/*
 * Turns a script into actions sorted by their starts, and plays them into Input as time goes on.
 * Read makes the list line by line; Play then carries on what is running and begins what has
 * become due. Names of elements are looked up only when their action begins, since the screen
 * changes while the tape plays. Running actions point into m_actions, so that list must stay as it
 * is once playing has begun.
 */
#include "engine/program/Tape.h"

#include "engine/cameras/Camera.h"
#include "engine/data/Texts.h"
#include "engine/graphics/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Touch.h"
#include "engine/interface/TouchArea.h"
#include "engine/program/Log.h"
#include "engine/program/Options.h"
#include "engine/scenes/Scene.h"

#include <cmath>
#include <fstream>
#include <sstream>

namespace {

constexpr double kSlide = 0.1;  // how long a finger takes to its place before it holds

bool IsSigned(const std::string& text) { return text.starts_with('+') || text.starts_with('-'); }

// The lasting scene comes second, so a match there wins over one in the current scene when the
// last one counts.
template <class Visit>
void ForEachOnScreen(const Visit& visit) {
  for (const Scene* scene : {&Scene::Current(), &Scene::Lasting()})
    for (const Object* root : scene->Roots()) root->ForEach(Search::Active, visit);
}

// The last of those that are there: it lies on top. "Popup/Close" is a Close below a Popup.
Object* FindByName(std::string_view name) {
  std::vector<std::string_view> path = Split(name, '/');
  Object* found = nullptr;
  // Climbs from the object to the root and ticks off the path from its end; parents that the path
  // doesn't name are skipped. For "Popup/Close", a Close in a Frame in a Popup matches: left goes
  // from 2 to 1 at Close, stays at Frame and reaches 0 at Popup.
  const auto matches = [&path](const Object& object) {
    std::size_t left = path.size();
    if (object.Name() != path[--left]) return false;
    for (const Object* above = object.Parent(); above && left > 0; above = above->Parent())
      if (above->Name() == path[left - 1]) --left;
    return left == 0;
  };
  ForEachOnScreen([&](Object& object) {
    if (matches(object)) found = &object;
  });
  return found;
}

// Brings its own punctuation, as it is hung onto an error message: ", Play, Shop" loses its first
// two characters and becomes "; to touch are Play, Shop".
std::string TouchableNames() {
  std::string names;
  ForEachOnScreen([&names](Object& object) {
    if (!object.Name().empty() && object.Find<TouchReceiver>()) names += ", " + object.Name();
  });
  return names.empty() ? ", and nothing else to touch" : "; to touch are " + names.substr(2);
}

// A finger can't reach through what lies on top; a look can, where nothing is seen of it.
const Object* Cover(const Object& object, Vec2 point, bool touches) {
  std::vector<Object*> hits;
  Touches::HitsAt(point, hits);
  if (!touches) std::erase_if(hits, [](const Object* hit) { return hit->Find<TouchArea>(); });
  // What lies on the same branch is no cover: a label may be hit in place of the button around it,
  // or the other way round.
  if (hits.empty() || hits.front()->IsUnder(object) || object.IsUnder(*hits.front())) return nullptr;
  return hits.front();
}

Vec2 MiddleOnScreen(const Object& object) {
  const Rect* rect = object.Find<Rect>();
  const Vec3 middle = rect ? rect->Middle() : object.Position();
  const Canvas* canvas = object.FindInParents<Canvas>();
  // On an overlay the coordinates are taken as pixels already; everything else has to go through
  // the camera.
  if (canvas && canvas->GetMode() == Canvas::Mode::Overlay) return middle;
  const Camera* camera = Camera::Main();
  return camera ? Vec2(camera->WorldToScreen(middle)) : Vec2(0);
}

}  // namespace

Tape Tape::Read(const std::filesystem::path& file) {
  std::ifstream lines(file);
  if (!lines) throw UsageError("the tape '" + file.string() + "' can't be read");
  return Read(lines, file.string());
}

Tape Tape::Read(std::istream& lines, const std::string& name) {
  Tape tape;
  tape.m_name = name;
  std::string line;
  double before = 0;
  for (int number = 1; std::getline(lines, line); ++number) {
    // A # within a word stays, so "tap Item#2 # note" keeps its element. Without a comment, find
    // gives npos and the whole line remains.
    line = line.substr(0, line.starts_with('#') ? 0 : line.find(" #"));
    if (line.find_first_not_of(" \t\r") == std::string::npos) continue;
    try {
      tape.m_actions.push_back(ReadLine(line, before));
    } catch (const UsageError& error) {
      throw UsageError(fmt::format("{}, line {}: {}", name, number, error.what()));
    }
    tape.m_actions.back().line = number;
    // The line before in the file counts, not the one before in time: after starts of 5 and 2, a
    // "+1" means 3.
    before = tape.m_actions.back().start;
  }
  // Play stops at the first action that isn't due, so the list has to be in order. Stable, so that
  // actions with the same start keep the order of their lines.
  std::ranges::stable_sort(tape.m_actions, {}, &Action::start);
  return tape;
}

Tape::Action Tape::ReadLine(std::string line, double before) {
  std::istringstream words(line);
  const auto word = [&words] {
    std::string next;
    words >> next;
    return next;
  };
  const auto rest = [&words] {
    std::string text;
    std::getline(words >> std::ws, text);
    // When nothing is left, npos + 1 is 0 and the text is empty.
    return text.substr(0, text.find_last_not_of(" \t\r") + 1);
  };
  const auto number = [](const std::string& text) {
    const auto value = ParseDouble(text);
    if (!value || !std::isfinite(*value) || *value < 0)
      throw UsageError("expected a number of seconds, not '" + text + "'");
    return *value;
  };

  Action action;
  // Declared one after the other, so the words are read in this order.
  const std::string time = word(), what = word();
  action.start = number(time) + (IsSigned(time) ? before : 0);
  if (what == "type") {
    action.kind = Action::Type;
    action.text = rest();
  } else if (what == "see") {
    action.kind = Action::See;
    action.from = ReadSpot(rest());
  } else if (what == "key") {
    action.kind = Action::Key;
    const std::string name = word(), seconds = word();
    action.key = KeyNamed(name);
    if (action.key == Key::Unknown) throw UsageError("there is no key '" + name + "'");
    if (!seconds.empty()) action.seconds = number(seconds);
  } else if (what == "tap" || what == "hold" || what == "drag") {
    // A tap keeps the default of 0.1 seconds and has no number of its own in the script.
    if (what != "tap") action.seconds = number(word());
    const std::string spots = rest();
    const auto arrow = spots.find(" -> ");
    action.from = ReadSpot(spots.substr(0, arrow));
    if (arrow != std::string::npos) {
      action.to = ReadSpot(spots.substr(arrow + 4));
      // A drag slides for all its time, while "hold 3" slides for 0.1 seconds and rests for 2.9.
      // With 0 seconds there is no slide, and Begin then ignores the goal.
      action.slide = what == "drag" ? action.seconds : std::min(kSlide, action.seconds);
    } else if (what == "drag") {
      throw UsageError("drag needs '-> ' and where to");
    }
  } else {
    throw UsageError("there is no action '" + what + "'; known are tap, hold, drag, key, type and see");
  }
  return action;
}

Tape::Spot Tape::ReadSpot(const std::string& text) {
  std::istringstream words(text);
  std::string x, y, more;
  words >> x >> y >> more;
  // Just two finite numbers make a place; anything else is a name as a whole, such as "Level 2".
  // It is an offset only if both have a sign: "+0.2 0" is a place.
  const auto right = ParseFloat(x), up = ParseFloat(y);
  if (right && up && std::isfinite(*right + *up) && more.empty())
    return {.place = {*right, *up}, .isOffset = IsSigned(x) && IsSigned(y)};
  // An empty name must not get through, since PixelsOf takes it to mean that the place counts.
  if (text.empty()) throw UsageError("the place is missing");
  return {.element = text};
}

Vec2 Tape::PixelsOf(const Spot& spot, Vec2 start, int line, bool touches) {
  const Vec2 place = spot.place * Vec2(Screen::Width(), Screen::Height());
  // On a screen of 800 by 600, "0.5 0.1" is the pixel (400, 60), and "+0.2 +0" from there leads to
  // (560, 60).
  if (spot.element.empty()) return spot.isOffset ? start + place : place;
  // Gives the start back only so that the caller has a value; what counts is m_failed, which
  // nothing here resets.
  const auto fail = [&](const std::string& why) {
    Log::Error("{}, line {}: {}", m_name, line, why);
    m_failed = true;
    return start;
  };
  const Object* object = FindByName(spot.element);
  if (!object) return fail("there is no '" + spot.element + "' on the screen" + TouchableNames());
  const Vec2 middle = MiddleOnScreen(*object);
  if (middle.x < 0 || middle.y < 0 || middle.x > Screen::Width() || middle.y > Screen::Height())
    return fail("'" + spot.element + "' is beyond the edge of the screen");
  if (const Object* cover = Cover(*object, middle, touches))
    return fail("'" + spot.element + "' lies under '" + cover->Name() + "'");
  return middle;
}

void Tape::Play(double seconds) {
  // Before the new ones begin: thus a finger or key that goes down in this call goes up in a later
  // one at the earliest, however short its action or long the frame.
  std::erase_if(m_running, [&](const Running& running) { return !Continue(running, seconds); });
  for (; m_next < m_actions.size() && m_actions[m_next].start <= seconds; ++m_next) Begin(m_actions[m_next]);
}

void Tape::Begin(const Action& action) {
  if (action.kind == Action::Type) return Input::Type(action.text);
  // Wanted only for its checks, which log and set m_failed; the pixels don't matter.
  if (action.kind == Action::See) return void(PixelsOf(action.from, Vec2(0), action.line, false));
  Running running{.action = &action};
  if (action.kind == Action::Key) {
    Input::KeyDown(action.key);
  } else {
    running.finger = ++m_fingers;
    running.from = PixelsOf(action.from, Vec2(0), action.line);
    // The goal is fixed here, once, so a finger doesn't follow an element that moves during the
    // slide.
    running.to = action.slide > 0 ? PixelsOf(action.to, running.from, action.line) : running.from;
    // From the first failure on no touch goes down, while keys and typing go on.
    if (m_failed) return;
    Input::PointerDown(running.finger, running.from);
  }
  m_running.push_back(running);
}

bool Tape::Continue(const Running& running, double seconds) {
  const Action& action = *running.action;
  // Counted from the start in the script, not from the frame in which the action began, so late
  // frames don't add up.
  const double since = seconds - action.start;
  const bool goesOn = since < action.seconds;
  if (action.kind == Action::Key) {
    if (!goesOn) Input::KeyUp(action.key);
    return goesOn;
  }
  // A quarter after 0.1 seconds of a drag that takes 0.4. Without a slide both ends are the same
  // place.
  const float way = action.slide > 0 ? static_cast<float>(since / action.slide) : 1;
  const Vec2 place = Lerp(running.from, running.to, way);
  Input::PointerMoved(running.finger, place);
  if (!goesOn) Input::PointerUp(running.finger, place);
  return goesOn;
}
