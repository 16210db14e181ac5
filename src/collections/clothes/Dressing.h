#pragma once

class Object;

// The player's skin and wings, on a character. Every player that is made by AddPlayer has them; this is for others who
// show him.
void LetWearClothes(Object& character);
