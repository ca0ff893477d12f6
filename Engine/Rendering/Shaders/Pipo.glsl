// Pipos are painted in two tones: one in the light, one in the shade. The red, green and blue of a vertex say how much of
// it is skin, hair and lips.
#pragma keywords USE_MATERIAL_SHA NIMB_STREET_LIGHT NIMB_CLOUD_SHADOW NIMB_TEXTURE_FOG
#include "Vertex.glsl"

#ifdef STREET
const int ColorRows = 32;
uniform vec4 _SkinAmbientArray[ColorRows];
uniform vec4 _SkinDiffuseArray[ColorRows];
uniform vec4 _HairAmbientArray[ColorRows];
uniform vec4 _HairDiffuseArray[ColorRows];
#endif

#ifdef VERTEX
out vec3 world;
out vec3 normal;
out vec2 uv;
out vec3 parts;
flat out ivec2 rows;

void main() {
    world = WorldPosition();
    normal = WorldNormal();
    parts = VertexColor.rgb == vec3(1) ? vec3(0) : VertexColor.rgb;
#ifdef STREET
    // One of 8 x 8 dresses.
    uv = InstanceUv.xy + Uv / 8;
    rows = clamp(ivec2(InstanceUv.zw), 0, ColorRows - 1);
#else
    uv = Uv;
    rows = ivec2(0);
#endif
    gl_Position = ToClip(world);
}
#endif

#ifdef FRAGMENT
#include "Lighting.glsl"
#include "Fade.glsl"

in vec3 world;
in vec3 normal;
in vec2 uv;
in vec3 parts;
flat in ivec2 rows;
out vec4 result;

uniform sampler2D _MainTex;
uniform sampler2D _Upper;
uniform sampler2D _Lower;
uniform vec4 _SkinColor = vec4(1, 0.85, 0.72, 1);
uniform vec4 _SkinShadow = vec4(0.8, 0.6, 0.5, 1);
uniform vec4 _HairColor = vec4(0.35, 0.22, 0.15, 1);
uniform vec4 _HairShadow = vec4(0.2, 0.12, 0.1, 1);
uniform vec4 _LipColor = vec4(0.9, 0.45, 0.45, 1);
uniform vec4 _LipShadow = vec4(0.7, 0.3, 0.3, 1);
uniform vec4 _OverlayColor;
uniform vec4 _Uv = vec4(1, 1, 0, 0);
uniform float _Transparency = 1;
uniform float _Alpha = 1;

// The two tones of what is neither skin, hair nor lips.
vec3 Cloth() {
#if defined(OUTFIT)
    // One of 8 x 8, as the same person wears it from afar.
    return texture(_Upper, _Uv.zw + uv * _Uv.xy / 8).rgb;
#elif defined(CLOTHES)
    // The upper half of the texture coordinates belongs to the upper body.
    return uv.y >= 0.5 ? texture(_Upper, vec2(uv.x, uv.y * 2 - 1)).rgb : texture(_Lower, vec2(uv.x, uv.y * 2)).rgb;
#else
    return texture(_MainTex, uv).rgb;
#endif
}

void main() {
#ifndef SHADOW_PASS
    if (_ClearView.w > 0) Dissolve(ShareOfPeopleBeforePerson(world));
#ifdef FADE
    else Dissolve(ShareBelowScreen());
#endif
    vec2 screen = gl_FragCoord.xy * _TargetSize.zw;
    float lit = smoothstep(0.1, 0.4, SunShare(world, normalize(normal)));
    vec3 cloth = Cloth();
#ifdef STREET
    vec3 skin = mix(_SkinAmbientArray[rows.x], _SkinDiffuseArray[rows.x], lit).rgb;
    vec3 hair = mix(_HairAmbientArray[rows.y], _HairDiffuseArray[rows.y], lit).rgb;
#else
    vec3 skin = mix(_SkinShadow, _SkinColor, lit).rgb;
    vec3 hair = mix(_HairShadow, _HairColor, lit).rgb;
#endif
    vec3 lips = mix(_LipShadow, _LipColor, lit).rgb;
    vec3 color = mix(cloth * mix(0.75, 1.0, lit), skin, parts.r);
    color = mix(mix(color, hair, parts.g), lips, parts.b);
    vec3 light = min(AmbientLight(vec3(0, 1, 0)) + ToLinear(LIGHT_COLOR) * 0.5, vec3(1));
#ifdef NIMB_STREET_LIGHT
    light = WithStreetLight(light, world);
#endif
    color = ToScreen(Grayscale(ToLinear(color) * light));
    color = mix(color, _OverlayColor.rgb, _OverlayColor.a);
    result = vec4(Fog(color, screen), _Transparency * _Alpha);
#endif
}
#endif
