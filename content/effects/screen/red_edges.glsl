// Pain: the picture's edges turn dark, and red inside of them, the more the stronger it is.
uniform vec4 _VignetteColor, _DamageColor;
uniform float _Strength;

vec3 effect(vec3 colour, vec2 at) {
    vec2 out_ = abs(at - 0.5) * 2.0;
    float edge = smoothstep(0.55, 1.35, length(out_));
    float red = edge * _Strength * _DamageColor.a;
    colour = mix(colour, _DamageColor.rgb, min(red * 1.5, 0.85));
    return mix(colour, _VignetteColor.rgb, edge * edge * _Strength * 0.6 * _VignetteColor.a);
}
