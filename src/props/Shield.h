#pragma once

class Object;

// Gives a character the shield that advertisements and revivals put up: a bubble around it.
void AddShield(Object& character);
