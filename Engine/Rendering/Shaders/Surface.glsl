// What stands and lies in the world. Its colour comes from
//   PALETTE  a texel of the palette for each vertex; what its alpha lacks glows at night,
//   TOFU     the same for whole boxes, chosen by the instance,
//   ATLAS    a part of the texture, chosen by the instance,
//   else     the whole texture.
// WATER lets the sea move.
#pragma keywords USE_MATERIAL_SHA NIMB_STREET_LIGHT NIMB_CLOUD_SHADOW NIMB_TEXTURE_FOG SPHERICAL ENABLE_GRAYSCALE MULTIPLY_COLOR ALPHA
#include "Vertex.glsl"

#ifdef VERTEX
out vec3 world;
out vec3 normal;
out vec2 uv;

void main() {
    world = WorldPosition();
    normal = WorldNormal();
#if defined(TOFU)
    uv = InstanceUv.xy;
#elif defined(ATLAS)
    uv = InstanceUv.xy + Uv * InstanceUv.zw;
#else
    uv = Uv;
#endif
    gl_Position = ToClip(world);
}
#endif

#ifdef FRAGMENT
#include "Lighting.glsl"
#include "Fade.glsl"
#include "Haze.glsl"

in vec3 world;
in vec3 normal;
in vec2 uv;
out vec4 result;

#ifdef TOFU
uniform sampler2D _Main;
#define COLORS _Main
#else
uniform sampler2D _MainTex;
#define COLORS _MainTex
#endif
uniform vec4 _Color = vec4(1);
// Its alpha says how much of it shows.
uniform vec4 _Tint = vec4(0);
uniform float _Transparency = 1;
uniform float _AlphaAnimation = 1;
uniform float _Alpha = 1;
uniform vec4 _MultipliedColor = vec4(1);

#ifdef WATER
#include "Crests.glsl"

// Land, which lies higher, stays as it is.
vec3 Water(vec3 color) { return world.y > -1.9 ? color : mix(color, vec3(1), Crests(world.xz, vec2(31, 11))); }
#endif

void main() {
#ifndef SHADOW_PASS
#ifdef FADE
    Dissolve(_ClearView.w > 0 ? ShareBeforePerson(world) : ShareBelowScreen());
#endif
    vec2 screen = gl_FragCoord.xy * _TargetSize.zw;
    vec4 texel = texture(COLORS, uv);
    vec4 albedo = texel * _Color;
    vec3 glow = vec3(0);
#if defined(PALETTE) || defined(TOFU)
    albedo.a = _Color.a;
    glow = vec3(1, 0.62, 0.25) * (1 - texel.a) * EMISSION;
#endif
#ifdef MULTIPLY_COLOR
    albedo *= _MultipliedColor;
#endif
#ifdef WATER
    albedo.rgb = Water(albedo.rgb);
#endif
    vec3 lit = ToLinear(albedo.rgb) * Light(world, normalize(normal), screen) + glow;
#ifdef EFFECT
    lit = mix(lit, ToLinear(_Tint.rgb), _Tint.a);
#endif
#ifdef ENABLE_GRAYSCALE
    lit = vec3(dot(lit, vec3(0.299, 0.587, 0.114)));
#endif
    albedo.a *= _Transparency * _AlphaAnimation;
#ifdef ALPHA
    albedo.a *= _Alpha;
#endif
    result = vec4(Haze(Fog(ToScreen(Grayscale(lit)), screen), world), albedo.a);
#endif
}
#endif
