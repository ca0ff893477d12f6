#include "Fullscreen.glsl"

#ifdef FRAGMENT
// The step between samples, in texels.
uniform vec4 _EffectFactor;

void main() {
    const float weights[5] = float[](0.2270270, 0.1945946, 0.1216216, 0.0540541, 0.0162162);
    vec2 step = _EffectFactor.xy * _TargetSize.zw * 2;
    result = texture(_MainTex, uv) * weights[0];
    for (int i = 1; i < 5; ++i) {
        result += (texture(_MainTex, uv + step * i) + texture(_MainTex, uv - step * i)) * weights[i];
    }
}
#endif
