// Draws the quads of the screens and of the 3D world. Pictures and colours have premultiplied alpha.

uniform sampler2D picture;

// Software rendering has a fast path for plain quads. It requires that the colour is the first input and the texture coordinates
// are a vec4, because the driver identifies inputs by their order. There must also be no calculations here.
in vec4 colour1;
in vec4 place;
out vec4 pixelColour;

void main()
{
#if defined(COLOUR)
    pixelColour = colour1;
#elif defined(GREY)
    vec4 texel = texture(picture, place.xy);
    pixelColour = vec4(vec3(dot(texel.rgb, vec3(0.3, 0.59, 0.11))), texel.a) * colour1;
#else
    pixelColour = texture(picture, place.xy) * colour1;
#endif
}
