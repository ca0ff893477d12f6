// Pictures behind the globe, cut to the shape of the screen and rolled as their object is.
#pragma keywords MULTIPLY_COLOR
#include "Vertex.glsl"

#ifdef VERTEX
uniform vec4 _BackgroundScaleOffset = vec4(1, 1, 0, 0);
out vec2 uv;

void main() {
    const vec2 corners[6] = vec2[](vec2(0, 0), vec2(0, 1), vec2(1, 1), vec2(0, 0), vec2(1, 1), vec2(1, 0));
    const vec2 shape = vec2(5.0 / 3, 1);
    vec2 corner = corners[gl_VertexID % 6];
    vec2 x = normalize(ObjectToWorld[0].xy);
    vec2 middle = 0.5 * _BackgroundScaleOffset.xy + _BackgroundScaleOffset.zw;
    vec2 from = (corner - 0.5) * _BackgroundScaleOffset.xy * shape;
    uv = middle + vec2(dot(from, x), dot(from, vec2(-x.y, x.x))) / shape;
    gl_Position = vec4(corner * 2 - 1, 1, 1);
}
#endif

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;
uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);
uniform vec4 _MultipliedColor = vec4(1);

void main() {
#ifndef SHADOW_PASS
    result = texture(_MainTex, uv) * _Color;
#ifdef MULTIPLY_COLOR
    result *= _MultipliedColor;
#endif
#endif
}
#endif
