// From the horizon's colour over the middle one up to the top, by height above the horizon.

uniform vec4 top;
uniform vec4 middle;
uniform vec4 horizon;

in vec3 direction;
out vec4 pixelColour;

void main()
{
    float height = direction.y * inversesqrt(dot(direction, direction));
    vec4 low = mix(horizon, middle, smoothstep(0.0, 0.16, height));
    pixelColour = mix(low, top, smoothstep(0.12, 0.55, height));
}
