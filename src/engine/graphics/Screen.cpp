#include "engine/graphics/Screen.h"

#include "engine/graphics/Renderers.h"
#include "engine/graphics/WorldPainter.h"
#include "engine/graphics/gpu/Gl.h"
#include "engine/graphics/gpu/SmoothTarget.h"
#include "engine/program/Log.h"
#include "engine/program/Loop.h"

#include <SDL2/SDL.h>
#include <algorithm>
#ifdef __GLIBC__
#include <malloc.h>
#endif
#include <vector>

namespace {

SDL_Window* g_window = nullptr;
SDL_GLContext g_context = nullptr;
int g_generation = 0;
bool g_reading = false;
int g_width = 540, g_height = 960;
bool g_software = false;  // no graphics card: smooth edges would cost half the frame

// A software driver asks for its buffers anew in each frame. Left to itself, the C library may hand them back to the
// system each time, and then gets empty pages one by one: that costs up to 6 ms a frame.
void KeepFreedMemory() {
#ifdef __GLIBC__
  mallopt(M_MMAP_THRESHOLD, 32 << 20);  // the most that it takes
  mallopt(M_TRIM_THRESHOLD, 512 << 20);
#endif
}

std::vector<std::function<void()>>& OverWorld() {
  static std::vector<std::function<void()>> parts;  // joined by statics of other files
  return parts;
}

void Measure() {
  SDL_GL_GetDrawableSize(g_window, &g_width, &g_height);
  g_width = std::max(g_width, 1);  // a window may be closed to nothing
  g_height = std::max(g_height, 1);
}

// Where the window opens, on the display with its title and borders. Their size is only known afterwards.
// Some desktops tell of no room at all: better too large a window than none.
SDL_Rect PlaceFor(const Screen::Settings& settings) {
  constexpr int kFrame = 60, kLeast = 200;
  SDL_Rect place{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, settings.width, settings.height}, room;
  if (!settings.fits || SDL_GetDisplayUsableBounds(0, &room) != 0 || std::min(room.w, room.h) < kLeast) return place;
  room.h -= kFrame;
  const float share = std::min({1.0f, static_cast<float>(room.w) / static_cast<float>(place.w),
                                static_cast<float>(room.h) / static_cast<float>(place.h)});
  place.w = ToInt(share * static_cast<float>(place.w));
  place.h = ToInt(share * static_cast<float>(place.h));
  place.x = room.x + (room.w - place.w) / 2;
  place.y = room.y + (room.h - place.h) / 2;
  return place;
}

void DrawAll(bool smooth) {
  static WorldPainter& world = *new WorldPainter;  // the screen is closed before statics end
  static SmoothTarget& target = *new SmoothTarget;
  Measure();
  world.Paint(g_width, g_height, smooth ? target.Get(g_width, g_height) : 0);
  for (const auto& draw : OverWorld()) draw();
  if (smooth) target.Show();
}

[[maybe_unused]] const bool g_joined = [] {
  Loop::Join(Turn::Draw, [] {
    Renderers::UpdateVisible();
    if (!Screen::IsOpen()) return;
    DrawAll(!g_software);
    SDL_GL_SwapWindow(g_window);
  });
  return true;
}();

}  // namespace

bool Screen::Open(const Settings& settings) {
  Close();
  if (settings.window)
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
  else
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  const auto fail = [](const char* what) {
    Log::Error("{}: {}", what, SDL_GetError());
    Close();
    return false;
  };
  KeepFreedMemory();
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return fail("there is no display");
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
  const SDL_Rect place = PlaceFor(settings);
  g_window = SDL_CreateWindow(settings.title.c_str(), place.x, place.y, place.w, place.h,
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!g_window) return fail("no window can be opened");
  g_context = SDL_GL_CreateContext(g_window);
  if (!g_context) return fail("OpenGL ES 3.0 isn't there");
  ++g_generation;
  const std::string_view renderer(reinterpret_cast<const char*>(glGetString(GL_RENDERER)));
  g_software = renderer.find("llvmpipe") != renderer.npos || renderer.find("softpipe") != renderer.npos;
  SDL_GL_SetSwapInterval(settings.window ? 1 : 0);
  Measure();
  return true;
}

void Screen::Close() {
  if (g_context) SDL_GL_DeleteContext(g_context);
  if (g_window) {
    SDL_DestroyWindow(g_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }
  g_context = nullptr;
  g_window = nullptr;
}

bool Screen::IsOpen() { return g_context; }
bool Screen::IsReading() { return g_reading; }
bool Screen::IsSoftware() { return g_software; }
bool Screen::IsSmooth() { return g_reading || !g_software; }
int Screen::Width() { return g_width; }
int Screen::Height() { return g_height; }
SDL_Window* Screen::Window() { return g_window; }
int Screen::Generation() { return g_generation; }

void Screen::SetIcon(Picture icon) {
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(icon.pixels.data(), icon.width, icon.height, 32,
                                                            icon.width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(g_window, surface);
  SDL_FreeSurface(surface);
}

void Screen::SetSize(int width, int height) {
  g_width = width;
  g_height = height;
  if (g_window) SDL_SetWindowSize(g_window, width, height);
}

void Screen::DrawOverWorld(std::function<void()> draw) { OverWorld().push_back(std::move(draw)); }

Picture Screen::Read() {
  if (!IsOpen()) return {};
  g_reading = true;
  DrawAll(true);  // what was presented is gone
  g_reading = false;
  Picture picture(g_width, g_height);
  std::vector<uint32_t> rows(picture.pixels.size());
  glReadPixels(0, 0, g_width, g_height, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
  const auto width = static_cast<std::size_t>(g_width);
  for (std::size_t y = 0, last = static_cast<std::size_t>(g_height) - 1; y <= last; ++y)  // the card counts upwards
    for (std::size_t x = 0; x < width; ++x) picture.pixels[y * width + x] = rows[(last - y) * width + x] | 0xFF000000;
  return picture;
}
