#pragma once

#include "engine/animation/Clip.h"
#include "engine/interface/Group.h"
#include "engine/models/Figure.h"

// What clips move: the parts of the figure on an object or below it, else the objects below it that have the names
// of parts; "self" is the object itself.
//
// A pose is built from layers, and a layer from clips with their weights. A layer leaves alone what its clips don't
// move: there the layers below show, or the part's rest.
class Puppet {
 public:
  void Bind(Object& object);  // cheap when there is nothing new to find
  // Objects that others have moved since they were last shown rest where they are now. Parts of a figure don't.
  void RestHere();

  void Begin();  // at rest, wherever others have moved that
  void Add(const Clip& clip, float share, float weight);
  void FinishLayer(float weight = 1);
  void Show(float seconds);  // since the last time

  // While it waits, poses are passed over. Whoever lets it, sees to it that it catches up.
  void Wait(bool waits) { m_waits = waits; }
  bool IsBehind() const { return m_behind; }
  bool Unseen();  // nobody would notice: neither by sight nor by touch

  // From here on the pose glides away from the one that shows now, in place of a jump.
  void GlideFromHere(float seconds);

 private:
  struct Part {
    Ref<Transform> transform;
    Ref<Group> group;
    PartPose rest;  // its place below its parent
    PartPose pose{};
    PartPose from{};       // what it glides from
    PartPose shown{};      // where it was put last
    bool ofModel = false;  // which says where it rests
    uint8_t changes = 0;   // all that clips have done to it so far: the rest is left to others
  };
  void FollowOthers();

  std::vector<Part> m_parts;
  std::vector<int16_t> m_places;  // in m_parts, by the part's number; -1: not here
  Ref<Figure> m_figure;
  int m_figureVersion = 0;
  int m_figuresShown = 0;  // when it was last looked for one
  int m_changesBelow = 0;  // of its object, then
  bool m_waits = false, m_behind = false;
  bool m_touchable = false;      // a part of the figure carries a collider
  int m_changesOfFigure = -1;    // when that was last looked for
  float m_glideSeconds = 0;
  float m_glideLeft = 0;
};
