// Marks where it was drawn, and leaves the picture as it is.
// CRESTS lets small waves run over it.
#include "Vertex.glsl"

#ifdef VERTEX
out vec3 world;

#ifdef WHOLE_TARGET
void main() { gl_Position = vec4(Position.xy * 2, 0, 1); }
#else
void main() {
    world = WorldPosition();
    gl_Position = ToClip(world);
}
#endif
#endif

#ifdef FRAGMENT
in vec3 world;
out vec4 result;

#ifdef CRESTS
#include "Lighting.glsl"
#include "Crests.glsl"

void main() {
    vec2 screen = gl_FragCoord.xy * _TargetSize.zw;
    result = vec4(ToScreen(Light(world, vec3(0, 1, 0), screen)), Crests(world.xz, vec2(15, 5)) * 0.6);
}
#else
void main() { result = vec4(0); }
#endif
#endif
