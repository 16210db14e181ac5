#pragma once

#include "engine/data/NameId.h"
#include "engine/maths/Maths.h"

#include <memory>
#include <string>
#include <vector>

// Poses over time, described in assets/animations/clips/NAME.json. A pose is told as the difference from how the
// parts rest, so one clip fits every model with parts of those names.
class Clip {
 public:
  // Reads the clip at its first use. A fault in the file throws, with the place and the reason.
  static std::shared_ptr<const Clip> Named(const std::string& name);

  const std::string& Name() const { return m_name; }
  float Length() const { return m_length; }  // seconds
  bool Loops() const { return m_loops; }

 private:
  friend class ClipReader;
  std::string m_name;
  float m_length = 1;
  bool m_loops = false;
};
