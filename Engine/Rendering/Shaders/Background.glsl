// Pictures behind the globe, cut to the shape of the screen.
#pragma keywords MULTIPLY_COLOR
#include "Fullscreen.glsl"

#ifdef FRAGMENT
uniform vec4 _BackgroundScaleOffset = vec4(1, 1, 0, 0);
uniform vec4 _Color = vec4(1);
uniform vec4 _MultipliedColor = vec4(1);

void main() {
    result = texture(_MainTex, uv * _BackgroundScaleOffset.xy + _BackgroundScaleOffset.zw) * _Color;
#ifdef MULTIPLY_COLOR
    result *= _MultipliedColor;
#endif
}
#endif
