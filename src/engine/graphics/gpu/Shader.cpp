/*
 * Builds a program from two texts and a list of defines, and sets its uniforms by name. Use
 * compiles when the screen's generation has changed and then makes the program current; Set writes
 * to the current program, so Use of the same shader has to come first. Uniform places are looked
 * up once and kept until the next compile.
 */
#include "engine/graphics/gpu/Shader.h"

#include "engine/graphics/Screen.h"
#include "engine/graphics/gpu/Gl.h"
#include "engine/program/Log.h"

#include <cstring>

Shader::Shader(std::string vertex, std::string fragment, std::vector<std::string> defines)
    : m_vertex(std::move(vertex)), m_fragment(std::move(fragment)), m_defines(std::move(defines)) {}

Shader::~Shader() {
  if (m_id && m_screen == Screen::Generation() && Screen::IsOpen()) glDeleteProgram(m_id);
}

void Shader::Use() {
  if (m_screen != Screen::Generation()) Compile();
  glUseProgram(m_id);
}

void Shader::Compile() {
  // Noted before compiling, so a faulty text is reported once for each screen and not at every
  // use.
  m_screen = Screen::Generation();
  // Places belong to one linked program and may differ in the next.
  m_uniforms.clear();
  // The version must be the very first line, and fragment texts have no default precision for
  // floats.
  std::string head = "#version 300 es\nprecision highp float;\nprecision highp int;\n";
  for (const std::string& define : m_defines) head += "#define " + define + "\n";
  m_id = glCreateProgram();
  const auto attach = [&](unsigned kind, const std::string& text) {
    const unsigned shader = glCreateShader(kind);
    const char* parts[] = {head.c_str(), text.c_str()};
    glShaderSource(shader, 2, parts, nullptr);
    glCompileShader(shader);
    int good = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
    if (!good) {
      char message[2000] = "";
      glGetShaderInfoLog(shader, sizeof message, nullptr, message);
      Log::Error("a shader can't be compiled: {}", message);
    }
    glAttachShader(m_id, shader);
    // Only marks it: an attached shader lives on until its program is deleted.
    glDeleteShader(shader);
  };
  attach(GL_VERTEX_SHADER, m_vertex);
  attach(GL_FRAGMENT_SHADER, m_fragment);
  glLinkProgram(m_id);
  int good = 0;
  glGetProgramiv(m_id, GL_LINK_STATUS, &good);
  if (good) return;
  char message[2000] = "";
  glGetProgramInfoLog(m_id, sizeof message, nullptr, message);
  Log::Error("a shader can't be linked: {}", message);
}

// A uniform the program lacks gets place -1, which is kept too. OpenGL ignores writes to -1, so
// one caller can set the same uniforms on all variants.
int Shader::Find(const char* uniform) {
  for (const auto& [name, place] : m_uniforms)
    if (name == uniform) return place;
  const int place = glGetUniformLocation(m_id, uniform);
  m_uniforms.emplace_back(uniform, place);
  return place;
}

void Shader::Set(const char* uniform, int value) { glUniform1i(Find(uniform), value); }
void Shader::Set(const char* uniform, float value) { glUniform1f(Find(uniform), value); }
void Shader::Set(const char* uniform, Vec2 value) { glUniform2f(Find(uniform), value.x, value.y); }
void Shader::Set(const char* uniform, Vec3 value) { glUniform3f(Find(uniform), value.x, value.y, value.z); }
void Shader::Set(const char* uniform, Vec4 value) { glUniform4f(Find(uniform), value.x, value.y, value.z, value.w); }
void Shader::Set(const char* uniform, const Mat4& value) {
  glUniformMatrix4fv(Find(uniform), 1, GL_FALSE, &value[0][0]);
}
