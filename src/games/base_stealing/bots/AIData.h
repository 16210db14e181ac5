#pragma once

// How a bot follows its waypoints.
struct AIData {
  float m_minWaitTimeOverride = 0.3f, m_maxWaitTimeOverride = 0.6f;  // seconds at each
  float m_randomOffsetOverride = 0;                                  // how far from it it may aim; 0: as that says
  float m_toleranceOverride = 1;                                     // how near counts as arrived, on the level
  float m_yTolerance = 1;
};
