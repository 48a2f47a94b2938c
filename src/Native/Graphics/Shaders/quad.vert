layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 second;

uniform mat4 toClip;

out vec4 colour1;
out vec4 place;
#ifdef LETTERS
out vec4 colour2;
#endif

void main()
{
    colour1 = vec4(colour.rgb * colour.a, colour.a);
    place = vec4(uv, 0, 1);
#ifdef LETTERS
    colour2 = vec4(second.rgb * second.a, second.a);
#endif
    gl_Position = toClip * vec4(position, 1);
}
