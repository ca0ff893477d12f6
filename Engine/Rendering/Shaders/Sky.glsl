// The sky by day, at dusk, at night and at dawn, as much of each as there is at the moment.
#include "Fullscreen.glsl"

#ifdef FRAGMENT
uniform mat4 _ClipToWorld;
uniform vec4 _SkyVector = vec4(0, 1, 0, 0);
uniform vec4 _GlobalPhase = vec4(1, 0, 0, 0);
uniform vec4 _TopColor = vec4(0.26, 0.55, 0.88, 1);
uniform vec4 _HorizonColor = vec4(0.80, 0.91, 0.97, 1);
// That of the sea, which ends before the horizon.
uniform vec4 _GroundColor = vec4(0.42, 0.76, 0.83, 1);
uniform vec4 _DuskTopColor = vec4(0.42, 0.42, 0.71, 1);
uniform vec4 _DuskHorizonColor = vec4(1, 0.70, 0.48, 1);
uniform vec4 _DuskGroundColor = vec4(0.42, 0.63, 0.70, 1);
uniform vec4 _NightTopColor = vec4(0.11, 0.17, 0.34, 1);
uniform vec4 _NightHorizonColor = vec4(0.25, 0.35, 0.56, 1);
uniform vec4 _NightGroundColor = vec4(0.18, 0.36, 0.58, 1);
uniform vec4 _DawnTopColor = vec4(0.56, 0.71, 0.91, 1);
uniform vec4 _DawnHorizonColor = vec4(1, 0.83, 0.69, 1);
uniform vec4 _DawnGroundColor = vec4(0.35, 0.58, 0.66, 1);
uniform vec4 _SunDirection;
uniform vec4 _SunColor;

vec3 Blend(vec4 day, vec4 dusk, vec4 night, vec4 dawn) {
    return (mat4(day, dusk, night, dawn) * _GlobalPhase).rgb;
}

// A few of the many cells of the sky hold one.
float Star(vec3 direction) {
    vec3 place = direction * 90;
    float luck = fract(sin(dot(floor(place), vec3(12.9898, 78.233, 37.719))) * 43758.5453);
    return smoothstep(0.985, 1.0, luck) * (1 - smoothstep(0.1, 0.4, length(fract(place) - 0.5)));
}

void main() {
    vec4 near = _ClipToWorld * vec4(uv * 2 - 1, -1, 1);
    vec4 far = _ClipToWorld * vec4(uv * 2 - 1, 1, 1);
    vec3 direction = normalize(far.xyz / far.w - near.xyz / near.w);
    float height = dot(direction, normalize(_SkyVector.xyz));
    vec3 top = Blend(_TopColor, _DuskTopColor, _NightTopColor, _DawnTopColor);
    vec3 horizon = Blend(_HorizonColor, _DuskHorizonColor, _NightHorizonColor, _DawnHorizonColor);
    vec3 ground = Blend(_GroundColor, _DuskGroundColor, _NightGroundColor, _DawnGroundColor);
    vec3 color = mix(mix(horizon, top, sqrt(clamp(height, 0, 1))), ground, smoothstep(0.0, 0.25, -height));

    float night = _GlobalPhase.z;
    float sun = max(dot(direction, _SunDirection.xyz), 0);
    color += _SunColor.rgb * (1 - night) * (pow(sun, 24) * 0.15 + smoothstep(0.9990, 0.9995, sun));
    // At night the light comes from the moon.
    color += vec3(0.8, 0.85, 0.95) * night * (pow(sun, 300) * 0.2 + smoothstep(0.9992, 0.9994, sun));
    // The first light outshines the stars.
    color += vec3(0.9) * smoothstep(0.5, 1.0, night) * Star(direction) * smoothstep(0.0, 0.2, height);
    result = vec4(color, 1);
}
#endif
