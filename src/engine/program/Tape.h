#pragma once

#include "engine/input/Input.h"

#include <filesystem>
#include <istream>
#include <string>
#include <vector>

// Touches and keys by a script, so that a test plays as a person does. One action a line, after its time in seconds;
// "+" counts from the line before:
//
//   1.5   tap Play                     # an interface element, by its name or by "Popup/Close"
//   +2    tap 0.5 0.1                  # or a place: shares of the screen from the bottom left
//   +1    drag 0.4 0.5 0.5 -> +0.2 +0  # in 0.4 seconds, to a place or by a distance
//   +1    hold 3 Joystick -> +0 +0.1   # slides there quickly and stays for the rest of 3 seconds
//   +0.5  key space                    # or for some seconds: key d 2
//   +1    type Bobby
//   +1    see Shop                     # or the program ends with a failure
//
// Each touch has a finger of its own, so they may overlap.
class Tape {
 public:
  static Tape Read(const std::filesystem::path& file);  // throws a UsageError for a line that means nothing
  static Tape Read(std::istream& lines, const std::string& name);

  void Play(double seconds);  // feeds Input with what happens until then
  bool IsOver() const { return m_next == m_actions.size() && m_running.empty(); }
  bool HasFailed() const { return m_failed; }  // something to touch wasn't there; the log says what

 private:
  struct Spot {
    std::string element;  // none: the place counts
    Vec2 place{0};
    bool isOffset = false;  // from where the touch began
  };
  struct Action {
    enum Kind { Touch, Key, Type, See } kind = Touch;
    double start = 0;
    double seconds = 0.1;  // till the finger or key goes up
    double slide = 0;      // till the finger is where it goes
    Spot from, to;
    ::Key key = ::Key::Unknown;
    std::string text;
    int line = 0;
  };
  struct Running {
    const Action* action;
    int finger = 0;
    Vec2 from{0}, to{0};
  };

  static Action ReadLine(std::string line, double before);
  static Spot ReadSpot(const std::string& text);
  Vec2 PixelsOf(const Spot& spot, Vec2 start, int line, bool touches = true);
  void Begin(const Action& action);
  static bool Continue(const Running& running, double seconds);  // false: it is over

  std::string m_name;
  std::vector<Action> m_actions;  // by their starts
  std::size_t m_next = 0;
  std::vector<Running> m_running;
  int m_fingers = 100;  // away from those of people
  bool m_failed = false;
};
