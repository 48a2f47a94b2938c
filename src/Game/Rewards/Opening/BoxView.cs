using System.Numerics;
using Engine;

/// <summary>A box or a card pack, alive on a screen. It falls in, is opened, and hops for each thing that comes out.</summary>
public sealed class BoxView : Component
{
    /// <summary>Units of the screen for a box's width, at full size.</summary>
    const float UnitsPerBox = 560;

    /// <summary>Room below the box, for its jumps and its outline.</summary>
    const float Ground = 0.12f;

    const string Folder = "Outgame/Box/", CardPack = "CardPack";
    const float Aside = 24, FromAbove = 11;

    const float HopPeriod = 1.6f, HopTime = 0.3f, HopHeight = 0.07f;

    BoxAniCon? container;
    string opening = "";
    bool isPack;

    public required ModelView View { get; init; }

    /// <summary>It has appeared, or was hurried to the end of that.</summary>
    public Action? Landed { get; set; }

    public void ShowBox(string resource) => Show(resource, pack: false);

    public void ShowCardPack() => Show(CardPack, pack: true);

    /// <summary>Ends the fall at once.</summary>
    public void Land() => Play(isPack ? "QuestCardAppear" : "Appearance", 1);

    /// <summary>Gives a thing out.</summary>
    /// <param name="isFirst">The lid is still closed.</param>
    /// <param name="trembles">So long it shakes before.</param>
    public void Open(bool isFirst, float trembles = 0)
    {
        StopAllRoutines();
        opening = isPack ? "QuestCardOpen" : isFirst ? "Open" : "Open2";
        if (trembles > 0)
            StartRoutine(TrembleAndOpen(trembles));
        else
            Play(opening);
    }

    public void FinishOpening()
    {
        StopAllRoutines();
        Straighten();
        Play(opening, 1);
    }

    public void Close() => Play(isPack ? "QuestCardEnd" : "End");

    /// <summary>It hops now and then, while it waits to be opened.</summary>
    public void Breathe() => StartRoutine(Hop());

    /// <summary>Puts the middle of its lower edge somewhere else.</summary>
    public void MoveTo(float x, float y, float size, float seconds = 0)
    {
        var to = new Vector3(x, y + (View.Height / 2 - Ground * UnitsPerBox) * size, 0);
        if (seconds <= 0)
        {
            View.LocalPosition = to;
            View.LocalScale = new Vector3(size);
            return;
        }
        View.MoveTo(to, seconds).With(Ease.QuadOut);
        View.ScaleTo(size, seconds).With(Ease.QuadOut);
    }

    void Show(string resource, bool pack)
    {
        if (container.Alive())
            container.Owner.Destroy();
        isPack = pack;
        var box = App.Scenes.GetTemplate(Folder + resource).Create(View.Stage);
        container = box.Get<BoxAniCon>()!;
        Lift(0);
        Straighten();
        container.Callback = state =>
        {
            if (state == 0)
                Landed?.Invoke();
        };
    }

    IEnumerator<Wait> TrembleAndOpen(float seconds)
    {
        for (var left = seconds; left > 0; left -= App.Time.Delta)
        {
            Turn(MathF.Sin(left * 75) * 5 * (1 - left / seconds));
            yield return Wait.Frame;
        }
        Straighten();
        Play(opening);
    }

    IEnumerator<Wait> Hop()
    {
        while (true)
        {
            yield return Wait.Seconds(HopPeriod);
            View.Animate(HopTime, share => Lift(HopHeight * MathF.Sin(share * MathF.PI)));
        }
    }

    void Lift(float metres)
    {
        if (container.Alive())
            container.Owner.LocalPosition = new Vector3(0, Ground + metres, 0);
    }

    void Straighten() => Turn(0);

    void Turn(float degrees)
    {
        if (container.Alive())
            container.Owner.LocalEuler = new Vector3(FromAbove, 180 + (isPack ? 0 : Aside), degrees);
    }

    void Play(string state, float share = 0) => container?.Anim.Play(state, share);

    internal static BoxView Build(SceneObject parent, string name)
    {
        var view = parent.ModelView(name, 0, 0, 900, 900, UnitsPerBox);
        return view.Attach(new BoxView { View = view });
    }
}
