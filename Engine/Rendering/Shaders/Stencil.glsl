// Leaves the picture as it is and only marks where it was drawn.
#include "Vertex.glsl"

#ifdef VERTEX
#ifdef WHOLE_TARGET
void main() { gl_Position = vec4(Position.xy * 2, 0, 1); }
#else
void main() { gl_Position = _WorldToClip * vec4(WorldPosition(), 1); }
#endif
#endif

#ifdef FRAGMENT
out vec4 result;
void main() { result = vec4(0); }
#endif
