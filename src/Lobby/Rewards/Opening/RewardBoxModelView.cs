using System.Numerics;
using Engine;

/// <summary>A 3D view of a box or card pack, with animations for its arrival and for each item that comes out.</summary>
public sealed class RewardBoxModelView : Component
{
    /// <summary>Number of screen units per metre of the 3D model, for a box at full size.</summary>
    const float UnitsPerMetre = 560;

    /// <summary>Space below the box, in metres of the 3D model.</summary>
    const float GroundHeight = 0.12f;

    static readonly ParticleSettings sparks = new()
    {
        Sprites = ["spark"],
        MaxParticles = 8,
        SpawnRate = 7,
        Life = new(0.4f, 0.8f),
        Speed = new(0, 8),
        SpawnExtent = new(105, 45, 0),
        Size = new(30, 64),
        EndSize = 0.1f,
        FadeOutFraction = 0.7f,
    };

    /// <summary>Y positions of the sparks and the light above an open box.</summary>
    const float SparksY = -205, LightY = -262;

    const string Folder = "Outgame/Box/", CardPack = "CardPack", TreasureModel = "Model/Treasure/Hoard";
    const float BoxYaw = 24, PackYaw = -17, Pitch = 11;

    const float HopPeriod = 1.6f, HopTime = 0.3f, HopHeight = 0.07f;

    const float TreasureGrowTime = 0.35f, TreasureShrinkDelay = 0.9f, TreasureShrinkTime = 0.4f;

    const float OutlineWidth = 4;

    BoxAniCon? container;
    SceneObject? treasure;
    float size = 1;
    bool isEmptied;
    string opening = "";
    bool isPack;

    public required ModelView View { get; init; }

    public required ParticleWidget Sparks { get; init; }

    /// <summary>Rays of light from the box, shown after the last item has come out.</summary>
    public required Widget Light { get; init; }

    /// <summary>Called when the box has appeared.</summary>
    public Action? Landed { get; set; }

    public void ShowBox(string resource) => Show(resource, pack: false);

    public void ShowCardPack() => Show(CardPack, pack: true);

    /// <summary>Skips the rest of the animation in which the box appears.</summary>
    public void Land() => Play(isPack ? "QuestCardAppear" : "Appearance", 1);

    /// <summary>Lets an item come out of the box.</summary>
    /// <param name="isFirst">Whether this is the first item, for which the box opens its lid.</param>
    /// <param name="shakeTime">Time for which the box shakes before it opens, in seconds.</param>
    public void Open(bool isFirst, bool isLast, float shakeTime = 0)
    {
        StopAllCoroutines();
        isEmptied = isLast;
        opening = isPack ? "QuestCardOpen" : isFirst ? "Open" : "Open2";
        if (shakeTime > 0)
            StartCoroutine(ShakeAndOpen(shakeTime));
        else
            PlayOpening();
    }

    public void FinishOpening()
    {
        StopAllCoroutines();
        ResetRoll();
        Play(opening, 1);
        App.Tweens.StopAllOf(Sparks);
        ScaleTreasure(isEmptied ? 0 : 1);
    }

    public void Close()
    {
        StopAllCoroutines();
        App.Tweens.StopAllOf(Sparks);
        ScaleTreasure(0);
        Light.FadeTo(0, TreasureShrinkTime);
        if (isPack)
            Play("QuestCardEnd");
        else
            Play("End");
    }

    public void StartHopping() => StartCoroutine(Hop());

    /// <summary>
    /// Scales the box, and moves the centre of its lower edge to x and y. The 3D model is scaled before it is drawn, because
    /// scaling the finished picture would blur it.
    /// </summary>
    public void MoveTo(float x, float y, float size, float seconds = 0)
    {
        var to = new Vector3(x, y + (View.Height / 2) - (GroundHeight * UnitsPerMetre), 0);
        if (seconds <= 0)
        {
            View.LocalPosition = to;
            SetScale(size);
            return;
        }
        var oldSize = this.size;
        View.MoveTo(to, seconds).With(Ease.QuadOut);
        View.Animate(seconds, share => SetScale(float.Lerp(oldSize, size, Ease.QuadOut(share))));
    }

