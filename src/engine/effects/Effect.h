#pragma once

#include "engine/graphics/Colour.h"
#include "engine/interface/Sprite.h"

#include <string>
#include <vector>

class DataPlace;

// What particles look like and how they fly, described in assets/effects/NAME.json.
struct Effect {
  struct Range {  // one number, or [least, most]
    float least = 0, most = 0;
  };

  struct Layer {
    Sprite picture = "particles/soft";
    std::vector<Colour> colours{Colours::White};  // one of them each
    bool glows = false;                           // adds its light

    int burst = 0;   // this many at once
    float rate = 0;  // and this many a second
    float at = 0;    // seconds after the start

    Range life{0.6f, 1};
    Range size{0.2f, 0.3f};  // metres
    float grows = 1;         // size at the end of its life, times that at the start
    float fades = 0.4f;      // the share of its life in which it fades out

    Vec3 area{0};  // half of the box that they come from
    Vec3 direction{0, 1, 0};
    float spread = 180;  // degrees to every side of the direction
    Range speed{1, 2};
    float weight = 0;      // 1 falls like a stone, below 0 rises
    float drag = 0;        // the share of its speed that it loses in a second
    Range spin;            // degrees a second
    bool tumbles = false;  // shows its edge now and then, like paper
    float stretch = 0;     // along its way: how long, for each metre a second
  };

  float seconds = 1;  // for which its layers go on
  bool loops = false;
  std::vector<Layer> layers;

  static const Effect& Named(const std::string& name);  // nothing to see, with a log line, when there is none
};

void ReadData(const DataPlace& place, Effect::Range& range);
