#pragma once

#include "engine/data/NameId.h"
#include "engine/maths/Maths.h"

#include <memory>
#include <string>
#include <vector>

class Object;

// How a part differs from its rest.
struct PartPose {
  Quat turn = kNoRotation;
  Vec3 move{0};
  Vec3 scale{1};
  float alpha = 1;  // of a Group of the interface
};

// Poses over time, described in assets/animations/clips/NAME.json. They tell how parts differ from their rest, so one
// clip fits every model with parts of those names.
class Clip {
 public:
  enum Change : uint8_t { Turns = 1, Moves = 2, Scales = 4, Fades = 8 };
  struct Track {
    int part;         // see PartNumber
    uint8_t changes;  // which of them it tells
  };
  struct Event {
    float at;  // share of the clip
    void (*call)(const Object& object);
  };

  // Reads the clip at its first use. A fault in the file throws, with the place and the reason.
  static std::shared_ptr<const Clip> Named(const std::string& name);

  const std::string& Name() const { return m_name; }
  float Length() const { return m_length; }  // seconds
  bool Loops() const { return m_loops; }
  const std::vector<Track>& Tracks() const { return m_tracks; }
  const std::vector<Event>& Events() const { return m_events; }  // in order of time

  // The two stored poses around a share of the clip, with an entry a track; the pose there lies `between` them.
  struct Moment {
    const PartPose* before;
    const PartPose* after;
    float between;
  };
  Moment At(float share) const;

  // Parts of one name have the same number in all clips, from 0 to PartCount; -1 for what no clip moves.
  static int PartNumber(NameId name);
  static int PartCount();
  static int MakePartNumber(const std::string& name);

 private:
  friend class ClipReader;
  std::string m_name;
  float m_length = 1;
  bool m_loops = false;
  std::vector<Track> m_tracks;
  std::vector<Event> m_events;
  std::vector<PartPose> m_poses;  // of all tracks at the start, then of all a little later, up to the end
};
