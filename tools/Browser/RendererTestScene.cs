using System.Numerics;
using Engine;

/// <summary>Simple shapes in the game's lighting, for a quick check of the renderer.</summary>
static class RendererTestScene
{
    [Scene("Browser/Shapes")]
    static SceneObject Build()
    {
        var root = new SceneObject("Shapes");
        var eye = root.AddChild(new SceneObject("Camera"));
        eye.LocalPosition = new Vector3(0, 1.3f, -4);
        eye.LocalRotation = AngleMath.LookAlong(new Vector3(0, 1, 0) - eye.LocalPosition, Vector3.UnitY);
        eye.Attach(new Camera { SkyGradient = new SkyGradient(Color.Hex("3DA8EB"), Color.Hex("DBF2F5")) });

        Add(
            new Vector3(0, -0.5f, 50),
            PrimitiveMeshFactory.Box("Ground", new Vector3(200, 1, 120), Color.Hex("9AD653"), Color.Hex("6DB84E")),
            MeshShading.Baked, 0);
        Add(
            new Vector3(-0.8f, 0.6f, 0), PrimitiveMeshFactory.Ball("Ball", 0.4f, 12, Color.Hex("FF8A1F"), Color.Hex("E55A34")),
            MeshShading.Toon,
            3);
        Add(
            new Vector3(0.7f, 0.5f, 0.5f),
            PrimitiveMeshFactory.Box("Box", new Vector3(0.6f, 0.8f, 0.5f), Color.Hex("5A66F2"), Color.Hex("2F31B8")),
                MeshShading.Toon, 3);
        Add(new Vector3(0, 1, 20), PrimitiveMeshFactory.Ball("FarBall", 1, 12, Color.Hex("FFCB2E"), Color.Hex("C27B08")),
            MeshShading.Toon,
            1.7f);
        return root;

        void Add(Vector3 place, Mesh mesh, MeshShading shading, float outline)
        {
            var thing = root.AddChild(new SceneObject(mesh.Name));
            thing.LocalPosition = place;
            thing.Attach(
                new MeshRenderer
                {
                    Mesh = mesh,
                    Shading = shading,
                    Outline = outline,
                    ShadowGround = shading == MeshShading.Toon ? 0 : float.NaN,
                });
        }
    }
}
