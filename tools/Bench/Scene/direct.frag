in vec3 lit;
in vec4 unlit;
in vec2 sunAndRim;

out vec4 colour;

void main()
{
#if defined(TOON)
    float sunlit = clamp(sunAndRim.x, 0, 1);
    vec3 rim = sunAndRim.y * (0.35 + 0.65 * sunlit) * vec3(1, 0.93, 0.72);
    colour = vec4(mix(unlit.rgb, lit, sunlit * mix(0.55, 1, unlit.a)) + rim, 1);
#elif defined(BAKED)
    colour = vec4(lit, 1);
#elif defined(OUTLINE)
    colour = vec4(mix(lit * 0.3, vec3(0.13, 0.12, 0.28), 0.72), 1);
#else
    colour = vec4(0.13, 0.12, 0.28, 1) * 0.3;
#endif
}
