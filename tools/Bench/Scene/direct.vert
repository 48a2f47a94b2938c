layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 sunny;
layout(location = 3) in vec4 shady;
layout(location = 4) in vec4 bones;
layout(location = 5) in vec4 weights;

uniform mat4 toClip;
uniform mat4 pose[40];

#ifdef COPIES
layout(location = 6) in mat4 place;
#else
uniform mat4 place;
#endif

out vec3 lit;
out vec4 unlit;
out vec2 sunAndRim;

const vec3 sun = vec3(-0.4956, 0.7136, -0.4956), eye = vec3(0, 1.3, -4);

void main()
{
    vec4 p = vec4(position, 1);
    vec3 n = normal;
    if (weights.x > 0)
    {
        mat4 bone = pose[int(bones.x)] * weights.x + pose[int(bones.y)] * weights.y
            + pose[int(bones.z)] * weights.z + pose[int(bones.w)] * weights.w;
        p = bone * p;
        n = mat3(bone) * n;
    }
#ifdef SHADOW
    p.xyz -= sun * p.y / sun.y;
#endif
    vec3 world = (place * p).xyz;
    n = normalize(mat3(place) * n);
    gl_Position = toClip * vec4(world, 1);
    lit = sunny.rgb;
    unlit = shady;
#ifdef OUTLINE
    gl_Position.xy += normalize((mat3(toClip) * n).xy + 1e-6) * 0.006 * gl_Position.w;
#endif
#ifdef TOON
    float away = 1 - max(dot(n, normalize(eye - world)), 0);
    sunAndRim = vec2(dot(n, sun) * 2.4 + 0.38, 0.28 * away * away * away);
#endif
#ifdef BAKED
    vec3 body = mix(unlit.rgb, lit, clamp(dot(n, sun) * 2.4 + 0.38, 0, 1) * mix(0.55, 1, unlit.a));
    lit = mix(vec3(0.86, 0.95, 0.96), body, exp(-0.0011 * distance(eye, world)));
#endif
}
