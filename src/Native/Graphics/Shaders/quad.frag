// All quads of screens and of the world. Pictures and colours come multiplied by their alpha.

uniform sampler2D picture;

// Drawing without a graphics card is several times as fast for plain quads, as long as the colour is the first input and
// the place a vec4: such a driver takes them by their order. It has to do without sums, too.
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
