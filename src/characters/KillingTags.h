#pragma once

#include "engine/objects/Tag.h"

#include <array>

// What is deadly to touch. A shield holds off the first kind only.
inline const std::array<Tag, 3> kKillingTags{Tag("deadly"), Tag("crusher"), Tag("abyss")};
