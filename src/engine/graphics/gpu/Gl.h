#pragma once

#include <GLES3/gl3.h>

// The one place that names the graphics library's header. Only what draws on an open screen includes it.
