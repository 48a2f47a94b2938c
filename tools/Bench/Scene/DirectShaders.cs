using System.Numerics;
using Raylib_cs;

/// <summary>The game's light, in shaders as the drawing library calls them.</summary>
static unsafe class DirectShaders
{
    const string Vertex = """
        in vec3 vertexPosition; in vec3 vertexNormal; in vec4 vertexColor; in vec4 vertexTangent;
        in vec4 vertexBoneIds; in vec4 vertexBoneWeights;
        uniform mat4 mvp; uniform mat4 matModel; uniform mat4 boneMatrices[40];
        out vec3 lit; out vec4 unlit; out vec2 sunAndRim;
        const vec3 sun = vec3(-0.4956, 0.7136, -0.4956), eye = vec3(0, 1.3, -4);
        #ifdef COPIES
        in mat4 instanceTransform;
        #define PLACE instanceTransform
        #define TO_CLIP(world, p) mvp * vec4(world, 1)
        #else
        #define PLACE matModel
        #define TO_CLIP(world, p) mvp * p
        #endif
        void main()
        {
            vec4 p = vec4(vertexPosition, 1); vec3 n = vertexNormal;
            if (vertexBoneWeights.x > 0)
            {
                mat4 bone = boneMatrices[int(vertexBoneIds.x)] * vertexBoneWeights.x
                    + boneMatrices[int(vertexBoneIds.y)] * vertexBoneWeights.y
                    + boneMatrices[int(vertexBoneIds.z)] * vertexBoneWeights.z
                    + boneMatrices[int(vertexBoneIds.w)] * vertexBoneWeights.w;
                p = bone * p; n = mat3(bone) * n;
            }
        #ifdef SHADOW
            p.xyz -= sun * p.y / sun.y;
        #endif
            vec3 world = (PLACE * p).xyz;
            gl_Position = TO_CLIP(world, p);
            n = normalize(mat3(PLACE) * n);
            lit = vertexColor.rgb; unlit = vertexTangent;
        #ifdef OUTLINE
            gl_Position.xy += normalize((mat3(mvp) * n).xy + 1e-6) * 0.006 * gl_Position.w;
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
        """;

    const string Fragment = """
        in vec3 lit; in vec4 unlit; in vec2 sunAndRim;
        out vec4 colour;
        void main()
        {
        #if defined(TOON)
            float sunlit = clamp(sunAndRim.x, 0, 1);
            vec3 rim = sunAndRim.y * (0.35 + 0.65 * sunlit) * vec3(1, 0.93, 0.72);
            colour = vec4(mix(unlit.rgb, lit, sunlit * mix(0.55, 1, unlit.a)) + rim, 1);
        #elif defined(BAKED)
            colour = vec4(lit, 1);
        #elif defined(OUTLINE)
            colour = vec4(mix(lit * 0.3, vec3(0.13, 0.12, 0.28), 0.72), 1);
        #else
            colour = vec4(0.13, 0.12, 0.28, 0.3);
        #endif
        }
        """;

    public static Material Load(params string[] defines)
    {
        var head = "#version 330\n" + string.Concat(defines.Select(word => $"#define {word}\n"));
        var shader = Raylib.LoadShaderFromMemory(head + Vertex, head + Fragment);
        if (defines.Contains("COPIES"))
            shader.Locs[(int)ShaderLocationIndex.MatrixModel] = Raylib.GetShaderLocationAttrib(shader, "instanceTransform");
        var material = Raylib.LoadMaterialDefault();
        material.Shader = shader;
        return material;
    }

    /// <summary>Our world is left-handed, so the camera's own matrices do not serve.</summary>
    public static (Matrix4x4 Eye, Matrix4x4 Lens) View(Camera3D camera, float aspect)
    {
        const float near = 0.1f, far = 600;
        var eye = Matrix4x4.CreateLookAtLeftHanded(camera.Position, camera.Target, camera.Up);
        var zoom = 1 / MathF.Tan(camera.FovY * MathF.PI / 360);
        var lens = new Matrix4x4(
            zoom / aspect, 0, 0, 0,
            0, zoom, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2 * far * near / (far - near), 0);
        return (Matrix4x4.Transpose(eye), Matrix4x4.Transpose(lens));
    }
}
