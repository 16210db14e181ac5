#pragma once

#include "engine/events/Event.h"
#include "engine/events/PerScene.h"
#include "ui/Brainrot_Mutation.h"

class BrainrotInteract;
class Lucky_Block;
class PlinthBaseBrainrot;

// What happens in the quarry. Characters are told apart by their objects.
struct Lucky_Events {
  Event<> OnTutorialStarted, OnTutorialCompleted;  // completed: also in each later visit
  Event<Object&> OnBlockHit;                       // by whom
  Event<bool, Lucky_Block&> OnBlockBroken;         // by the player?
  Event<> OnPickaxeChanged;                        // the player uses another one

  // Creatures that lie in the quarry, or are on somebody's head.
  Event<BrainrotInteract&, Object&> OnBrainrotTaken;
  Event<Object&> OnBrainrotDropped;                         // by whom
  Event<PlinthBaseBrainrot&> OnBrainrotExpired;             // it is gone,
  Event<Object&> OnBrainrotLost;                            // from the head of somebody
  Event<PlinthBaseBrainrot&, Object&> OnBrainrotDelivered;  // brought home

  Event<Brainrot_EventAdminType> OnAdminEventStarted, OnAdminEventEnded;
};

inline PerScene<Lucky_Events> g_lucky;
