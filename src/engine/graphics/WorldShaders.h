/*
 * Holds GLSL texts without a version line; names defined in front of them choose the variant. In
 * the mesh vertex text POSED moves each vertex by three texels of a pose, HULL pushes it outwards
 * along its normal, FLAT leaves out all light and TEXTURED passes the uv on. Sky light and sun
 * light travel separately, since only the sun's part is weakened by the shadow map. Places 0 to 3
 * are read per vertex and 4 to 10 per instance, so they must agree with the pointers MeshBuffers
 * sets. A finish must lie from 0 to 10, the size of both colour tables.
 */
#pragma once

// The programs that paint the world. Light is worked out for each vertex, so that a pixel costs next to nothing.

inline constexpr const char* kMeshVertex = R"(
layout(location = 0) in vec3 a_at;
layout(location = 1) in vec4 a_normalAndPart;
layout(location = 2) in vec4 a_colour;
layout(location = 3) in vec2 a_uv;
layout(location = 4) in vec4 i_row0;
layout(location = 5) in vec4 i_row1;
layout(location = 6) in vec4 i_row2;
layout(location = 7) in vec4 i_tiling;
layout(location = 8) in vec4 i_colour;
layout(location = 9) in vec4 i_flash;
layout(location = 10) in vec3 i_glowFinishPose;

uniform mat4 u_toClip;
#ifdef POSED
uniform sampler2D u_poses;
#endif

#ifdef HULL
uniform float u_pixel;
out vec4 v_colour;
#endif
#ifndef FLAT
// A dark and a light colour for each finish; alpha is how much it shines by itself.
const vec4 kDark[11] = vec4[11](
    vec4(0), vec4(0.80, 0.42, 0.02, 0), vec4(0.25, 0.55, 0.95, 0), vec4(0.00, 0.34, 0.24, 0),
    vec4(0.28, 0.00, 0.05, 0), vec4(0.50, 0.02, 0.00, 0.3), vec4(0.13, 0.06, 0.42, 0.1), vec4(0.02, 0.10, 0.70, 0.4),
    vec4(0), vec4(0.10, 0.34, 0.02, 0.3), vec4(0.07, 0.06, 0.08, 0));
const vec4 kLight[11] = vec4[11](
    vec4(1), vec4(1.00, 0.90, 0.36, 0), vec4(0.80, 1.00, 1.00, 0), vec4(0.40, 1.00, 0.66, 0),
    vec4(1.00, 0.26, 0.30, 0), vec4(1.00, 0.50, 0.06, 0.9), vec4(0.98, 0.62, 1.00, 0.5), vec4(0.25, 0.72, 1.00, 0.9),
    vec4(0), vec4(0.80, 1.00, 0.16, 0.9), vec4(0.46, 0.40, 0.42, 0));

uniform mat4 u_toShadow;
uniform vec3 u_eye;
uniform vec3 u_toSun;
uniform vec3 u_sun;
uniform vec3 u_shade;
uniform vec3 u_bounce;
out vec3 v_shaded;   // what the sky gives
out vec3 v_sunny;    // what the sun adds
out vec3 v_shadow;
out float v_alpha;
#ifdef TEXTURED
out vec2 v_uv;
#endif
#endif

invariant gl_Position;  // what is drawn twice covers itself exactly

