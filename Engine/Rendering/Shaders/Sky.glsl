#include "Fullscreen.glsl"

#ifdef FRAGMENT
uniform mat4 _ClipToWorld;
uniform vec4 _SkyVector = vec4(0, 1, 0, 0);
uniform vec4 _TopColor = vec4(0.26, 0.55, 0.88, 1);
uniform vec4 _HorizonColor = vec4(0.80, 0.91, 0.97, 1);
uniform vec4 _GroundColor = vec4(0.62, 0.72, 0.74, 1);
uniform vec4 _SunDirection;
uniform vec4 _SunColor;

void main() {
    vec4 near = _ClipToWorld * vec4(uv * 2 - 1, -1, 1);
    vec4 far = _ClipToWorld * vec4(uv * 2 - 1, 1, 1);
    vec3 direction = normalize(far.xyz / far.w - near.xyz / near.w);
    float height = dot(direction, normalize(_SkyVector.xyz));
    vec3 color = mix(_HorizonColor, _TopColor, sqrt(clamp(height, 0, 1))).rgb;
    color = mix(color, _GroundColor.rgb, smoothstep(0.0, 0.25, -height));
    float sun = max(dot(direction, _SunDirection.xyz), 0);
    color += _SunColor.rgb * (pow(sun, 24) * 0.15 + smoothstep(0.9990, 0.9995, sun));
    result = vec4(color, 1);
}
#endif
