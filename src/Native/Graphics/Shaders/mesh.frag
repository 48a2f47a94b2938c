// Calculates the colour of a mesh's pixels, with premultiplied alpha.

#if defined(TOON)
in vec4 shadeAndRim;
in vec4 gainAndSun;
#elif defined(OUTLINE)
in vec3 ink;
#elif !defined(SHADOW)
in vec4 colour;
#endif

out vec4 pixelColour;

void main()
{
#if defined(TOON)
    float sunlit = clamp(gainAndSun.a, 0, 1);
    vec3 body = shadeAndRim.rgb + gainAndSun.rgb * sunlit;
    pixelColour = vec4(body + shadeAndRim.a * (0.35 + 0.65 * sunlit) * vec3(1, 0.93, 0.72), 1);
#elif defined(OUTLINE)
    pixelColour = vec4(ink, 1);
#elif defined(SHADOW)
    pixelColour = vec4(vec3(0.13, 0.12, 0.28) * 0.3, 0.3);
#else
    pixelColour = colour;
#endif
}
