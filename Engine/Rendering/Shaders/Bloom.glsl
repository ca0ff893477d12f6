// BRIGHT keeps what shines, SPREAD blurs it, COMBINE adds it to the frame.
#include "Fullscreen.glsl"

#ifdef FRAGMENT
uniform float _BlurAmount = 1;
uniform float _FadeAmount = 0.2;
uniform float _BloomAmount = 1;
uniform sampler2D _BloomTex;

vec3 Spread() {
    vec2 step = _TargetSize.zw * _BlurAmount;
    vec3 sum = texture(_MainTex, uv).rgb * 4;
    sum += (texture(_MainTex, uv + vec2(step.x, 0)).rgb + texture(_MainTex, uv - vec2(step.x, 0)).rgb) * 2;
    sum += (texture(_MainTex, uv + vec2(0, step.y)).rgb + texture(_MainTex, uv - vec2(0, step.y)).rgb) * 2;
    sum += texture(_MainTex, uv + step).rgb + texture(_MainTex, uv - step).rgb;
    sum += texture(_MainTex, uv + vec2(step.x, -step.y)).rgb + texture(_MainTex, uv + vec2(-step.x, step.y)).rgb;
    return sum / 16;
}

void main() {
#if defined(BRIGHT)
    vec3 color = Spread();
    float brightness = max(color.r, max(color.g, color.b));
    result = vec4(color * smoothstep(0.8 - _FadeAmount, 0.8 + _FadeAmount, brightness), 1);
#elif defined(SPREAD)
    result = vec4(Spread(), 1);
#else
    vec4 frame = texture(_MainTex, uv);
    result = vec4(frame.rgb + texture(_BloomTex, uv).rgb * _BloomAmount, frame.a);
#endif
}
#endif
