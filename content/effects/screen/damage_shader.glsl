// Pain: the picture's edges turn to the colour of damage, its corners to that of the vignette.
uniform float _Strength;
uniform vec4 _VignetteColor, _DamageColor;
vec3 effect(vec3 colour, vec2 at) {
    float edge = smoothstep(0.20, 0.72, length((at - 0.5) * vec2(1.15, 1.0)));
    float bright = dot(colour, vec3(0.35, 0.5, 0.15)) * 0.9 + 0.15;
    colour = mix(colour, _DamageColor.rgb * bright, _DamageColor.a * _Strength * (0.15 + 0.85 * edge));
    return mix(colour, _VignetteColor.rgb, _VignetteColor.a * _Strength * edge * edge * 0.7);
}
