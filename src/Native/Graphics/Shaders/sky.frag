#ifdef TILTED
in vec3 direction;
#else
in vec4 colour;
#endif
out vec4 pixelColour;

void main()
{
#ifdef TILTED
    pixelColour = skyAt(direction);
#else
    pixelColour = colour;
#endif
}
