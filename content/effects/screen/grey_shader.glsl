// Takes the colours out of the picture.
uniform float _Strength, _Power;
vec3 effect(vec3 colour, vec2 at) {
    return mix(colour, vec3(dot(colour, vec3(0.299, 0.587, 0.114))), clamp(_Power * _Strength, 0.0, 1.0));
}
