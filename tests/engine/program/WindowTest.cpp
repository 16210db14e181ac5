/*
 * Queues SDL events by hand and lets a Window read them, to check that hiding the window drops
 * held keys and touches without a click. The Tell helpers only fill the queue; play then has the
 * window read it and runs two frames, so that input and buttons can respond.
 */
#include "TestScene.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/program/Window.h"

#include <SDL2/SDL.h>

namespace {

// What the system would tell of.
void Tell(SDL_Event event) { ASSERT_EQ(SDL_PushEvent(&event), 1); }
void TellWindow(SDL_WindowEventID what) {
  SDL_Event event{.type = SDL_WINDOWEVENT};
  event.window.event = static_cast<Uint8>(what);
  Tell(event);
}
void TellFinger(SDL_EventType what, SDL_FingerID finger) {
  SDL_Event event{.type = what};
  event.tfinger.fingerId = finger;
  // SDL gives finger places as shares of the window, so this is its middle, over the button.
  event.tfinger.x = event.tfinger.y = 0.5f;
  Tell(event);
}
void TellKeyDown(SDL_Scancode key) {
  SDL_Event event{.type = SDL_KEYDOWN};
  event.key.keysym.scancode = key;
  Tell(event);
}

TEST(Window, WhoPutsTheGameAwayLetsGoOfEverythingAndTapsNothing) {
  SDL_InitSubSystem(SDL_INIT_EVENTS);
  {
    TestScene scene;
    int clicks = 0;
    Add<Canvas>("Screen", {}, [&] { Add<Button>({.size = {400, 400}, .click = [&] { ++clicks; }}); });
    Window window;
    const auto play = [&] {
      window.Update();
      scene.Frames(2);
    };
    for (const SDL_FingerID thumb : {3, 4}) {
      TellFinger(SDL_FINGERDOWN, thumb);
      TellKeyDown(SDL_SCANCODE_W);
      play();
      ASSERT_EQ(Input::Pointers().size(), 1u);
      ASSERT_TRUE(Input::Held(Key::W));
      TellWindow(SDL_WINDOWEVENT_HIDDEN);
      // Lands while the window is hidden, so it must not count as held once the window shows
      // again.
      TellFinger(SDL_FINGERDOWN, 9);
      TellWindow(SDL_WINDOWEVENT_SHOWN);
      play();
      EXPECT_FALSE(Input::InUse());
      EXPECT_EQ(clicks, 0);
    }
    // Finger 4 went down before the hiding, so its release taps nothing; finger 5 makes the one
    // click.
    TellFinger(SDL_FINGERUP, 4);  // late
    TellFinger(SDL_FINGERDOWN, 5);
    TellFinger(SDL_FINGERUP, 5);
    play();
    EXPECT_EQ(clicks, 1);
  }
  SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

}  // namespace
