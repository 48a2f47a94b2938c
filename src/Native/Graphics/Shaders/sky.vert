// The view's part above the horizon, as rows of squares. While the camera stands upright each has one colour from side to side,
// and nobody sees the steps: without a graphics card that is drawn many times as fast as a colour for each pixel.

const vec2 corners[6] = vec2[6](vec2(0, 0), vec2(1, 0), vec2(1, 1), vec2(0, 0), vec2(1, 1), vec2(0, 1));

uniform mat4 toWorld; // from clip space to directions
uniform vec4 part;    // x: where the horizon ends that part; y, z: squares across and up

#ifdef TILTED
out vec3 direction;
#else
out vec4 colour;
#endif

void main()
{
    int square = gl_VertexID / 6;
    vec2 first = vec2(square % int(part.y), square / int(part.y));
    vec2 share = (first + corners[gl_VertexID % 6]) / part.yz;
    float y = mix(-1, part.x, share.y);
    gl_Position = vec4(share.x * 2 - 1, y, 0, 1);
#ifdef TILTED
    direction = (toWorld * vec4(gl_Position.xy, 1, 1)).xyz;
#else
    colour = skyAt((toWorld * vec4((first.x + 0.5) / part.y * 2 - 1, y, 1, 1)).xyz);
#endif
}
