// Places a mesh's vertices for one of three passes:
// its surface, its ink line (OUTLINE), or its shadow on the ground (SHADOW).

layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 lit;   // alpha: 0 where only the whole has an ink line, and not its folds
layout(location = 3) in vec4 unlit; // alpha: soft shade between parts

// One of these per drawn copy.
layout(location = 4) in vec4 placeX;
layout(location = 5) in vec4 placeY;
layout(location = 6) in vec4 placeZ;
layout(location = 7) in vec2 marks; // width of the ink line, height of the ground

layout(std140) uniform View
{
    mat4 toClip;
    vec4 eye;
    vec4 sun;
    vec4 haze;        // colour and share per metre
    vec4 sunTint;
    vec4 shadeTint;
    vec4 pixel;       // a pixel of a 900 high picture, in clip units
};

#if defined(TOON)
// Two full places: drivers without a graphics card take longer for each place, and for each sum in a pixel.
out vec4 shadeAndRim; // colour in the shade, and how much the rim shines
out vec4 gainAndSun;  // what the sun adds to that colour, and how much of it falls here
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
    // Nearby it lies two centimetres and more behind the surface: what is under a shirt or a cap draws no strokes on it.
    // A face's line lies deeper, or cheeks would draw some on the chin. Far away it lies a metre and a half behind, and no
    // deeper: a wall would hide it.
    gl_Position.z += max(min(0.0004 * gl_Position.w, 0.3 / gl_Position.w), mix(0.02, 0.004, lit.a) / gl_Position.w);
    ink = mix(lit.rgb * 0.3, vec3(0.13, 0.12, 0.28), 0.72);
#elif defined(BAKED)
    float clear = exp(-haze.a * distance(eye.xyz, world));
    float sunlit = clamp(dot(n, sun.xyz) * 2.4 + 0.38, 0, 1) * mix(0.55, 1, unlit.a);
    vec3 body = mix(unlit.rgb * shadeTint.rgb, lit.rgb * sunTint.rgb, sunlit);
    colour = vec4(mix(haze.rgb, body, clear), 1);
#endif
}
