using System.Numerics;

namespace Engine;

/// <summary>
/// Shows models inside a screen, between its background and its labels. What stands on <see cref="Stage"/>
/// is drawn into a picture of its own; units there are metres.
/// </summary>
public sealed class ModelView : Widget
{
    const float StageDistance = 1000;
    static readonly Vector3 Away = new(0, -5000, 0);
    readonly Image image;
    readonly StageCamera camera;

    /// <param name="layer">A layer of its own, so that no other camera shows the models.</param>
    /// <param name="viewHeight">How many metres fit into the widget's height.</param>
    public ModelView(string name, int layer, float x, float y, float width, float height, float viewHeight = 2.2f)
        : base(name, x, y, width, height)
    {
        image = AddChild(new Image("Picture", "", 0, 0, width, height));
        Stage = new SceneObject(name + " stage") { Layer = layer };
        camera = Attach(new StageCamera(this, layer, viewHeight));
    }

    /// <summary>Models are put here. Its origin is the middle of the lower edge.</summary>
    public SceneObject Stage { get; }

    /// <summary>Pixels per unit of the screen plane.</summary>
    public float Sharpness { get; set; } = 1;

    /// <summary>Shows a part of the stage so many times larger. What stands at this height stays where it is.</summary>
    public void Enlarge(float times, float height) => camera.Enlarge(times, height);

    /// <summary>Also when nobody has ever seen it: its models would stay in the middle of the world.</summary>
    protected override void Removed() => Stage.Destroy();

    sealed class StageCamera(ModelView view, int layer, float viewHeight) : Component
    {
        readonly SceneObject eye = new("Eye") { LocalPosition = new Vector3(0, viewHeight / 2, -8) };
        readonly Camera lens = new()
        {
            ParallelHeight = viewHeight,
            LayerMask = 1u << layer,
            Backdrop = new Backdrop(Color.Clear, Color.Clear),
            Far = StageDistance,
        };

        int place;

        public void Enlarge(float times, float height)
        {
            lens.ParallelHeight = viewHeight / times;
            eye.LocalPosition = eye.LocalPosition with { Y = float.Lerp(height, viewHeight / 2, 1 / times) };
        }

        protected override void OnCreated()
        {
            place = App.Service<StagePlaces>().Take();
            App.Scenes.Enter(view.Stage);
            view.Stage.SurvivesSceneChange = true;
            view.Stage.LocalPosition = Away + new Vector3(place * 50, 0, 0);
            lens.Target = Picture.Target(view.Name, (int)(view.Width * view.Sharpness), (int)(view.Height * view.Sharpness));
            eye.Attach(lens);
            view.Stage.AddChild(eye);
            view.image.Picture = lens.Target;
        }

        protected override void OnShown() => view.Stage.Show();
        protected override void OnHidden() => view.Stage.Hide();

        protected override void OnDestroyed() => App.Service<StagePlaces>().GiveBack(place);

        /// <summary>Late, so that the first picture shows models that have come since the frame began.</summary>
        protected override void OnLateFrame() => view.Stage.SetLayerBelow(view.Stage.Layer);
    }

    /// <summary>
    /// Keeps the stages of different screens apart: some stand as long as the game runs, while hundreds come and go.
    /// </summary>
    sealed class StagePlaces
    {
        readonly List<bool> taken = [];

        public int Take()
        {
            var place = taken.IndexOf(false);
            if (place < 0)
            {
                place = taken.Count;
                taken.Add(false);
            }
            taken[place] = true;
            return place;
        }

        public void GiveBack(int place) => taken[place] = false;
    }
}
