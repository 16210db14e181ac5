#pragma once

#include "engine/cameras/Camera.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Text.h"
#include "engine/objects/NotCopied.h"
#include "ui/markers/IndicatorPart.h"

#include <string>

inline const Tag kMarkerCanvas("marker canvas");

// What is written at a marker.
struct IndicatorLabel {
  struct Side {
    bool hideDescription = false, hideDistance = false;
    Vec2 offset{0};
  };
  bool enabled = true;
  int depth = 0;
  std::string description;  // none: the object's name
  std::string unit = " m";
  std::string font;
  float textSize = 40;
  Colour colour = Colours::Black;
  Align align = Align::Centre;
  float lineSpacing = 1;
  Vec2 edgeDetectOffset{0};  // how far inwards from the marker it stands at the screen's edge; 0: at the side's offset
  Side onScreen, offScreen;
};

// Shows the player where its object is: with a marker over it that waits at the screen's edge while the object is out
// of sight, or with a bar in the middle of the screen that points there. Both stand on the scene's canvas with the tag
// below, of whatever kind it is.
class TargetIndicator : public Component {
 public:
  Tag canvas_tag_name = kMarkerCanvas;
  Tag camera_tag_name = Camera::kMain;
  Tag distCalTargetTag = Camera::kMain;  // what distances are measured from

  bool enableStandardTracking = false;
  bool showBoundaryBox = true;
  Colour boundaryBoxColor{1, 1, 0.4f};
  Vec2 parentSize{150};  // how much of the canvas it takes
  // Of the canvas, for what is there already: the marker's middle stays out of it.
  float freeAtLeft = 0, freeAtRight = 0, freeAtTop = 0, freeAtBottom = 0;
  Vec2 freeCorner{0};  // at the bottom right
  IndicatorRange displayRange;
  IndicatorPart spritePart, objectPart;
  IndicatorLabel label;

  bool enableCenteredTracking = false;
  struct Centered {
    bool showDiameter = false;
    Colour diameterColor = Colours::Black;
    float diameterSize = 50;
    IndicatorRange range{0, 50};
    IndicatorPart spritePart, objectPart;  // at the bar's tip
  } centered;

  Object* GetIndicatorObject() const { return m_marker->object.GetObject(); }

 protected:
  void Wake() override;
  void TurnedOn() override;
  void TurnedOff() override;
  void Destroyed() override;

  void Track();  // once a frame, when the camera has moved
  virtual void ObjectCreated(Object& /*object*/) {}

 private:
  // What it has on the canvas.
  struct Holder {
    Ref<Image> box;
    IndicatorPicture sprite, object;
    Ref<Text> text;
  };

  void OnSwitchCams(Tag camera, Tag distanceTarget);
  bool Resolve();
  Object* FindOnly(Tag tag) const;  // the one with this tag
  Image& ShowBox(Ref<Image>& box, Vec2 at, Vec2 size, Colour colour) const;
  Vec2 KeepInside(Vec2 at) const;
  Vec2 BelowNotices(const MarkerPlace& place) const;
  void ShowMarker(Vec3 seen, float distance);
  void ShowLabel(const MarkerPlace& place, bool inRange, float distance);
  void ShowCentered(Vec3 seen, float distance);

  Ref<Canvas> m_canvas;
  Ref<Camera> m_camera;
  Ref<Transform> m_distanceTarget;  // none: the camera
  double m_nextSearch = 0;
  NotCopied<Holder> m_marker, m_bar;
};
