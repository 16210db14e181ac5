#pragma once

// The clocks of the game. Everything runs on game time unless it says otherwise.
class Time {
 public:
  static constexpr float kStep = 0.02f;         // seconds in a physics step
  static constexpr float kFrame = 1.0f / 60.0f;  // the frame that the game aims for

  static double Now() { return s_now; }        // seconds of game time since the program's start
  static float Delta() { return s_delta; }     // of this frame; 0 while paused
  static double RealNow() { return s_realNow; }
  static float RealDelta() { return s_realDelta; }  // goes on while the game is paused
  static int FrameCount() { return s_frames; }
  static bool Paused();

 private:
  friend class Loop;
  static inline double s_now = 0;
  static inline double s_realNow = 0;
  static inline float s_delta = 0;
  static inline float s_realDelta = 0;
  static inline int s_frames = 0;
};

// A reason for the game to stand still. It runs while nobody holds one, so that one closing dialog can't undo
// another's pause. Let go at the latest when this ends.
class PauseReason {
 public:
  PauseReason() = default;
  PauseReason(const PauseReason&) {}
  PauseReason& operator=(const PauseReason&) { return *this; }
  ~PauseReason() { Release(); }

  void Hold();
  void Release();
  bool Held() const { return m_held; }

 private:
  bool m_held = false;
};
