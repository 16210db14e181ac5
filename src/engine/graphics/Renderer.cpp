/*
 * Joins the shared list when turned on, leaves it when turned off.
 */
#include "engine/graphics/Renderer.h"

#include "engine/graphics/Renderers.h"

void Renderer::TurnedOn() { Renderers::Add(*this); }
void Renderer::TurnedOff() { Renderers::Remove(*this); }
