// Blends a picture over the frame.
#include "Fullscreen.glsl"

#ifdef FRAGMENT
uniform float _Transparency = 1;
// What is transparent turns pale, by the last number.
uniform vec4 _Tint;
// How much of it stays when it is quite transparent.
uniform float _Solidness = 0;

void main() {
    vec4 color = texture(_MainTex, uv);
    float clearness = 1 - _Transparency;
    result = vec4(mix(color.rgb, _Tint.rgb, _Tint.a * clearness), color.a * mix(1, _Solidness, clearness));
}
#endif
