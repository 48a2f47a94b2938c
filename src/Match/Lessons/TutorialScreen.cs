using System.Numerics;
using Engine;

/// <summary>
/// The tutorial screen, with the coach, his text and the highlight. While a step is shown, only its object and the coach's
/// buttons accept touches. While a popup such as a network error covers the screen, everything accepts touches.
/// </summary>
public sealed class TutorialScreen : Component
{
    public const string Path = "UI/Prefabs/Tutorial00/TutorialStep";
    const float AppearTime = 0.22f, LeaveTime = 0.3f;

    /// <summary>Maximum time for which the lobby ignores touches while it prepares the next step, in seconds.</summary>
    const float HoldTime = 3;

    double readyAt;
    float timeToRead;
    bool isLeaving;

    /// <summary>Everything except the dark background.</summary>
    public required Widget Content { get; init; }
    public required CoachSpeechBubble Bubble { get; init; }
    public required TutorialHighlight Highlight { get; init; }

    public TutorialInstruction? Instruction { get; private set; }

    /// <summary>Whether the player can carry out the current step.</summary>
    public bool IsReady => Instruction is not null && !isLeaving && !IsCovered && App.Time.RealNow >= readyAt;

    /// <summary>Whether the screen is covered by a popup that doesn't belong to the current step.</summary>
    bool IsCovered => UIManager.Instance.GetCurrentPopup() is { } top && Instruction?.TouchTarget?.IsInside(top) != true;

    bool IsFree => Instruction is null && (Bubble.IsInPlay || App.Time.RealNow >= readyAt + HoldTime);

    public static TutorialScreen Open(bool isInPlay)
    {
        var screen = App.Current.Scenes.GetTemplate(Path).Create<TutorialScreen>(UIManager.Instance.EffectTopPanel);
        screen.Bubble.IsInPlay = screen.Highlight.IsInPlay = isInPlay;
        return screen;
    }

    /// <summary>Shows a step of the tutorial. If the argument is null, hides the current step.</summary>
    public void ShowInstruction(TutorialInstruction? instruction)
    {
        App.Tweens.StopAllOf(Content);
        Instruction = instruction;
        isLeaving = false;
        readyAt = App.Time.RealNow + AppearTime;
        Content.SetActive(instruction is not null);
        if (instruction is null)
            return;
        Content.Alpha = 1;
        timeToRead = ReadingTimeEstimator.Of(instruction.FullText);
        Highlight.Show(instruction);
        Bubble.Show(instruction, Highlight.TargetEdges);
        AudioManager.Instance.PlaySFX("Sound/FX/UI_Common_TutorialBubble");
    }

    protected override void OnCreated()
    {
        Bubble.Next.Clicked = () => Leave(Instruction?.Next);
        Bubble.Skip.Clicked = () => Leave(Instruction?.Skip);
        Content.Hide();
    }

    protected override void OnShown() => App.PointerEvents.Filter = AcceptsTouch;

    protected override void OnHidden()
    {
        if (App.PointerEvents.Filter == AcceptsTouch)
            App.PointerEvents.Filter = null;
    }

    /// <summary>If a step only shows a text, a click ends it. A timed step also ends after enough time to read.</summary>
    protected override void OnFrame()
    {
        if (!Content.IsActiveSelf || Instruction is not { Next: { } next, Skip: null, TouchTarget: null } instruction)
            return;
        timeToRead -= App.Time.RealDelta;
        if (IsReady && (IsClicked || (instruction.IsTimed && timeToRead <= 0)))
            Leave(next);
    }

    /// <summary>Whether the player has clicked. Clicks on objects outside this screen, such as popups, don't count.</summary>
    bool IsClicked
    {
        get
        {
            foreach (var touch in App.Input.Touches)
            {
                if (touch.Phase == TouchPhase.Ended && touch.Target?.IsInside(Owner) != false)
                    return true;
            }
            return false;
        }
    }

    protected override void OnLateFrame()
    {
        Content.SetActive(Instruction is not null && !IsCovered);
        Highlight.UpdateShade(Content.IsActiveSelf);
        if (!Content.IsActiveSelf)
            return;
        Highlight.Follow();
        Bubble.Follow(Highlight.TargetEdges);
    }

    bool AcceptsTouch(SceneObject touched) =>
        IsFree || IsCovered || (Content.IsActiveSelf && ((Widget)touched).PaintOrder > Bubble.Back.PaintOrder)
        || (IsReady && Instruction!.TouchTarget is { } open && touched.IsInside(open));

    void Leave(Action? then)
    {
        if (!IsReady)
            return;
        isLeaving = true;
        Content.FadeTo(0, LeaveTime).OnDone(() =>
        {
            ShowInstruction(null);
            then?.Invoke();
        });
    }
}
