// The sky as the far world fades into it.
#include "Fullscreen.glsl"

#ifdef FRAGMENT
uniform vec4 _Color = vec4(0);

void main() { result = vec4(mix(texture(_MainTex, uv).rgb, _Color.rgb, _Color.a), 1); }
#endif
