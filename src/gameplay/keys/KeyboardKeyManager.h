#pragma once

#include "core/sound/SoundData.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/objects/Object.h"

#include <array>

// How keys give way. Lengths are metres for keys of the usual size.
struct KeyPress {
  float playerRadius = 0.5f;
  float keyPressDepth = -0.32f;
  float springStiffness = 3;     // how quickly they come back
  float m_default = 0.9f;        // the usual size of a key
  float m_pressSpeed = 22;       // how quickly they sink
  float m_basePressDown = 0.5f;  // how much deeper larger ones do
};

using KeyColours = std::array<Colour, 4>;  // each key takes one of them

// What all keys of a scene have in common. Add it before the fields; the player is found by himself.
class KeyboardKeyManager : public Component, public KeyPress {
 public:
  static constexpr int kPriority = WakeOrder::Registers;  // others add their colours when they wake
  KeyboardKeyManager() { keyPressDepth = -0.4f; }

  static inline Ref<KeyboardKeyManager> Instance;

  std::vector<KeyColours> m_colors;  // a field says which by its m_colorId
  MeshRef m_mesh;                    // none: a plain key
  MaterialRef m_mat;                 // its letters
  Ref<Transform> m_player;           // who presses keys
  SoundData m_keyboardSound{{"key-1", "key-2", "key-3"}};
  SoundClip m_riseSound = "keys-rise";  // he has stopped, and the keys behind him come up
  float m_soundCooldown = 0.05f;

  void PlayKeySound();

 protected:
  void Wake() override;

 private:
  double m_silentUntil = 0;
};
