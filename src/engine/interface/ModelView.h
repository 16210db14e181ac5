#pragma once

#include "engine/graphics/Texture.h"
#include "engine/interface/Graphic.h"

// Things of the world on the interface, live: a pet that turns, an egg that bursts. They stand on a stage of their own,
// in daylight, and nobody else sees them:
//
//   auto& view = Add<ModelView>({.size = {320, 320}, .height = 1.2f});
//   const Inside inside(view.Stage());
//   m_pet = Add<Figure>("Pet", {.model = "pets/dragon"});  // looks at the player
class ModelView : public Graphic {
 public:
  struct Settings {
    At at;
    Vec2 size{320};
    float height = 2;      // metres from its lower to its upper edge
    float fromAbove = 10;  // degrees
  };
  ~ModelView() override;
  void Build(const Settings& settings);

  Object& Stage() const { return *m_stage; }  // its floor is at 0

  static void DrawAll();  // before the canvases that show them

  void Paint(Painter& painter) override;
  const Texture* OwnTexture() const override { return m_texture.get(); }

 protected:
  void TurnedOn() override;
  void TurnedOff() override;
  void Destroyed() override {
    if (m_stage) m_stage->Destroy();
  }

 private:
  void Draw();

  Ref<Object> m_stage;
  float m_height = 2, m_fromAbove = 10;
  TextureRef m_texture;
};
