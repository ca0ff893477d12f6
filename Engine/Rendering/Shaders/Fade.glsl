#ifdef FRAGMENT
// The ground of a building, and 1. Zero for what belongs to none.
uniform vec4 _SegmentCenter;
// The person whom the camera follows, and how much around him stays clear. Zero when there is nobody.
uniform vec4 _ClearView;

// Buildings whose ground has left the lower edge of the screen would hide the view. They dissolve the more, the further
// down they stand, together with whoever lives in them.
float ShareBelowScreen() {
    vec4 center = _WorldToClip * vec4(_SegmentCenter.xyz, 1);
    float below = -1 - center.y / max(center.w, 0.001);
    return clamp((below - 0.5) * 2.5, 0, 0.8) * _SegmentCenter.w;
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

// People who stand before him turn faint from head to foot, and he himself never does.
float ShareOfPeopleBeforePerson(vec3 world) {
    const float gap = 1.5, farthest = 30;
    // Hair and hat of one who is as large as he.
    float own = 0.43 * _ClearView.w;
    vec3 way = _ClearView.xyz - _CameraPosition.xyz;
    float reach = max(length(way.xz), 0.001);
    vec2 ahead = way.xz / reach, place = world.xz - _CameraPosition.xz;
    float left = reach - dot(place, ahead);
    // Portraits are taken meanwhile by cameras that look elsewhere.
    if (left > reach || reach > farthest || abs(way.y) > farthest) return 0.0;
    if (distance(world.xz, _ClearView.xz) < own) return 0.0;
    // Gone before they are cut open where the view begins.
    float tooNear = 1 - smoothstep(2.6, 3.8, reach - left);
    if (left < gap) return tooNear;
    float aside = abs(place.x * ahead.y - place.y * ahead.x);
    float sightAboveChest = -way.y * left / reach;
    return max(tooNear, 0.75 * (1 - smoothstep(1.4, 2.2, aside)) * (1 - smoothstep(2.0, 3.5, sightAboveChest)));
}

void Dissolve(float share) {
    float threshold = fract(52.9829189 * fract(dot(floor(gl_FragCoord.xy), vec2(0.06711056, 0.00583715))));
    if (share > threshold) discard;
}
#endif
