// Colours a mesh's pixels. Colours leave multiplied by their alpha.

#if defined(TOON)
in vec3 litColour;
in vec4 unlitColour;
in vec2 sunAndRim;
#elif defined(OUTLINE)
in vec3 ink;
#elif !defined(SHADOW)
in vec4 colour;
#endif

out vec4 pixelColour;

void main()
{
#if defined(TOON)
    float sunlit = clamp(sunAndRim.x, 0, 1);
    float shade = unlitColour.a;
    vec3 body = mix(unlitColour.rgb, litColour, sunlit * mix(0.55, 1, shade));
    pixelColour = vec4(body + sunAndRim.y * (0.35 + 0.65 * sunlit) * vec3(1, 0.93, 0.72), 1);
#elif defined(OUTLINE)
    pixelColour = vec4(ink, 1);
#elif defined(SHADOW)
    pixelColour = vec4(vec3(0.13, 0.12, 0.28) * 0.3, 0.3);
#else
    pixelColour = colour;
#endif
}
