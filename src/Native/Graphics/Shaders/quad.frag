// All quads of screens and of the world. Pictures and colours come multiplied by their alpha.

uniform sampler2D picture;

in vec2 place;
in vec4 colour1;
in vec4 colour2;
flat in uint how;
out vec4 pixelColour;

void main()
{
    vec4 texel = texture(picture, place);
    if (how == 1u)
    {
        // A letter: fill in red over its widened outline in green.
        pixelColour = colour1 * texel.r + colour2 * texel.g * (1 - colour1.a * texel.r);
    }
    else
    {
        if (how == 2u) texel.rgb = vec3(dot(texel.rgb, vec3(0.3, 0.59, 0.11)));
        pixelColour = texel * colour1;
    }
}
