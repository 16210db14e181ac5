#pragma once

#include "engine/graphics/Texture.h"
#include "engine/interface/Image.h"
#include "engine/time/Routine.h"

// Small helps for whoever looks into a scene. No game uses them.

// Writes down what its object touches.
class CollisionLogger : public Component {
 public:
  bool logTriggerEnter = true, logTriggerExit = true, logCollisionEnter = true, logCollisionExit = true;

 protected:
  void TriggerEntered(Collider& other) override { Tell(logTriggerEnter, "is entered by", other); }
  void TriggerLeft(Collider& other) override { Tell(logTriggerExit, "is left by", other); }
  void ContactBegan(Collider& other) override { Tell(logCollisionEnter, "touches", other); }
  void ContactEnded(Collider& other) override { Tell(logCollisionExit, "lets go of", other); }

 private:
  void Tell(bool wanted, const char* what, const Collider& other) const;
};

// Shows the scene's first picture on an image. Without a screen there is none.
class DEV_SCREENSHOT : public Component {
 public:
  Ref<Image> rawImage;

 protected:
  void Begin() override { Start(Take()); }

 private:
  Routine Take();
};

// Makes parts of the interface larger or smaller, with all that they contain.
struct ScaleByRatio {
  float scaleRatio = 1;
  void ScaleChildren(const Object& parent) const;  // but not the parent itself
};
