// Two triangles over the view's part above the horizon, behind everything.

uniform mat4 toWorld; // from clip space to directions
uniform vec4 lowest;  // x: where the horizon ends that part

out vec3 direction;

void main()
{
    bool isRight = gl_VertexID == 1 || gl_VertexID == 2 || gl_VertexID == 4;
    bool isLow = gl_VertexID == 2 || gl_VertexID == 4 || gl_VertexID == 5;
    vec2 corner = vec2(isRight ? 1 : -1, isLow ? lowest.x : -1);
    direction = (toWorld * vec4(corner, 1, 1)).xyz;
    gl_Position = vec4(corner, 0.999999, 1);
}
