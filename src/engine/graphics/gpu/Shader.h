#pragma once

#include "engine/maths/Maths.h"

#include <string>
#include <vector>

// A program for the graphics card. It may be made at any time, also as a static; it is compiled when it is first
// used on a screen. Both texts are written without the #version line; `defines` are put before them.
class Shader {
 public:
  Shader(std::string vertex, std::string fragment, std::vector<std::string> defines = {});
  Shader(const Shader&) = delete;
  ~Shader();

  void Use();  // before Set
  void Set(const char* uniform, int value);
  void Set(const char* uniform, float value);
  void Set(const char* uniform, Vec2 value);
  void Set(const char* uniform, Vec3 value);
  void Set(const char* uniform, Vec4 value);
  void Set(const char* uniform, const Mat4& value);

 private:
  void Compile();
  int Find(const char* uniform);

  std::string m_vertex, m_fragment;
  std::vector<std::string> m_defines;
  std::vector<std::pair<const char*, int>> m_uniforms;  // names are literals: their address tells them apart
  unsigned m_id = 0;
  int m_screen = 0;
};
