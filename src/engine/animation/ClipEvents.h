#pragma once

#include "engine/objects/Object.h"

// Lets clips call a public operation of a component on the animator's object. In the component's source file:
//
//   CALLED_BY_CLIPS(Guard, Strike)
//
// and in the clip: "events": [{"at": 0.4, "call": "Strike"}]. Several classes may offer the same name; those that are
// on the object are called.
#define CALLED_BY_CLIPS(Class, operation)                                                                           \
  static const bool g_clipsCall_##Class##_##operation = ClipEvents::Register(#operation, [](const Object& object) { \
    if (auto* target = object.Find<Class>()) target->operation();                                                   \
  });

class ClipEvents {
 public:
  using Call = void (*)(const Object& object);
  static bool Register(const std::string& name, Call call);
  static std::vector<Call> Named(const std::string& name);  // empty: nobody offers it
};
