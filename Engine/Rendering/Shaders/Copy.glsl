#include "Fullscreen.glsl"

#ifdef FRAGMENT
void main() { result = texture(_MainTex, uv); }
#endif
