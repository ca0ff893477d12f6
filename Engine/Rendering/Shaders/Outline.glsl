// MASK draws objects flat into a mask. The other pass puts a line around what the mask holds.
#ifdef MASK
#include "Vertex.glsl"
#ifdef VERTEX
void main() { gl_Position = ToClip(WorldPosition()); }
#endif
#ifdef FRAGMENT
uniform vec4 _OutlineColor = vec4(1);
out vec4 result;
void main() { result = _OutlineColor; }
#endif

#else
#include "Fullscreen.glsl"
#ifdef FRAGMENT
uniform sampler2D _SecondaryTex;

void main() {
    vec4 frame = texture(_MainTex, uv);
    vec4 center = texture(_SecondaryTex, uv);
    vec4 line = vec4(0);
    for (int i = 0; i < 16; ++i) {
        float angle = float(i) * 0.3926991;
        float radius = i % 2 == 0 ? 3.0 : 1.5;
        vec4 near = texture(_SecondaryTex, uv + vec2(cos(angle), sin(angle)) * radius * _TargetSize.zw);
        if (near.a > line.a) line = near;
    }
    // Colour without alpha marks what hides outlines.
    bool hides = center.a > 0.5 || center.r + center.g + center.b > 0.5;
    result = vec4(mix(frame.rgb, line.rgb, hides ? 0 : line.a), frame.a);
}
#endif
#endif
