// Two triangles over the whole target, made from the numbers of six vertices.
#include "Vertex.glsl"

#ifdef VERTEX
out vec2 uv;

void main() {
    const vec2 corners[6] = vec2[](vec2(0, 0), vec2(0, 1), vec2(1, 1), vec2(0, 0), vec2(1, 1), vec2(1, 0));
    uv = corners[gl_VertexID % 6];
    gl_Position = vec4(uv * 2 - 1, 1, 1);
}
#endif

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;
uniform sampler2D _MainTex;
#endif
