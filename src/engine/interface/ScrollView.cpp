#include "engine/interface/ScrollView.h"

#include "engine/scenes/Scene.h"

void ScrollView::Build(const Settings& settings) {
  rect().Hang(settings.at, settings.size);
  m_content = Add<Column>("Content", {.at = At::AcrossTop(), .gap = settings.gap, .padding = settings.padding}).object();
}

float ScrollView::Position() const { return 1; }
void ScrollView::SetPosition(float) {}
void ScrollView::DragBegan(const Touch&) {}
void ScrollView::Dragged(const Touch&) {}
void ScrollView::DragEnded(const Touch&) {}
