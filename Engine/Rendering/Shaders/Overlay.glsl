// Draws the eye to the middle: the borders get darker and bluer.
#include "Fullscreen.glsl"

#ifdef FRAGMENT
uniform float _Strength = 0.3;
uniform vec4 _Color = vec4(0.1, 0.15, 0.3, 1);

void main() {
    vec4 frame = texture(_MainTex, uv);
    float border = smoothstep(0.4, 1.0, length(uv * 2 - 1));
    result = vec4(mix(frame.rgb, frame.rgb * _Color.rgb, clamp(border * _Strength, 0, 1)), frame.a);
}
#endif
