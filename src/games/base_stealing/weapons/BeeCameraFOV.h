#pragma once

#include "engine/cameras/CameraRig.h"

// On a view: what a swarm around the head does to it.
class BeeCameraFOV : public Component {
 public:
  float m_beeFOV = 85;

  void SetBeeView(bool bees) { Get<CameraRig>().m_fieldOfView = bees ? m_beeFOV : m_normalFOV; }

 protected:
  void Wake() override { m_normalFOV = Get<CameraRig>().m_fieldOfView; }

 private:
  float m_normalFOV = 60;
};
