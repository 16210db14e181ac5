/*
 * Tweens a source's volume through its own getter and setter, so that every step is clamped by
 * SetVolume. The source is held by reference.
 */
#pragma once

#include "engine/sound/AudioSource.h"
#include "engine/time/Tween.h"

class AudioTweens {
 public:
  explicit AudioTweens(AudioSource& source) : m_source(source) {}

  TweenOf<float> VolumeTo(float volume) const {
    return TweenValue<&AudioSource::Volume, &AudioSource::SetVolume>(m_source, volume);
  }

 private:
  AudioSource& m_source;
};

inline AudioTweens Tween(AudioSource& source) { return AudioTweens(source); }
