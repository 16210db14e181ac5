#pragma once

class Object;

// What helps developers of a scene, shown: buttons to marked places, a board with the scene's first picture, a stage
// that the arrow keys change, and a log of who falls off.
void AddDeveloperCorner(Object& tooLow);
