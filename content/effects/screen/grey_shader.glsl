// Makes the picture grey. Glowing red keeps its colour, so that it stands out.
uniform float _Strength, _Power;
vec3 effect(vec3 colour, vec2 at) {
    float red = smoothstep(0.25, 0.5, colour.r - max(colour.g, colour.b));
    float grey = dot(colour, vec3(0.299, 0.587, 0.114));
    return mix(colour, vec3(grey), clamp(_Power * _Strength, 0.0, 1.0) * (1.0 - red));
}
