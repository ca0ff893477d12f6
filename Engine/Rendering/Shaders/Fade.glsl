#ifdef FRAGMENT
uniform vec4 _SegmentCenter;
// The person whom the camera follows, and how much around him stays clear. Zero when there is nobody.
uniform vec4 _ClearView;

// Buildings whose ground has left the lower edge of the screen would hide the view. They dissolve the more, the further
// down they stand, together with whoever lives in them.
float ShareBelowScreen() {
    vec4 center = _WorldToClip * vec4(_SegmentCenter.xyz, 1);
    float below = -1 - center.y / max(center.w, 0.001);
    return clamp((below - 0.5) * 2.5, 0, 0.8);
}

// Whatever hangs higher than his chest opens in a cone from the camera to him.
float ShareBeforePerson(vec3 world) {
    vec3 way = _ClearView.xyz - _CameraPosition.xyz;
    vec3 place = world - _CameraPosition.xyz;
    float part = dot(place, way) / dot(way, way);
    float away = length(place - way * part) / (max(part, 0.05) * _ClearView.w);
    bool isBetween = part < 0.93 && world.y > _ClearView.y;
    return isBetween ? 0.9 * (1 - smoothstep(0.7, 1.1, away)) : 0;
}

void Dissolve(vec3 world) {
    float threshold = fract(52.9829189 * fract(dot(floor(gl_FragCoord.xy), vec2(0.06711056, 0.00583715))));
    if ((_ClearView.w > 0 ? ShareBeforePerson(world) : ShareBelowScreen()) > threshold) discard;
}
#endif
