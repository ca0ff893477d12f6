// The channels of a vertex and the values of its instance.
#ifdef VERTEX
layout(location = 0) in vec3 Position;
layout(location = 1) in vec3 Normal;
layout(location = 2) in vec2 Uv;
layout(location = 3) in vec4 VertexColor;
layout(location = 4) in mat4 ObjectToWorld;
layout(location = 8) in vec4 InstanceUv;
#endif

uniform mat4 _WorldToClip;
uniform vec4 _CameraPosition;
uniform vec4 _CameraToClip;
uniform vec4 _TargetSize;
#ifdef SPHERICAL
uniform vec4 _SphereCenter;
uniform float _ReferenceHeight;
#endif

// Measured from the camera, since the digits of places far from the origin are too few to tell the layers of the ground
// apart.
vec4 ToClip(vec3 world) { return _WorldToClip * vec4(world - _CameraPosition.xyz, 0) + _CameraToClip; }

#ifdef VERTEX
#if defined(GLOBE) && defined(SPHERICAL)
uniform mat4 _CameraMat;
uniform mat4 _CameraInv;

// Bends the flat world onto the globe. Taps are turned back by the inverse of this, so both change together.
vec3 BendToGlobe(vec3 world) {
    const float quarter = 1.5707964;
    vec3 local = (_CameraMat * vec4(world, 1)).xyz;
    float height = local.y + _ReferenceHeight;
    float x = clamp(local.x / _ReferenceHeight, -quarter, quarter);
    float z = clamp(local.z / _ReferenceHeight, -quarter, quarter);
    vec3 bent = vec3(height * sin(x), height * cos(x) * cos(z) - _ReferenceHeight, height * cos(x) * sin(z));
    return (_CameraInv * vec4(bent, 1)).xyz;
}
#else
vec3 BendToGlobe(vec3 world) { return world; }
#endif

vec3 WorldPosition() { return BendToGlobe((ObjectToWorld * vec4(Position, 1)).xyz); }

// Stays upright on stretched faces. Meshes without normals count as lying flat.
vec3 WorldNormal() {
    if (Normal == vec3(0)) return vec3(0, 1, 0);
    vec3 x = ObjectToWorld[0].xyz, y = ObjectToWorld[1].xyz, z = ObjectToWorld[2].xyz;
    return normalize(x * (Normal.x / dot(x, x)) + y * (Normal.y / dot(y, y)) + z * (Normal.z / dot(z, z)));
}
#endif
