#pragma once

class AudioSource;
class SoundClip;

// The player's end of the sound. The audio sources run the same whether it is on or not.
class Sound {
 public:
  // For a program with somebody to hear it. Without a device the log says so, and the game goes on in silence.
  static void TurnOn();
  static void TurnOff();

  // All but the music: it plays on unheard, and is where it should be when it is wanted again.
  static void MuteEffects(bool muted) { s_effectsMuted = muted; }
  static bool EffectsMuted() { return s_effectsMuted; }

 private:
  friend class AudioSource;
  friend class SoundClip;
  static void Join(AudioSource& source);  // until it has nothing left to play
  static void Silence(int voice);
  static void Prepare(SoundClip clip);
  static void Advance();
  static const bool s_joined;
  static inline bool s_effectsMuted = false;
};
