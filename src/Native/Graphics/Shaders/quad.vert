layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 second;
layout(location = 4) in uint mode;

uniform mat4 toClip;

out vec2 place;
out vec4 colour1;
out vec4 colour2;
flat out uint how;

void main()
{
    place = uv;
    colour1 = vec4(colour.rgb * colour.a, colour.a);
    colour2 = vec4(second.rgb * second.a, second.a);
    how = mode;
    gl_Position = toClip * vec4(position, 1);
}
