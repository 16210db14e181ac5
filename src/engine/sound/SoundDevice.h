#pragma once

#include "engine/maths/Maths.h"
#include "engine/sound/ClipMaker.h"

#include <AL/alc.h>
#include <map>
#include <memory>
#include <optional>

// What makes sounds heard. It only follows: the audio sources know by themselves what plays.
class SoundDevice {
 public:
  static std::unique_ptr<SoundDevice> Open();  // none on a machine without sound
  ~SoundDevice();
  SoundDevice(const SoundDevice&) = delete;

  struct Hearing {
    float volume = 1;
    float pitch = 1;
    bool loop = false;
    Vec3 direction{0};  // for one who looks along z; zero is everywhere
  };
  // Lends a voice to a clip, from some seconds into it. When all are lent, the quietest loop loses its own. -1 while
  // the clip is being made, or when nothing makes way for it.
  int Start(SoundClip clip, double seconds, const Hearing& hearing);
  bool Adjust(int voice, const Hearing& hearing);  // false: it has been lent to another
  void Stop(int voice);
  void LetEnd(int voice);  // with its clip

  void Prepare(SoundClip clip);
  void ForgetMusic();  // that nothing plays: it takes a lot of room, and is made anew when needed

  // What changes between the two is heard at once.
  void BeginFrame();
  void EndFrame();

 private:
  struct Voice {
    uint32_t id = 0;
    int loan = 0;  // by which the borrower knows it: another one each time
    bool lent = false;
    Hearing hearing{};
  };
  SoundDevice(ALCdevice* device, ALCcontext* context);
  Voice* FreeVoice(const Hearing& wanted);
  Voice* Lent(int loan);  // none when it has been taken back

  ALCdevice* m_device;
  ALCcontext* m_context;
  std::vector<Voice> m_voices;
  std::map<SoundClip, uint32_t> m_buffers;  // 0: being made, or nothing to hear
  std::optional<ClipMaker> m_maker;
};
