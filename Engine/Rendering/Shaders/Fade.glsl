#ifdef FRAGMENT
uniform vec4 _SegmentCenter;

// Buildings whose ground has left the lower edge of the screen would hide the view. They dissolve the more, the further
// down they stand, together with whoever lives in them.
void DissolveBelowScreen() {
    vec4 center = _WorldToClip * vec4(_SegmentCenter.xyz, 1);
    float below = -1 - center.y / max(center.w, 0.001);
    float threshold = fract(52.9829189 * fract(dot(floor(gl_FragCoord.xy), vec2(0.06711056, 0.00583715))));
    if (clamp((below - 0.5) * 2.5, 0, 0.8) > threshold) discard;
}
#endif