    void Show(string resource, bool pack)
    {
        if (container.Alive())
            container.Owner.Destroy();
        isPack = pack;
        var box = App.Scenes.GetTemplate(Folder + resource).Create(View.Stage);
        container = box.Get<BoxAniCon>()!;
        box.Get<ModelRenderer>()!.Outline = OutlineWidth;
        treasure = pack ? null : AddTreasure(box);
        SetScale(size);
        SetHeight(0);
        ResetRoll();
        container.Callback = state =>
        {
            if (state == 0)
                Landed?.Invoke();
        };
    }

    IEnumerator<Wait> ShakeAndOpen(float seconds)
    {
        for (var left = seconds; left > 0; left -= App.Time.Delta)
        {
            SetRoll(MathF.Sin(left * 75) * 5 * (1 - left / seconds));
            yield return Wait.Frame;
        }
        ResetRoll();
        PlayOpening();
    }

    void PlayOpening()
    {
        Play(opening);
        if (treasure is { IsActiveSelf: false })
            Sparks.Animate(TreasureGrowTime, share => ScaleTreasure(Ease.BackOut(share)));
        if (isEmptied)
            StartCoroutine(RemoveTreasure());
    }

    IEnumerator<Wait> RemoveTreasure()
    {
        yield return Wait.Seconds(TreasureShrinkDelay);
        Sparks.Animate(TreasureShrinkTime, share => ScaleTreasure(1 - share));
    }

    void SetScale(float size)
    {
        this.size = size;
        if (container.Alive())
            container.Owner.LocalScale = new Vector3(size);
    }

    /// <summary>Adds the treasure to a box. It moves with the box, and is hidden while the lid is closed.</summary>
    static SceneObject AddTreasure(SceneObject box)
    {
        var inside = new SceneObject("Inside");
        box.Get<ModelRenderer>()!.AttachToBone(inside, "box");
        var treasure = inside.AddChild(new SceneObject("Hoard"));
        treasure.Attach(new ModelRenderer { Model = CharacterModelLoader.Find(TreasureModel), Outline = 3 });
        treasure.Hide();
        return treasure;
    }

    void ScaleTreasure(float share)
    {
        if (!treasure.Alive())
            return;
        Light.Alpha = isEmptied ? 1 - share : 0;
        treasure.SetActive(share > 0);
        treasure.LocalScale = new Vector3(1, MathF.Max(share, 0.01f), 1);
        if (share <= 0)
            Sparks.Particles.Stop();
        else if (share >= 1 && Sparks.Particles.IsOver)
            Sparks.Play();
    }

    IEnumerator<Wait> Hop()
    {
        while (true)
        {
            yield return Wait.Seconds(HopPeriod);
            View.Animate(HopTime, share => SetHeight(HopHeight * MathF.Sin(share * MathF.PI)));
        }
    }

    void SetHeight(float metres)
    {
        if (container.Alive())
            container.Owner.LocalPosition = new Vector3(0, GroundHeight + metres, 0);
    }

    void ResetRoll() => SetRoll(0);

    void SetRoll(float degrees)
    {
        if (container.Alive())
            container.Owner.LocalEuler = new Vector3(Pitch, 180 + (isPack ? PackYaw : BoxYaw), degrees);
    }

    void Play(string state, float share = 0) => container?.Anim.Play(state, share);

    internal static RewardBoxModelView Build(SceneObject parent, string name)
    {
        var view = parent.ModelView(name, 0, 0, 900, 900, UnitsPerMetre);
        view.Sharpness = MathF.Min(2, view.Sharpness * 1.5f); // renders more pixels than the window has, to smooth the edges
        var light = view.Group("Light", 0, LightY);
        light.AddChild(new BoxLightRays("Rays", 0, 0));
        light.Sprite("Glow", "glow", 0, 34, 380, 200).Color = Palette.Cream;
        light.Alpha = 0;
        var sparkle = view.AddChild(new ParticleWidget("Sparks", sparks, 0, SparksY));
        return view.Attach(new RewardBoxModelView { View = view, Light = light, Sparks = sparkle });
    }
}
