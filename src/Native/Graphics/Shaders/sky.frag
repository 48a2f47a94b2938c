// From the horizon's colour up to the top one, by height above the horizon.

uniform vec3 top;
uniform vec3 horizon;

in vec3 direction;
out vec4 pixelColour;

void main()
{
    float height = direction.y * inversesqrt(dot(direction, direction));
    pixelColour = vec4(mix(horizon, top, smoothstep(0.0, 0.45, height)), 1);
}
