#pragma once

// A field that a copied component starts anew: what belongs to the original's life, not to its settings.
template <class T>
class NotCopied {
 public:
  NotCopied() = default;
  NotCopied(const NotCopied&) {}
  NotCopied& operator=(const NotCopied&) { return *this; }

  T& operator*() { return m_value; }
  const T& operator*() const { return m_value; }
  T* operator->() { return &m_value; }
  const T* operator->() const { return &m_value; }

 private:
  T m_value{};
};
