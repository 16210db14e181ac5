/*
 * Holds the looks that AddRoom turns into rooms, as plain data. Furniture stands in the order
 * given, the first piece at x = 40 and the seventh at x = 280, while the shorter wall and skirting
 * lists repeat along the way. The header has to stay included: without its extern declaration
 * these constants would be local to this source and couldn't be linked from elsewhere. In each
 * look the bottom of the sky has the colour of the floor, so change both together.
 */
#include "games/floor_race/Room.h"

// What the rooms look like. Lava is red and yellow, water blue and white: nothing large wears these.

const RoomLook kLivingRoom{
    .name = "Living room",
    .furniture = {"sofa", "television", "books", "aquarium", "piano", "drawers", "radio"},
    .onTheWalls = {"window", "picture", "clock"},
    .onTheSkirting = {"toys", "plants"},
    .floor = Colour::Hex(0x7C6FB8),
    .wall = Colour::Hex(0xD58DB6),
    .terrace = Colour::Hex(0xC98D58),
    .tiles = false,
    .levels = Colour::Hex(0xF6E2C0),
    .sky = {.top = Colour::Hex(0x3A2A63), .horizon = Colour::Hex(0xE98FB4), .bottom = Colour::Hex(0x7C6FB8)},
    .gems = 6,
    .pets = {4, 9, 25},
    .skins = {6, 12}};

// Tiles give it a checkered wall and a tiled floor. The clock, first in its list, hangs across
// from pieces 0, 3 and 6.
const RoomLook kKitchen{
    .name = "Kitchen",
    .furniture = {"cake", "stove", "toaster", "basin", "books", "drawers", "sponge"},
    .onTheWalls = {"clock", "window", "socket"},
    .onTheSkirting = {"plants", "bottles"},
    .floor = Colour::Hex(0x5E78B8),
    .wall = Colour::Hex(0xE9D3A6),
    .terrace = Colour::Hex(0x62B8AE),
    .tiles = true,
    .levels = Colour::Hex(0xFFF3DF),
    .sky = {.top = Colour::Hex(0x1E2A5A), .horizon = Colour::Hex(0x9DB2F2), .bottom = Colour::Hex(0x5E78B8)},
    .gems = 15,
    .pets = {14, 26, 19},
    .skins = {17, 22}};

// With 6 gems for 7 pieces, the last one, the sponge, has none on it.
const RoomLook kBathroom{
    .name = "Bathroom",
    .furniture = {"bathtub", "washing-machine", "towels", "toilet", "basket", "basin", "sponge"},
    .onTheWalls = {"mirror", "towel-rail", "shower"},
    .onTheSkirting = {"ducks", "bottles"},
    .floor = Colour::Hex(0xE8C79A),
    .wall = Colour::Hex(0xA3E0D2),
    .terrace = Colour::Hex(0xF7C6D9),
    .tiles = true,
    .levels = Colour::Hex(0xFFFBEA),
    .sky = {.top = Colour::Hex(0x8FD8C8), .horizon = Colour::Hex(0xFFFBEA), .bottom = Colour::Hex(0xE8C79A)},
    .gems = 6,
    .pets = {4, 9, 25},
    .skins = {3, 9}};

// Without tiles it gets striped walls and a floor of boards. Three pets and two skins match the
// places AddRoom makes for them.
const RoomLook kLaundry{
    .name = "Laundry",
    .furniture = {"washing-machine", "basket", "drawers", "towels", "radio", "bathtub", "sponge"},
    .onTheWalls = {"towel-rail", "clock", "socket"},
    .onTheSkirting = {"bottles", "toys"},
    .floor = Colour::Hex(0xB8A6E0),
    .wall = Colour::Hex(0xF4C3D6),
    .terrace = Colour::Hex(0xA66B3C),
    .tiles = false,
    .levels = Colour::Hex(0xFFF6E4),
    .sky = {.top = Colour::Hex(0x7FB8F5), .horizon = Colour::Hex(0xFFE9F3), .bottom = Colour::Hex(0xB8A6E0)},
    .gems = 15,
    .pets = {14, 26, 19},
    .skins = {14, 20}};
