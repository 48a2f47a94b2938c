// The view's part above the horizon, as rows of squares. While the camera stands upright each has one colour from side to side,
// and nobody sees the steps: without a graphics card that is drawn many times as fast as a colour for each pixel.

uniform mat4 toWorld; // from clip space to directions
uniform vec4 part;    // x: where the horizon ends that part; y, z: squares across and up

#ifdef TILTED
out vec3 direction;
#else
out vec4 colour;
#endif

void main()
{
    // Two triangles a square. No whole numbers: a processor takes longest to divide those.
    float square = floor((float(gl_VertexID) + 0.5) / 6);
    float corner = float(gl_VertexID) - square * 6;
    float row = floor((square + 0.5) / part.y);
    vec2 first = vec2(square - row * part.y, row);
    vec2 side = vec2(corner == 1 || corner == 2 || corner == 4, corner == 2 || corner > 3);
    vec2 share = (first + side) / part.yz;
    float y = mix(-1, part.x, share.y);
    gl_Position = vec4(share.x * 2 - 1, y, 0, 1);
#ifdef TILTED
    direction = (toWorld * vec4(gl_Position.xy, 1, 1)).xyz;
#else
    colour = skyAt((toWorld * vec4((first.x + 0.5) / part.y * 2 - 1, y, 1, 1)).xyz);
#endif
}
