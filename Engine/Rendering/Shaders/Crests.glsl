uniform float _Seconds;

// How white water is from short crests that come and go, one in some of the fields of a grid.
float Crests(vec2 water, vec2 field) {
    vec2 place = water / field;
    float chance = fract(sin(dot(mod(floor(place), 97), vec2(12.9898, 78.233))) * 437.585);
    vec2 from = abs((fract(place) - vec2(0.5, 0.3 + 0.4 * fract(chance * 7))) * field);
    float pixel = max(fwidth(water.x), fwidth(water.y));
    float longest = field.x * (0.19 + 0.16 * fract(chance * 13));
    float crest = smoothstep(0.5 + pixel, 0.4, from.y) * smoothstep(longest, longest * 0.4, from.x);
    float life = chance < 0.4 ? max(sin(_Seconds * 0.5 + chance * 60), 0) : 0;
    return crest * life * 0.55 / (1 + pixel * pixel * 0.5);
}
