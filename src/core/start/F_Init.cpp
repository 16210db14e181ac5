/*
 * Fills the loading bar in 0.7 seconds, then sets the flag that LoadHomeScene was given to ask.
 */
#include "core/start/F_Init.h"

#include "engine/interface/Tweens.h"

Routine F_Init::Load() {
  Start(loadingCanvas->LoadHomeScene([this] { return loaded; }));
  Image& process = loadingCanvas->Bar();
  co_await Tween(process).FillTo(0.9f).From(0).For(0.2f);
  co_await Tween(process).FillTo(1).For(0.5f).Ease(Ease::Linear);
  loaded = true;
}
