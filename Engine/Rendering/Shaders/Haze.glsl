#ifdef FRAGMENT
#if defined(GLOBE) && defined(SPHERICAL)
uniform vec4 _FogColor = vec4(0);
// How thick the air is, from the middle of the globe on the left to its rim on the right.
uniform sampler2D _FogLookup;

vec3 Haze(vec3 color, vec3 world) {
    vec3 up = normalize(world - _SphereCenter.xyz);
    float rim = 1 - max(dot(up, normalize(_CameraPosition.xyz - world)), 0);
    return mix(color, _FogColor.rgb, texture(_FogLookup, vec2(clamp(rim, 0.01, 0.99), 0.5)).r * _FogColor.a);
}
#else
vec3 Haze(vec3 color, vec3 world) { return color; }
#endif
#endif
