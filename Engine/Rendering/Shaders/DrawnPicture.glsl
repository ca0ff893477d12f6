// What a camera has drawn into a texture is already as dark as it is transparent there, and would be darkened again.
vec4 Undarkened(vec4 color, float isDrawn) {
    return isDrawn > 0.5 && color.a > 0 ? vec4(min(color.rgb / color.a, 1), color.a) : color;
}
