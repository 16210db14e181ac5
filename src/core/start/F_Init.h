#pragma once

#include "core/start/StartScreen.h"
#include "engine/scenes/Scene.h"

// The quick way to the home screen: no services, no configuration, no advertisements.
class F_Init : public Component {
 public:
  Ref<StartScreen> loadingCanvas;

  void Build() { loadingCanvas = Add<StartScreen>("Loading"); }

 protected:
  void Wake() override { object().KeepAcrossScenes(); }
  void Begin() override { Start(Load()); }

 private:
  Routine Load();

  bool loaded = false;
};