void main() {
  vec4 at = vec4(a_at, 1);
  vec3 normal = a_normalAndPart.xyz;
#ifdef POSED
  ivec2 part = ivec2(int(a_normalAndPart.w), int(i_glowFinishPose.z));
  vec4 p0 = texelFetch(u_poses, part, 0);
  vec4 p1 = texelFetch(u_poses, part + ivec2(1, 0), 0);
  vec4 p2 = texelFetch(u_poses, part + ivec2(2, 0), 0);
  at = vec4(dot(p0, at), dot(p1, at), dot(p2, at), 1);
  normal = vec3(dot(p0.xyz, normal), dot(p1.xyz, normal), dot(p2.xyz, normal));
#endif
  vec3 world = vec3(dot(i_row0, at), dot(i_row1, at), dot(i_row2, at));
  gl_Position = u_toClip * vec4(world, 1);
#ifdef HULL
  vec3 outwards = normalize(vec3(dot(i_row0.xyz, normal), dot(i_row1.xyz, normal), dot(i_row2.xyz, normal)));
  float wide = i_glowFinishPose.x * u_pixel * gl_Position.w;  // equally wide on the screen, near and far
  gl_Position = u_toClip * vec4(world + outwards * wide, 1);
  v_colour = i_colour;
#endif
#ifndef FLAT
  // Normals stand on the surface also where the scale differs between the axes.
  vec3 scale = i_row0.xyz * i_row0.xyz + i_row1.xyz * i_row1.xyz + i_row2.xyz * i_row2.xyz;
  normal /= max(scale, vec3(1e-8));
  normal = normalize(vec3(dot(i_row0.xyz, normal), dot(i_row1.xyz, normal), dot(i_row2.xyz, normal)));

  vec4 paint = a_colour * i_colour;
  float glow = i_glowFinishPose.x;
  int finish = int(i_glowFinishPose.y + 0.5);
  if (finish > 0) {  // the light and dark of the colours stay
    float light = dot(paint.rgb, vec3(0.35, 0.5, 0.15));
    vec4 metal = mix(kDark[finish], kLight[finish], light);
    if (finish == 8) {  // all hues along the body
      vec3 hue = abs(fract(a_at.y * 0.9 - a_at.x * 0.25 + vec3(0, 0.667, 0.333)) * 6.0 - 3.0) - 1.0;
      metal = vec4(mix(vec3(light), clamp(hue, 0.0, 1.0), 0.72) * 0.8 + 0.2 * light, 0.15);
    }
    paint.rgb = metal.rgb;
    glow = max(glow, metal.a);
  }
  float facing = dot(normal, u_toSun) * 0.7 + 0.3;  // softly around the corner, as on toys
  float rim = (1.0 - abs(dot(normal, normalize(u_eye - world)))) * (1.0 - abs(normal.y));  // the ground has none
  vec3 sky = mix(u_bounce, u_shade, normal.y * 0.5 + 0.5) * (1.0 + 0.35 * rim * rim * rim);
  vec3 shaded = paint.rgb * mix(sky, vec3(1), glow);
  vec3 sunny = paint.rgb * u_sun * (max(facing, 0.0) * (1.0 - glow));
  v_shaded = mix(shaded, i_flash.rgb, i_flash.a);
  v_sunny = sunny * (1.0 - i_flash.a);
  v_alpha = paint.a;
  v_shadow = (u_toShadow * vec4(world + normal * 0.05, 1)).xyz;
#ifdef TEXTURED
  v_uv = vec2(0, 1) + (a_uv * i_tiling.xy + i_tiling.zw) * vec2(1, -1);
#endif
#endif
}
)";

// TEXTURED must be defined here exactly when it is in the vertex text, or v_uv has no partner. The
// three offsets in Sunlight add up to zero, so the soft edge doesn't shift the shadow. The shadow
// sampler names its precision because GLSL ES gives that type no default. gl_FragCoord.w is one
// over the clip w, so haze grows with distance: where u_fog.a times w is 1 the fog takes half, at
// 2 it takes 4/5, and it never quite covers everything. Fog is mixed in before the multiplication
// by alpha, so what is seen through gets only its share of it.
inline constexpr const char* kMeshFragment = R"(
in vec3 v_shaded;
in vec3 v_sunny;
in vec3 v_shadow;
in float v_alpha;
uniform mediump sampler2DShadow u_shadowMap;
uniform vec4 u_fog;
#ifdef TEXTURED
in vec2 v_uv;
uniform sampler2D u_texture;
#endif
out vec4 colour;

// Three looks at the map, each of which blends four of its pixels.
float Sunlight() {
#ifndef PIXEL
  return 1.0;  // beyond the map
#else
  const vec2 a = vec2(0.3, 1.0) * PIXEL, b = vec2(0.72, -0.76) * PIXEL, c = vec2(-1.02, -0.24) * PIXEL;
  vec3 looks = vec3(texture(u_shadowMap, v_shadow + vec3(a, 0)), texture(u_shadowMap, v_shadow + vec3(b, 0)),
                    texture(u_shadowMap, v_shadow + vec3(c, 0)));
  return dot(looks, vec3(1.0 / 3.0));
#endif
}

