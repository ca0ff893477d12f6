// Texts, pictures and plain shapes side by side in one draw: each vertex says by its normal which texture it shows, how
// grey it is, and whether a camera has drawn the texture.
#include "Vertex.glsl"
#include "DrawnPicture.glsl"

#ifdef VERTEX
out vec2 uv;
out vec4 tint;
flat out int slot;
out float grayscale;
out float isDrawn;

void main() {
    uv = Uv;
    tint = VertexColor;
    // Meshes keep no numbers beyond 1 there.
    slot = int(Normal.x * 7 + 0.5);
    grayscale = Normal.y;
    isDrawn = Normal.z;
    gl_Position = _WorldToClip * ObjectToWorld * vec4(Position, 1);
}
#endif

#ifdef FRAGMENT
in vec2 uv;
in vec4 tint;
flat in int slot;
in float grayscale;
in float isDrawn;
out vec4 result;

uniform sampler2D _Texture1;
uniform sampler2D _Texture2;
uniform sampler2D _Texture3;
uniform sampler2D _Texture4;
uniform sampler2D _Texture5;
uniform sampler2D _Texture6;
uniform sampler2D _Texture7;

vec4 Sample(vec2 right, vec2 up) {
    switch (slot) {
        case 1: return textureGrad(_Texture1, uv, right, up);
        case 2: return textureGrad(_Texture2, uv, right, up);
        case 3: return textureGrad(_Texture3, uv, right, up);
        case 4: return textureGrad(_Texture4, uv, right, up);
        case 5: return textureGrad(_Texture5, uv, right, up);
        case 6: return textureGrad(_Texture6, uv, right, up);
        case 7: return textureGrad(_Texture7, uv, right, up);
    }
    return vec4(1);
}

void main() {
    result = Undarkened(Sample(dFdx(uv), dFdy(uv)), isDrawn) * tint;
    result.rgb = mix(result.rgb, vec3(dot(result.rgb, vec3(0.299, 0.587, 0.114))), grayscale);
}
#endif
