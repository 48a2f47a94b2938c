using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// The animation of an item that comes out of its box. Cards fly up face down, stay in the air for a moment and turn over.
/// Then the plate with details appears. Each pose is calculated from the time, so that a click can skip to the end.
/// </summary>
public sealed class RevealAnimation : Component, IAnimationEventHandler
{
    const string Card = "OpenCardAni", RareCard = "OpenCardAllstarAni";
    const float FlyTime = 0.3f, TurnTime = 0.2f, PlateTime = 0.18f;
    const float Tilt = 3;

    /// <summary>Time for which the screen is dark before a rare card appears, in seconds.</summary>
    public const float RareDarkness = 0.55f;

    static readonly AnimatorController states = new("Reveal",
    [
        new State(Card, dark: 0, hold: 0.1f, turn: TurnTime).Animation,
        new State(RareCard, dark: RareDarkness, hold: 0.75f, turn: TurnTime).Animation,
        .. Currency.All.Select(static money => money.Kind).Append(ItemKind.Ball)
            .Select(static kind => new State(GetStateName(kind), dark: 0, hold: 0, turn: 0).Animation),
    ]);

    Widget? plate;
    Vector3 start;

    public required Animator Anim { get; init; }
    public required Widget CardHolder { get; init; }
    public required Widget Face { get; init; }
    public required Widget Back { get; init; }
    public required Image Dark { get; init; }

    /// <summary>The light that shines from the box.</summary>
    public required Image BoxLight { get; init; }
    public required Image CardLight { get; init; }

    /// <summary>The final position of the card.</summary>
    public required Vector2 CardPosition { get; init; }

    public Action? Ended { get; set; }

    /// <summary>Called once for each item, when its face is visible.</summary>
    public Action? Turned { get; set; }

    bool isTurned;

    public static string GetStateName(ItemKind kind, RewardDisplayData appearance) =>
        !appearance.IsCard ? GetStateName(kind) : CardGlowColors.IsRare(appearance.Grade) ? RareCard : Card;

    static string GetStateName(ItemKind kind) => $"Open{kind}Ani";

    /// <param name="from">The position of the box.</param>
    /// <param name="light">The colour of the item's grade.</param>
    public void Begin(string state, Widget infoPlate, Vector2 from, Color light)
    {
        BoxLight.Color = CardLight.Color = light;
        (plate, start, isTurned) = (infoPlate, new Vector3(from, 0), false);
        Anim.Controller = states;
        Anim.Play(state);
    }

    /// <summary>Skips to the end of the animation. <see cref="Ended"/> is called shortly afterwards.</summary>
    public void Finish()
    {
        if (Anim.Current is { } state)
            Anim.Play(state.Hash, 0.99f);
    }

    public void OnClipEvent(AnimationEvent clipEvent) => Ended?.Invoke();

    void Pose(State state, float time)
    {
        Dark.Alpha = state.DarkAt(time);
        var fly = GetProgress(time, state.FlyAt, FlyTime);
        CardHolder.SetActive(fly > 0);
        var arc = new Vector3(0, 150 * MathF.Sin(fly * MathF.PI), 0);
        CardHolder.LocalPosition = Vector3.Lerp(start, new Vector3(CardPosition, 0), Ease.QuadOut(fly)) + arc;
        var turn = GetProgress(time, state.TurnAt, state.Turn);
        var isFace = turn >= 0.5f || state.Turn <= 0;
        Face.SetActive(isFace);
        Back.SetActive(!isFace);
        var size = 0.25f + 0.75f * Ease.BackOut(fly) + 0.1f * MathF.Sin(turn * MathF.PI);
        CardHolder.LocalScale = new Vector3(size * MathF.Max(0.02f, MathF.Abs(MathF.Cos(turn * MathF.PI))), size, 1);
        CardHolder.LocalEuler = new Vector3(0, 0, Tilt + (1 - fly) * 200 + GetShakeAngle(state, time));
        if (isFace && fly >= 1 && !isTurned)
        {
            isTurned = true;
            Turned?.Invoke();
        }
        BoxLight.Alpha = state.BoxLightAt(time);
        CardLight.Alpha = fly * (1 - turn);
        CardLight.LocalPosition = CardHolder.LocalPosition;
        var shown = GetProgress(time, state.PlateAt, PlateTime);
        plate!.SetActive(shown > 0);
        plate.LocalScale = new Vector3(1, 0.3f + 0.7f * Ease.BackOut(shown), 1);
    }

    /// <summary>Returns the angle of a rare card that shakes in the air, in degrees.</summary>
    static float GetShakeAngle(State state, float time)
    {
        var held = GetProgress(time, state.FlyAt + FlyTime, state.Hold);
        return state.Hold > 0.3f && held < 1 ? 4 * held * MathF.Sin(time * 70) : 0;
    }

    static float GetProgress(float time, float from, float length) =>
        length <= 0 ? time >= from ? 1 : 0 : Math.Clamp((time - from) / length, 0, 1);

    /// <summary>The timing of an animation for one kind of item.</summary>
    sealed record State
    {
        public State(string name, float dark, float hold, float turn)
        {
            (Darkness, Hold, Turn) = (dark, hold, turn);
            FlyAt = dark + 0.05f;
            TurnAt = FlyAt + FlyTime + hold;
            PlateAt = TurnAt + turn;
            var length = PlateAt + PlateTime;
            Animation = new AnimationState(name, length, events: new AnimationEvent(length, "CardOpenAniEnd"))
            {
                Tracks = (owner, time) => owner.Get<RevealAnimation>()!.Pose(this, time),
            };
        }

        public AnimationState Animation { get; }
        public float Darkness { get; }
        public float FlyAt { get; }
        public float Hold { get; }
        public float TurnAt { get; }
        public float Turn { get; }
        public float PlateAt { get; }

        /// <summary>Returns the opacity of the light from the box, which flickers before a rare card.</summary>
        public float BoxLightAt(float time)
        {
            var brightness = Darkness > 0 ? 0.8f + 0.2f * MathF.Sin(time * 60) : 0.8f;
            return brightness * GetProgress(time, 0, FlyAt + 0.05f) * (1 - GetProgress(time, FlyAt + 0.05f, 0.4f));
        }

        /// <summary>Returns the opacity of the dark layer, which is only visible until a rare card turns over.</summary>
        public float DarkAt(float time) => Darkness <= 0 ? 0
            : 0.72f * GetProgress(time, 0, 0.15f) * (1 - GetProgress(time, TurnAt, Turn / 2));
    }
}
