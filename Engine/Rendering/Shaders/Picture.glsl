// A picture in the interface. The fill colour covers it as much as its alpha says.
#include "Vertex.glsl"
#include "DrawnPicture.glsl"

#ifdef VERTEX
out vec2 uv;
out vec4 tint;
out float isDrawn;

void main() {
    uv = Uv;
    tint = VertexColor;
    isDrawn = Normal.z;
    gl_Position = _WorldToClip * ObjectToWorld * vec4(Position, 1);
}
#endif

#ifdef FRAGMENT
in vec2 uv;
in vec4 tint;
in float isDrawn;
out vec4 result;

uniform sampler2D _MainTex;
uniform vec4 _FillColor;

void main() {
    result = Undarkened(texture(_MainTex, uv), isDrawn) * tint;
    result.rgb = mix(result.rgb, _FillColor.rgb, _FillColor.a);
}
#endif
