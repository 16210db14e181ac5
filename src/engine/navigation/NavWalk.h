#pragma once

#include "engine/maths/Maths.h"

#include <memory>

class dtPathCorridor;

// Where somebody is on the current scene's mesh, and the way from there to the goal.
class NavWalk {
 public:
  NavWalk();
  NavWalk(const NavWalk&) : NavWalk() {}  // a copied agent is not on the mesh yet
  NavWalk& operator=(const NavWalk&) = delete;
  ~NavWalk();

  bool Enter(Vec3 point, float within);  // without a goal; false, and nothing changes, when the mesh is too far
  void Leave();
  bool OnMesh() const { return m_onMesh; }
  Vec3 At() const { return m_at; }
  void MoveTo(Vec3 point);  // or as near as the edges of the mesh allow

  bool SetGoal(Vec3 point);
  void EndHere();  // the goal is as good as reached
  void ClearGoal();
  bool HasGoal() const { return m_hasGoal; }
  Vec3 Asked() const { return m_asked; }  // the point that SetGoal was given
  Vec3 Goal() const;                      // the end of the way
  Vec3 Next() const { return m_next; }    // the next corner of the way
  float Remaining() const { return m_remaining; }

 private:
  void Look();

  std::unique_ptr<dtPathCorridor> m_corridor;
  Vec3 m_at{0};
  Vec3 m_asked{0};
  Vec3 m_planned{0};  // the goal when the way was last planned
  Vec3 m_next{0};
  float m_remaining = kInfinity;
  bool m_onMesh = false;
  bool m_hasGoal = false;
  bool m_reaches = false;
};
