using System.Numerics;

namespace Engine;

/// <summary>Shows particles in the world, facing each camera. The effect starts each time the object is shown.</summary>
public sealed class ParticleVisual : Visual
{
    ParticleCloud? cloud;

    public required ParticleSettings Settings { get; init; }

    public ParticleCloud Cloud => cloud ??= new ParticleCloud(Settings, App.EffectRandom);

    public void Play() => Cloud.Start(Owner.Position);

    protected override void OnShown() => Play();
    protected override void OnHidden() => Cloud.Clear();

    protected override void OnFrame()
    {
        if (!Cloud.IsOver)
            Cloud.Update(App.Time.Delta, Owner.Position);
    }

    protected internal override void DrawInto(View view, Camera camera) =>
        Cloud.Draw(view.Quads, camera.Owner.Right, camera.Owner.Up);
}

/// <summary>
/// Shows particles on the screen plane, at the depth of a widget. Sizes and speeds are in units of the screen plane, and are
/// scaled down in narrow windows.
/// </summary>
public sealed class ParticleWidget : Widget
{
    readonly Ticker ticker;

    public ParticleWidget(string name, ParticleSettings settings, float x = 0, float y = 0) : base(name, x, y)
    {
        Cloud = new ParticleCloud(settings, App.Current.EffectRandom);
        ticker = Attach(new Ticker(this));
    }

    public ParticleCloud Cloud { get; }

    public Action? Ended { set => ticker.Ended = value; }

    public void Play()
    {
        Cloud.Rescale(App.Current.Screen.Scale);
        Cloud.Start(new Vector3(ScreenPosition, 0));
    }

    protected internal override void Paint(in WidgetCanvas canvas) => canvas.Draw(Cloud);

    sealed class Ticker(ParticleWidget widget) : Component
    {
        public Action? Ended { get; set; }

        protected override void OnHidden() => widget.Cloud.Clear();

        protected override void OnFrame()
        {
            if (widget.Cloud.IsOver)
                return;
            widget.Cloud.Rescale(App.Screen.Scale); // the window may have been resized
            widget.Cloud.Update(App.Time.Delta, new Vector3(widget.ScreenPosition, 0));
            if (widget.Cloud.IsOver)
                Ended?.Invoke();
        }
    }
}
