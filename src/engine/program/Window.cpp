/*
 * Takes SDL's events from its queue and passes them on as touches, keys, text and lifecycle hooks.
 * Update empties the queue and gives each event to Handle, which answers false only when the
 * program is to quit. Positions are turned into screen pixels counted from the bottom left. Once
 * an event has hidden the window, Update doesn't return until another shows it again or asks to
 * quit.
 */
#include "engine/program/Window.h"

#include "engine/data/Store.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/objects/Lifecycle.h"
#include "engine/program/Loop.h"

#include <SDL2/SDL.h>
#include <algorithm>

namespace {

// Marks a place in m_fingers whose finger has gone up, free for the next one.
constexpr int64_t kNobody = -1;

// Scancodes name the place of a key on the keyboard, whatever letter the player's layout has
// there. The letters need Key::A and those after it to run in SDL's order.
Key KeyOf(SDL_Scancode code) {
  if (code >= SDL_SCANCODE_A && code <= SDL_SCANCODE_Z)
    return static_cast<Key>(static_cast<int>(Key::A) + code - SDL_SCANCODE_A);
  switch (code) {
    case SDL_SCANCODE_LEFT: return Key::Left;
    case SDL_SCANCODE_RIGHT: return Key::Right;
    case SDL_SCANCODE_UP: return Key::Up;
    case SDL_SCANCODE_DOWN: return Key::Down;
    case SDL_SCANCODE_SPACE: return Key::Space;
    case SDL_SCANCODE_RETURN:
    case SDL_SCANCODE_KP_ENTER: return Key::Enter;
    case SDL_SCANCODE_ESCAPE:
    // Android's back button.
    case SDL_SCANCODE_AC_BACK: return Key::Escape;
    case SDL_SCANCODE_BACKSPACE: return Key::Backspace;
    case SDL_SCANCODE_DELETE: return Key::Delete;
    case SDL_SCANCODE_HOME: return Key::Home;
    case SDL_SCANCODE_END: return Key::End;
    case SDL_SCANCODE_TAB: return Key::Tab;
    default: return Key::Unknown;
  }
}

Vec2 FromTopLeft(float x, float y) {  // shares of the window
  // SDL counts y from the top: (0.25, 0.25) on a screen of 800 by 600 becomes (200, 450).
  return Vec2(x, 1 - y) * Vec2(Screen::Width(), Screen::Height());
}

Vec2 MouseAt(int x, int y) {
  int width = 1, height = 1;  // the window's own units, which may be larger than pixels
  // Dividing by the window's size cancels its units: 400 of 800 is one half, which is pixel 800 on
  // a screen 1600 wide.
  SDL_GetWindowSize(Screen::Window(), &width, &height);
  return FromTopLeft(static_cast<float>(x) / static_cast<float>(width),
                     static_cast<float>(y) / static_cast<float>(height));
}

}  // namespace

Window::Window() {
  // The mouse is a finger of its own here; the system needn't play one from the other.
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  // Otherwise one tap could arrive both as a finger and as the mouse, and count as two touches.
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
}

// Gives small numbers that stay the same while a finger is down. Fingers 7 and 9 get 0 and 1; when
// 7 goes up, 9 keeps 1 and the next one gets 0.
int Window::FingerOf(int64_t touch) {
  auto found = std::ranges::find(m_fingers, touch);
  if (found == m_fingers.end()) found = std::ranges::find(m_fingers, kNobody);
  if (found == m_fingers.end()) found = m_fingers.insert(found, kNobody);
  *found = touch;
  return static_cast<int>(found - m_fingers.begin());
}

void Window::SetHidden(bool hidden) {
  // Minimizing may bring more than one of these events; only a real change goes further, so holds
  // and releases of the pause stay in pairs.
  if (std::exchange(m_hidden, hidden) == hidden) return;
  Lifecycle::ApplicationPaused(hidden);
  // What goes up meanwhile may never be heard of: whoever comes back would run on by himself.
  Input::LetGo();
  m_fingers.clear();
  if (hidden) {
    m_pause.Hold();
    Loop::Frame(0);  // the last one for now, in which the sound falls silent
    // Last, so that what the hooks and the final frame have stored is written too: a system may
    // end a hidden program without notice.
    Store::Flush();
  } else {
    m_pause.Release();
  }
}

bool Window::Update() {
  if (Input::ShowsKeyboard() != SDL_IsTextInputActive())
    Input::ShowsKeyboard() ? SDL_StartTextInput() : SDL_StopTextInput();
  SDL_Event event;
  // Hidden, it sleeps until an event comes, and after each second without one gives Turn::Hidden
  // its turn. Visible, it never waits and ends with the queue.
  const auto next = [&] {
    while (m_hidden && !SDL_WaitEventTimeout(&event, 1000)) Loop::Take(Turn::Hidden);
    return m_hidden || SDL_PollEvent(&event);
  };
  while (next())
    if (!Handle(event)) return false;
  return true;
}

bool Window::Handle(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT: return false;

    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT)
        Input::PointerDown(Pointer::kMouse, MouseAt(event.button.x, event.button.y));
      break;
    case SDL_MOUSEMOTION:
      // Moves without the left button held are dropped, so hovering isn't passed on.
      if (event.motion.state & SDL_BUTTON_LMASK)
        Input::PointerMoved(Pointer::kMouse, MouseAt(event.motion.x, event.motion.y));
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT)
        Input::PointerUp(Pointer::kMouse, MouseAt(event.button.x, event.button.y));
      break;
    case SDL_MOUSEWHEEL:
      Input::WheelTurned({event.wheel.preciseX, event.wheel.preciseY}, MouseAt(event.wheel.mouseX, event.wheel.mouseY));
      break;

    case SDL_FINGERDOWN:
      Input::PointerDown(FingerOf(event.tfinger.fingerId), FromTopLeft(event.tfinger.x, event.tfinger.y));
      break;
    case SDL_FINGERMOTION:
      Input::PointerMoved(FingerOf(event.tfinger.fingerId), FromTopLeft(event.tfinger.x, event.tfinger.y));
      break;
    case SDL_FINGERUP:
      Input::PointerUp(FingerOf(event.tfinger.fingerId), FromTopLeft(event.tfinger.x, event.tfinger.y));
      // After FingerOf, which needs the entry to find the number. The place is kept, as erasing it
      // would shift the numbers of other fingers.
      std::ranges::replace(m_fingers, event.tfinger.fingerId, kNobody);
      break;

    case SDL_KEYDOWN: {
      const Key key = KeyOf(event.key.keysym.scancode);
      Input::KeyDown(key);
      // SDL's text events don't bring these two, so they are typed here. A held key repeats its
      // SDL_KEYDOWN, and thus Backspace goes on deleting.
      if (key == Key::Backspace) Input::Type("\b");
      if (key == Key::Enter) Input::Type("\n");
      break;
    }
    case SDL_KEYUP: Input::KeyUp(KeyOf(event.key.keysym.scancode)); break;
    case SDL_TEXTINPUT: Input::Type(event.text.text); break;

    case SDL_WINDOWEVENT:
      switch (event.window.event) {
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_HIDDEN: SetHidden(true); break;
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_SHOWN: SetHidden(false); break;
        case SDL_WINDOWEVENT_FOCUS_GAINED: Lifecycle::ApplicationFocused(true); break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
          Lifecycle::ApplicationFocused(false);
          Store::Flush();
          break;
        default: break;
      }
      break;
    default: break;
  }
  return true;
}