void main() {
  vec3 lit = v_shaded + v_sunny * Sunlight();
  float alpha = v_alpha;
#ifdef TEXTURED
  vec4 texel = texture(u_texture, v_uv);
  lit *= texel.rgb;
  alpha *= texel.a;
#endif
  float haze = u_fog.a / gl_FragCoord.w;
  haze *= haze;
  colour = vec4(mix(lit, u_fog.rgb, haze / (1.0 + haze)) * alpha, alpha);
}
)";

// An empty main is enough where only depth counts: the card writes it from the position without
// any colour output.
inline constexpr const char* kShadowFragment = "void main() {}";

// Fits the mesh vertex text only with HULL, which declares v_colour. The instance's colour comes
// out as it is, without light, fog or multiplication by alpha.
inline constexpr const char* kHullFragment = R"(
in vec4 v_colour;
out vec4 colour;
void main() { colour = v_colour; }
)";

// The sky is a dome around the eye; height runs from -1 straight down to 1 straight up.
inline constexpr const char* kSkyVertex = R"(
layout(location = 0) in vec3 a_at;
layout(location = 3) in vec2 a_uv;
uniform mat4 u_toClip;
uniform vec3 u_top;
uniform vec3 u_horizon;
uniform vec3 u_bottom;
out vec3 v_sky;
out vec2 v_uv;
void main() {
  gl_Position = (u_toClip * vec4(a_at, 1)).xyww;
  float height = a_at.y;
  float rest = 1.0 - max(height, 0.0);
  v_sky = height > 0.0 ? mix(u_horizon, u_top, 1.0 - rest * rest * rest) : mix(u_horizon, u_bottom, min(1.0, -height * 4.0));
  v_uv = vec2(a_uv.x * 4.0, 1.0 - height * 2.8);
}
)";

// The vertex text sets z to w, so the dome lies at depth 1, the farthest there is, and a depth
// test has to let equal values pass for it to show on a cleared ground. Clouds span v from 1 at
// the horizon to 0 at a height of 1/2.8, about 0.36; beyond that the texture's wrapping decides.
// Where the cloud's alpha or u_clouds.a is 0, the plain gradient stays.
inline constexpr const char* kSkyFragment = R"(
in vec3 v_sky;
in vec2 v_uv;
uniform sampler2D u_texture;
uniform vec4 u_clouds;
out vec4 colour;
void main() {
  vec4 cloud = texture(u_texture, v_uv);
  colour = vec4(mix(v_sky, cloud.rgb * u_clouds.rgb, cloud.a * u_clouds.a), 1);
}
)";

// Positions are already in the world, so there is no instance here. The three places follow the
// order of the parts in WorldPainter's m_loose; change both together.
inline constexpr const char* kLooseVertex = R"(
layout(location = 0) in vec3 a_at;
layout(location = 1) in vec2 a_uv;
layout(location = 2) in vec4 a_colour;
uniform mat4 u_toClip;
out vec2 v_uv;
out vec4 v_colour;
void main() {
  gl_Position = u_toClip * vec4(a_at, 1);
  v_uv = a_uv;
  v_colour = a_colour;
}
)";

// With u_multiplied at 0 the texel is multiplied by its alpha: 0.8 at alpha 0.5 becomes 0.4. At 1
// it stays 0.8, for textures that are multiplied already. The vertex colour's own alpha doesn't
// darken its rgb here.
inline constexpr const char* kLooseFragment = R"(
in vec2 v_uv;
in vec4 v_colour;
uniform sampler2D u_texture;
uniform float u_multiplied;
out vec4 colour;
void main() {
  vec4 texel = texture(u_texture, v_uv);
  texel.rgb *= max(texel.a, u_multiplied);
  colour = texel * v_colour;
}
)";
