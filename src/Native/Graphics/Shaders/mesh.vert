// Transforms the vertices of a mesh. There are variants for its surface (TOON and BAKED), its outline (OUTLINE) and its shadow on
// the ground (SHADOW).

layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 lit;   // alpha: 0 if only the silhouette has an outline, and not the folds inside
layout(location = 3) in vec4 unlit; // alpha: ambient occlusion, 1 for none

// The data of each instance.
layout(location = 4) in vec4 placeX;
layout(location = 5) in vec4 placeY;
layout(location = 6) in vec4 placeZ;
layout(location = 7) in vec2 marks; // x: width of the outline, y: height of the ground

layout(std140) uniform View
{
    mat4 toClip;
    vec4 eye;
    vec4 sun;
    vec4 haze;        // rgb: colour, a: density per metre
    vec4 sunTint;
    vec4 shadeTint;
    vec4 pixel;       // size of a pixel in clip space, for a picture that is 900 pixels high
};

#if defined(TOON)
// Packed into two vec4, because software rendering takes longer for each output and for each calculation per pixel.
out vec4 shadeAndRim; // rgb: colour in the shade, a: strength of the rim light
out vec4 gainAndSun;  // rgb: what sunlight adds to the colour in the shade, a: strength of the sunlight
#elif defined(OUTLINE)
out vec3 ink;
#elif !defined(SHADOW)
out vec4 colour;
#endif

void main()
{
    vec4 p = vec4(position, 1);
    vec3 n = normal;

    vec3 world = vec3(dot(placeX, p), dot(placeY, p), dot(placeZ, p));
#ifdef SHADOW
    world -= sun.xyz * (world.y - marks.y) / sun.y;
#endif
    gl_Position = toClip * vec4(world, 1);

#if defined(TOON) || defined(OUTLINE) || defined(BAKED)
    n = normalize(vec3(dot(placeX.xyz, n), dot(placeY.xyz, n), dot(placeZ.xyz, n)));
#endif

#if defined(TOON)
    float facing = max(dot(n, normalize(eye.xyz - world)), 0);
    float away = 1 - facing;
    vec3 shade = unlit.rgb * shadeTint.rgb;
    vec3 gain = (lit.rgb * sunTint.rgb - shade) * mix(0.55, 1, unlit.a);
    shadeAndRim = vec4(shade, 0.28 * away * away * away);
    gainAndSun = vec4(gain, dot(n, sun.xyz) * 2.4 + 0.38);
#elif defined(OUTLINE)
    vec2 outwards = (toClip * vec4(n, 0)).xy;
    gl_Position.xy += normalize(outwards + 1e-6) * marks.x * pixel.xy * gl_Position.w;
    // Moves the outline at least 2 cm behind the surface, so that the body under a shirt or cap draws no lines on the clothes.
    // Faces need a larger distance, because the cheeks would draw lines on the chin. Far away, the distance is at most 1.5 m,
    // because walls would hide the outline otherwise.
    gl_Position.z += max(min(0.0004 * gl_Position.w, 0.3 / gl_Position.w), mix(0.02, 0.004, lit.a) / gl_Position.w);
    ink = mix(lit.rgb * 0.3, vec3(0.13, 0.12, 0.28), 0.72);
#elif defined(BAKED)
    float clear = exp(-haze.a * distance(eye.xyz, world));
    float sunlit = clamp(dot(n, sun.xyz) * 2.4 + 0.38, 0, 1) * mix(0.55, 1, unlit.a);
    vec3 body = mix(unlit.rgb * shadeTint.rgb, lit.rgb * sunTint.rgb, sunlit);
    colour = vec4(mix(haze.rgb, body, clear), 1);
#endif
}
