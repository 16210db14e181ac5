#pragma once

#include "engine/events/Event.h"
#include "engine/events/PerScene.h"

// An event that anybody in the scene may raise and hear, without knowing each other:
//
//   inline ScriptableEventGeneric<TrailItem> TrailButtonEvent;
//   TrailButtonEvent->Add(*this, &TrailButtonSound::Play);
template <class T>
using ScriptableEventGeneric = PerScene<Event<T>>;
