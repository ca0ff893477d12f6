#include "Vertex.glsl"

#ifdef VERTEX
void main() { gl_Position = ToClip(WorldPosition()); }
#endif

#ifdef FRAGMENT
out vec4 result;
void main() { result = vec4(1, 0, 1, 1); }
#endif
