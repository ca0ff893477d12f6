// Blends a picture over the frame.
#include "Fullscreen.glsl"

#ifdef FRAGMENT
uniform float _Transparency = 1;

void main() {
    vec4 color = texture(_MainTex, uv);
    result = vec4(color.rgb, color.a * _Transparency);
}
#endif
