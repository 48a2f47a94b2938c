layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 colour;

uniform mat4 toClip;
uniform vec4 stretch;

out vec4 colour1;
out vec4 place;

void main()
{
    colour1 = vec4(colour.rgb * colour.a, colour.a);
    place = vec4(uv * stretch.xy, 0, 1);
    gl_Position = toClip * vec4(position, 1);
}
