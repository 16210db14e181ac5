#pragma once

#include "games/clown_escape/EC_ClownBot.h"
#include "games/clown_escape/Escape_ModeManager.h"
#include "props/escape/EscapeCourse.h"
#include "props/escape/RoomWall.h"

// Builds the fair, on a lake of custard. All of it stands in the world: ahead is +z.
struct FairBuilder : EscapeCourse {
  static constexpr float kRoofs = 9.2f;  // how high its upper half lies: four shelves
  static constexpr Colour kPink = Colour::Hex(0xF2A3BF), kCream = Colour::Hex(0xFBE3D2), kLilac = Colour::Hex(0xC9A7E8),
                          kMint = Colour::Hex(0xC4F0E0);

  // Where its flags stand.
  static constexpr Vec3 kFlags[] = {{0, 0, 0},      {0, 0, 42},       {0, 0, 79},       {0, 0, 109.5f},   {0, 0, 157},
                                    {0, 0, 199.5f}, {0, kRoofs, 237}, {0, kRoofs, 350}, {0, kRoofs, 434}, {0, 0, 560}};

  Escape_ModeManager& story;

  void NextFlag();
  void Onward(std::string task);  // what is to be done before the one after it
};

void AddFairground(FairBuilder& fair);  // gate, fire-eaters, first tent, workshop, pancakes
void AddRoofs(FairBuilder& fair);       // shelves, track, ghost train
void AddBigTop(FairBuilder& fair);      // the big top, fire wheels, and the last train

// Builds a leg where no clown goes.
void OutOfReach(FairBuilder& fair, void (*add)(FairBuilder&));

// A piece of the way: ground from one z to the other, between rails with bulbs.
struct Way {
  float from = 0, to = 10;
  float half = 5;  // as wide to each side
  float height = 0;
  Colour colour = FairBuilder::kPink;
  bool isFenced = true;
};
void AddWay(const Way& way);
void AddFences(const Way& way);  // alone: they keep in who walks, jumps or flies
// Bright boards that hide a front, which looks along -z. They stand on their place.
void AddStripes(Vec3 at, Vec2 size, Colour colour = Colour::Hex(0xFF86BE));
// Closes a way at this place, but for a gap in its middle.
void AddGap(float z, float gap, float half, float height = 0);

// Unseen walls around a place; a tent's are open to -z and +z.
struct Ring {
  Vec3 at{0};
  float radius = 5;
  int sides = 12;
  bool isTent = false;
};
void AddRing(const Ring& ring);

void AddCarousel(Vec3 at, float scale = 1);  // turns; a ring keeps him off it
// A tent's cloth, through which one sees while the player is in its room.
void AddCloth(const FairBuilder& fair, Visitors& room, const char* model, Vec3 at);
// Who is in a tent: from its floor up to a man's height.
Visitors& AddRoom(Vec3 at, Vec3 size);
// Behind a ring, where whoever comes in sees him. He always comes round it on the right, so that its left is free: some
// never turn back, whatever comes.
EC_ClownBot& AddClown(const FairBuilder& fair, Visitors& room, const char* model, Vec3 post);

// Looks ahead from behind, for as long as somebody rides there.
CameraRig& AddRideCamera(Object& vehicle, Vec3 at);

// Whoever touches this part is dead.
void MakeDeadly(Object& part, Vec3 size, Vec3 centre = kZero);
