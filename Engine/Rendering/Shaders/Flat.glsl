// Colours that no light changes: signs, lines, shadows on the ground, sprites, particles.
// CLOUD lets them follow the light of the sky as a whole.
#pragma keywords NIMB_TEXTURE_FOG SPHERICAL MULTIPLY_COLOR
#include "Vertex.glsl"

#ifdef VERTEX
out vec2 uv;
out vec4 tint;
out vec3 world;

void main() {
#ifdef ATLAS
    uv = InstanceUv.xy + Uv * InstanceUv.zw;
#else
    uv = Uv;
#endif
    tint = VertexColor;
    world = WorldPosition();
    gl_Position = ToClip(world);
}
#endif

#ifdef FRAGMENT
#include "Lighting.glsl"
#include "Haze.glsl"

in vec2 uv;
in vec4 tint;
in vec3 world;
out vec4 result;

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);
uniform vec4 _FillColor = vec4(1);
uniform vec4 _MultipliedColor = vec4(1);
uniform float _Transparency = 1;

void main() {
#ifndef SHADOW_PASS
    result = texture(_MainTex, uv) * tint * _Color * _FillColor;
#ifdef MULTIPLY_COLOR
    result *= _MultipliedColor;
#endif
#ifdef CLOUD
    vec3 sky = AmbientLight(vec3(0, 1, 0)) * 1.4 + ToLinear(LIGHT_COLOR) * 0.85;
    // However bright it is, it keeps its colour.
    sky /= max(1, max(sky.r, max(sky.g, sky.b)));
    result.rgb *= ToScreen(sky) * (1 - 0.25 * EMISSION);
#endif
    result.a *= _Transparency;
#ifdef LIGHT
    // Added to what is there, so its alpha counts as brightness.
    result.rgb *= result.a;
#else
    result.rgb = Haze(Fog(result.rgb, gl_FragCoord.xy * _TargetSize.zw), world);
#endif
#endif
}
#endif
