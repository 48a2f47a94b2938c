// One triangle over the whole view, behind everything.

uniform mat4 toWorld; // from clip space to directions

out vec3 direction;

void main()
{
    vec2 corner = vec2(gl_VertexID == 1 ? 3 : -1, gl_VertexID == 2 ? 3 : -1);
    direction = (toWorld * vec4(corner, 1, 1)).xyz;
    gl_Position = vec4(corner, 0.999999, 1);
}
