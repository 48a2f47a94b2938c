// Draws the sky above the horizon as a grid of squares. While the camera isn't tilted, the colour of a square only changes from
// top to bottom. Without a graphics card, this is many times as fast as calculating the colour of each pixel, and the steps
// between the squares aren't visible.

uniform mat4 toWorld; // from clip space to directions in the world
uniform vec4 part;    // x: lower end of the sky in clip space, y and z: number of squares across and up

#ifdef TILTED
out vec3 direction;
#else
out vec4 colour;
#endif

void main()
{
    // Each square has two triangles. The code uses no integers, because dividing them takes longest on a CPU.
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
