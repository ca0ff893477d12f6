// Colours are stored as screens show them; light adds up in linear space. The square comes near enough.
vec3 ToLinear(vec3 color) { return color * color; }
vec3 ToScreen(vec3 color) { return sqrt(max(color, 0)); }

#ifdef FRAGMENT
uniform sampler2D _StreetLightTex;
uniform sampler2D _CloudShadowTex;
uniform float _CloudShadowStrength;
uniform sampler2D _FogTex;
uniform vec4 _FogParams;

uniform sampler2DShadow _ShadowMap;
uniform mat4 _WorldToShadow;
uniform float _ShadowStrength;
// The width of a texel of the map, in metres.
uniform float _ShadowTexel;
uniform bool ReceiveShadows;

// Ambient light comes in four colours: from the sky, along X, along Z and from the ground.
#ifdef USE_MATERIAL_SHA
uniform vec4 _NimbWorldSpaceLight = vec4(-0.3, 0.8, -0.5, 0);
uniform vec4 _NimbLightColor = vec4(1);
uniform mat4 _Ambient = mat4(vec4(0.36), vec4(0.31), vec4(0.28), vec4(0.22));
uniform float _NightEmission;
uniform float _NightGrayscale;
#define AMBIENT _Ambient
#define LIGHT_DIRECTION _NimbWorldSpaceLight.xyz
#define LIGHT_COLOR _NimbLightColor.rgb
#define EMISSION _NightEmission
#define GRAYSCALE _NightGrayscale
#else
uniform vec4 _SunDirection;
uniform vec4 _SunColor;
uniform mat4 _GlobalAmbient = mat4(vec4(0.36), vec4(0.31), vec4(0.28), vec4(0.22));
uniform float _GlobalEmission;
uniform float _GlobalGrayscale;
#define AMBIENT _GlobalAmbient
#define LIGHT_DIRECTION _SunDirection.xyz
#define LIGHT_COLOR _SunColor.rgb
#define EMISSION _GlobalEmission
#define GRAYSCALE _GlobalGrayscale
#endif

vec3 AmbientLight(vec3 normal) {
    vec3 weight = normal * normal;
    vec3 vertical = normal.y > 0 ? AMBIENT[0].rgb : AMBIENT[3].rgb;
    return vertical * weight.y + AMBIENT[1].rgb * weight.x + AMBIENT[2].rgb * weight.z;
}

#ifndef USE_MATERIAL_SHA
// Four samples side by side take the steps out of slanted edges.
float LitPart(vec3 place) {
    vec2 texel = 0.75 / vec2(textureSize(_ShadowMap, 0));
    float sum = texture(_ShadowMap, place + vec3(texel.x, texel.y, 0));
    sum += texture(_ShadowMap, place + vec3(-texel.x, texel.y, 0));
    sum += texture(_ShadowMap, place + vec3(texel.x, -texel.y, 0));
    return (sum + texture(_ShadowMap, place - vec3(texel.x, texel.y, 0))) / 4;
}
#endif

// 1 in full sun.
float SunShare(vec3 world, vec3 normal) {
    float share = max(dot(normal, normalize(LIGHT_DIRECTION)), 0);
#ifndef USE_MATERIAL_SHA
    if (ReceiveShadows && _ShadowStrength > 0) {
        // Asked a little above the surface, which would otherwise shade itself.
        vec3 place = (_WorldToShadow * vec4(world + normal * _ShadowTexel * 2, 1)).xyz;
        if (all(lessThan(abs(place - 0.5), vec3(0.5)))) share *= 1 - _ShadowStrength * (1 - LitPart(place));
    }
#endif
    return share;
}

#ifdef NIMB_STREET_LIGHT
// Lamps light the ground and the feet of what stands on it; roofs in front of a street stay dark. Where many of them
// meet, it gets little brighter.
vec3 StreetLight(vec3 world) {
#ifdef SPHERICAL
    float distanceToCenter = distance(world, _SphereCenter.xyz);
    // Houses on the globe are this much larger.
    float height = (distanceToCenter - _ReferenceHeight) / 15;
    vec3 ground = mix(_SphereCenter.xyz, world, _ReferenceHeight / distanceToCenter);
#else
    float height = world.y;
    vec3 ground = vec3(world.x, 0, world.z);
#endif
    // Walls are as bright as the ground at their feet, not as what lies behind them.
    vec4 clip = ToClip(ground);
    vec3 light = texture(_StreetLightTex, clip.xy / max(clip.w, 0.001) * 0.5 + 0.5).rgb;
    return light * 2 / (1 + 3.4 * max(light.r, light.b)) * clamp(1 - height / 12, 0, 1);
}
// As long as there is daylight, lamps add little.
vec3 WithStreetLight(vec3 light, vec3 world) { return light + StreetLight(world) * (1 - min(light, vec3(1))); }
#endif

vec3 Light(vec3 world, vec3 normal, vec2 screen) {
    vec3 light = AmbientLight(normal) + ToLinear(LIGHT_COLOR) * SunShare(world, normal);
#ifdef NIMB_CLOUD_SHADOW
    light *= 1 - texture(_CloudShadowTex, screen).a * _CloudShadowStrength;
#endif
#ifdef NIMB_STREET_LIGHT
    light = WithStreetLight(light, world);
#endif
    return light;
}

vec3 Grayscale(vec3 color) { return mix(color, vec3(dot(color, vec3(0.299, 0.587, 0.114))), GRAYSCALE); }

// 1 where the fog begins and 0 where it hides everything, along the depth that the camera projects.
vec3 Fog(vec3 color, vec2 screen) {
#ifdef NIMB_TEXTURE_FOG
    float clear = clamp((gl_FragCoord.z * 2 - 1) * _FogParams.z + _FogParams.w, 0, 1);
    return mix(texture(_FogTex, screen).rgb, color, clear);
#else
    return color;
#endif
}
#endif
