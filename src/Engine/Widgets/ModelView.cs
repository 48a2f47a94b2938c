using System.Numerics;

namespace Engine;

/// <summary>
/// Shows 3D models inside a screen. A camera draws the models on the <see cref="Stage"/> into a picture. One unit on the stage is
/// a metre.
/// </summary>
public sealed class ModelView : Widget
{
    const float StageDistance = 1000;
    static readonly Vector3 FirstStage = new(0, -5000, 0);
    readonly Image image;
    readonly StageCamera camera;

    /// <param name="layer">A layer that only model views use, so that other cameras don't show the models.</param>
    /// <param name="viewHeight">Height of the visible area in metres.</param>
    public ModelView(string name, int layer, float x, float y, float width, float height, float viewHeight = 2.2f)
        : base(name, x, y, width, height)
    {
        image = AddChild(new Image("Picture", "", 0, 0, width, height));
        Stage = new SceneObject(name + " stage") { Layer = layer };
        camera = Attach(new StageCamera(this, layer, viewHeight));
    }

    /// <summary>The parent for all models in the view. Its origin is at the centre of the lower edge.</summary>
    public SceneObject Stage { get; }

    /// <summary>Resolution of the picture, in pixels per unit of the screen plane.</summary>
    public float Sharpness { get; set; } = 1;

    /// <summary>Enlarges the models by a factor. The point at the given height in metres stays in place.</summary>
    public void Enlarge(float times, float height) => camera.Enlarge(times, height);

    /// <summary>Destroys the stage, even if the view was never shown.</summary>
    protected override void OnDestroyed() => Stage.Destroy();

    sealed class StageCamera(ModelView view, int layer, float viewHeight) : Component
    {
        readonly SceneObject cameraObject = new("Eye") { LocalPosition = new Vector3(0, viewHeight / 2, -8) };
        readonly Camera lens = new()
        {
            OrthographicHeight = viewHeight,
            LayerMask = 1u << layer,
            SkyGradient = new SkyGradient(Color.Clear, Color.Clear),
            Far = StageDistance,
        };

        int slot;

        public void Enlarge(float times, float height)
        {
            lens.OrthographicHeight = viewHeight / times;
            cameraObject.LocalPosition = cameraObject.LocalPosition with { Y = float.Lerp(height, viewHeight / 2, 1 / times) };
        }

        protected override void OnCreated()
        {
            slot = App.Service<StagePositionPool>().Take();
            App.Scenes.Enter(view.Stage);
            view.Stage.SurvivesSceneChange = true;
            view.Stage.LocalPosition = FirstStage + new Vector3(slot * 50, 0, 0);
            lens.Target = Picture.Target(view.Name, (int)(view.Width * view.Sharpness), (int)(view.Height * view.Sharpness));
            cameraObject.Attach(lens);
            view.Stage.AddChild(cameraObject);
            view.image.Picture = lens.Target;
        }

        protected override void OnShown() => view.Stage.Show();
        protected override void OnHidden() => view.Stage.Hide();

        protected override void OnDestroyed() => App.Service<StagePositionPool>().Release(slot);

        /// <summary>Moves new models to the view's layer, including those that were added in this frame.</summary>
        protected override void OnLateFrame() => view.Stage.SetLayerInChildren(view.Stage.Layer);
    }

    /// <summary>
    /// Assigns a separate position in the world to the <see cref="Stage"/> of each view. Positions are reused, because hundreds
    /// of views are created and destroyed during a game.
    /// </summary>
    sealed class StagePositionPool
    {
        readonly List<bool> taken = [];

        public int Take()
        {
            var slot = taken.IndexOf(false);
            if (slot < 0)
            {
                slot = taken.Count;
                taken.Add(false);
            }
            taken[slot] = true;
            return slot;
        }

        public void Release(int slot) => taken[slot] = false;
    }
}
