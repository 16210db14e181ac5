#include "engine/interface/Lists.h"

List::List() { Rect::Of(*this).SetArranger(this); }
List::List(const List& other) : Component(other) { Rect::Of(*this).SetArranger(this); }

void List::Build(const Settings& settings) { rect().Hang(settings.at, settings.size); }

void Column::Arrange() {}
void Row::Arrange() {}
void Grid::Arrange() {}
