#pragma once

// Draws every canvas that is on, over the world.
void DrawCanvases();
