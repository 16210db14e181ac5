#pragma once

#include "engine/objects/Object.h"
#include "engine/sound/SoundClip.h"

#include <vector>

class SoundDevice;

// Plays sounds: everywhere alike, or from the place of its object. It falls silent when its object is deactivated,
// and stands still with the game, unless it is told to go by real time. The game runs the same where there is nothing
// to hear it with.
class AudioSource : public Component {
 public:
  struct Settings {
    SoundClip clip{};
    float volume = 1;  // 0 to 1
    float pitch = 1;   // also the speed: 2 is an octave higher and half as long
    bool loop = false;
    bool playing = false;   // from the start, and again at each activation
    bool realTime = false;  // goes on in a pause: for the sounds of the interface
    bool music = false;     // and no effect, which the player may not want to hear
    // In the world: at full volume up to the one distance from the listener, unheard from the other on.
    float minDistance = 1;
    float maxDistance = 0;  // 0: everywhere alike
    Vec3 at{0};
  };
  void Build(const Settings& settings);

  SoundClip Clip() const { return m_settings.clip; }
  float Volume() const { return m_settings.volume; }
  float Pitch() const { return m_settings.pitch; }
  bool Loops() const { return m_settings.loop; }
  bool Muted() const;            // by itself, or with all effects
  void SetClip(SoundClip clip);  // ends what still plays of another one
  void SetVolume(float volume);
  void SetPitch(float pitch);
  void SetLoop(bool loop) { m_settings.loop = loop; }
  void SetMuted(bool muted) { m_muted = muted; }  // plays on unheard
  void SetSpatial(float minDistance, float maxDistance);

  void Play();                    // the clip, from its start
  void PlayOnce(SoundClip clip);  // over whatever plays, at this source's volume and pitch; not when it has just begun
  void Stop();                    // everything
  void Pause();
  void Resume();  // goes on after a pause; else plays the clip, unless it does already
  bool Playing() const { return !m_paused && !m_runs.list.empty(); }

 protected:
  void TurnedOn() override;
  void TurnedOff() override { Stop(); }

 private:
  friend class Sound;  // which advances it
  struct Run {         // once through a clip, or round and round
    SoundClip clip;
    bool own;            // of the source's clip, not one played over it
    float pitch;         // that one keeps the pitch with which it began
    double seconds = 0;  // into the clip
    int voice = -1;      // of the device, while it is heard
  };
  struct Runs {  // a copied source is silent
    std::vector<Run> list;
    bool joined = false;  // what Sound advances
    Runs() = default;
    Runs(const Runs&) {}
    Runs& operator=(const Runs&) { return *this; }
  };
  void Begin(SoundClip clip, bool own);
  void End(bool ownOnly);
  bool Advance(SoundDevice* device);  // by one frame; false when nothing is left to play
  float VolumeAt(float distance) const;

  Settings m_settings;
  Runs m_runs;
  bool m_muted = false;
  bool m_paused = false;
};
