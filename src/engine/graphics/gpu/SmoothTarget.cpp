/*
 * Keeps a framebuffer with four samples a pixel and renews its storage when the screen or the size
 * changes. Call Get, draw into what it returns, then Show, which blends the samples into the
 * screen's own framebuffer.
 */
#include "engine/graphics/gpu/SmoothTarget.h"

#include "engine/graphics/Screen.h"
#include "engine/graphics/gpu/Gl.h"

unsigned SmoothTarget::Get(int width, int height) {
  constexpr int kSamples = 4;
  if (m_screen != Screen::Generation()) {
    m_screen = Screen::Generation();
    // No real width equals 0, so the new renderbuffers get their storage below.
    m_width = 0;
    glGenFramebuffers(1, &m_target);
    glGenRenderbuffers(2, m_parts);
  }
  if (width != m_width || height != m_height) {
    m_width = width;
    m_height = height;
    int alphaBits = 0;  // only between equal formats can samples be copied
    // GL_BACK can be asked about only while the screen's framebuffer is bound.
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glGetFramebufferAttachmentParameteriv(GL_FRAMEBUFFER, GL_BACK, GL_FRAMEBUFFER_ATTACHMENT_ALPHA_SIZE, &alphaBits);
    glBindFramebuffer(GL_FRAMEBUFFER, m_target);
    const auto attach = [&](int part, unsigned format, unsigned as) {
      glBindRenderbuffer(GL_RENDERBUFFER, m_parts[part]);
      glRenderbufferStorageMultisample(GL_RENDERBUFFER, kSamples, format, width, height);
      glFramebufferRenderbuffer(GL_FRAMEBUFFER, as, GL_RENDERBUFFER, m_parts[part]);
    };
    attach(0, alphaBits ? GL_RGBA8 : GL_RGB8, GL_COLOR_ATTACHMENT0);
    attach(1, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
  }
  // It is left bound only after a change of size, so the caller must bind it.
  return m_target;
}

void SmoothTarget::Show() {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, m_target);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
  glBlitFramebuffer(0, 0, m_width, m_height, 0, 0, m_width, m_height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
}
