using System.Numerics;

namespace Engine;

/// <summary>Shows particles in the world, facing each camera. The effect starts each time the object is shown.</summary>
public sealed class ParticleRenderer : Visual
{
    ParticleSystem? particles;

    public required ParticleSettings Settings { get; init; }

    public ParticleSystem Particles => particles ??= new ParticleSystem(Settings, App.EffectRandom);

    public void Play() => Particles.Start(Owner.Position);

    protected override void OnShown() => Play();
    protected override void OnHidden() => Particles.Clear();

    protected override void OnFrame()
    {
        if (!Particles.IsOver)
            Particles.Update(App.Time.Delta, Owner.Position);
    }

    protected internal override void DrawInto(View view, Camera camera) =>
        Particles.Draw(view.Quads, camera.Owner.Right, camera.Owner.Up);
}

/// <summary>
/// Shows particles on the screen plane, at the depth of a widget. Sizes and speeds are in units of the screen plane, and are
/// scaled down in narrow windows.
/// </summary>
public sealed class ParticleWidget : Widget
{
    readonly ParticleUpdater updater;

    public ParticleWidget(string name, ParticleSettings settings, float x = 0, float y = 0) : base(name, x, y)
    {
        Particles = new ParticleSystem(settings, App.Current.EffectRandom);
        updater = Attach(new ParticleUpdater(this));
    }

    public ParticleSystem Particles { get; }

    public Action? Ended { set => updater.Ended = value; }

    public void Play()
    {
        Particles.Rescale(App.Current.Screen.Scale);
        Particles.Start(new Vector3(ScreenPosition, 0));
    }

    protected internal override void Paint(in WidgetCanvas canvas) => canvas.Draw(Particles);

    sealed class ParticleUpdater(ParticleWidget widget) : Component
    {
        public Action? Ended { get; set; }

        protected override void OnHidden() => widget.Particles.Clear();

        protected override void OnFrame()
        {
            if (widget.Particles.IsOver)
                return;
            widget.Particles.Rescale(App.Screen.Scale); // the window may have been resized
            widget.Particles.Update(App.Time.Delta, new Vector3(widget.ScreenPosition, 0));
            if (widget.Particles.IsOver)
                Ended?.Invoke();
        }
    }
}
