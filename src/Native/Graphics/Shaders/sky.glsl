// Returns the colour of the sky in a direction. From the horizon upwards, it changes to the middle colour and then to the top
// colour.

uniform vec4 top;
uniform vec4 middle;
uniform vec4 horizon;

vec4 skyAt(vec3 direction)
{
    float height = direction.y * inversesqrt(dot(direction, direction));
    vec4 low = mix(horizon, middle, smoothstep(0.0, 0.16, height));
    return mix(low, top, smoothstep(0.12, 0.55, height));
}
