#pragma once

#include "engine/effects/Outline.h"
#include "engine/models/Figure.h"
#include "games/punch_wall/AscendDataManager.h"

// Muscles on a figure, which grow with its strength, follow all of its clips, and have the colours of what it wears.
class MuscleVisuals : public Component {
 public:
  Colour m_startColor = Colours::Yellow.WithAlpha(0.85f), m_endColor = Colours::Yellow.WithAlpha(0);

  void Build(Figure& figure);  // on it

  void SetScale(float scale, int part);  // 0.1: none is seen; 1: as large as they get
  float Scale(int part) const { return m_scales.at(part); }
  void TweenScale(float from, float to, int part);
  void Highlight(int part);  // for a moment

 protected:
  void Frame() override;
  void TurnedOff() override;

 private:
  struct Muscle {
    Ref<MeshRenderer> shown;
    Vec3 size{1};
    NameId part;
    Vec3 at{0};
  };
  void Put(int group, const std::string& part, Vec3 at, Vec3 size);
  void TakeColours();
  void HideOutlines();

  Ref<Figure> m_figure;
  int m_version = 0;  // of the figure, whose colours they have
  std::array<std::vector<Muscle>, AscendDataManager::kBodyparts> m_muscleGroups;
  std::array<Ref<Outline>, AscendDataManager::kBodyparts> m_outlinables;
  std::array<float, AscendDataManager::kBodyparts> m_scales{};
  std::array<TweenHandle, AscendDataManager::kBodyparts> m_growing;
  TweenHandle m_highlight;
};
