using System.Numerics;
using Engine;

/// <summary>
/// The coach with his words, a frame round what he speaks of, and the dark around it. While he speaks, only what the lesson
/// opens can be touched; a window that opens over it all, such as one about the network, comes first.
/// </summary>
public sealed class LessonScreen : Component
{
    public const string Path = "UI/Prefabs/Tutorial00/TutorialStep";
    const float ComeTime = 0.22f, LeaveTime = 0.3f;

    /// <summary>In the lobby the next lesson is close behind: until it comes, the player can't walk away.</summary>
    const float HoldTime = 3;

    double readyAt;
    bool isLeaving;

    /// <summary>Everything that is seen except for the shade.</summary>
    public required Widget Content { get; init; }
    public required LessonSpeech Speech { get; init; }
    public required LessonPointer Pointer { get; init; }

    public Lesson? Lesson { get; private set; }

    /// <summary>The player can act on it.</summary>
    public bool IsReady => Lesson is not null && !isLeaving && !IsCovered && App.Time.RealNow >= readyAt;

    /// <summary>Another window lies on top, and the lesson isn't about it.</summary>
    bool IsCovered => UIManager.Instance.GetCurrentPopup() is { } top && Lesson?.Open?.IsWithin(top) != true;

    bool IsFree => Lesson is null && (Speech.IsInPlay || App.Time.RealNow >= readyAt + HoldTime);

    public static LessonScreen Open(bool isInPlay)
    {
        var screen = App.Current.Scenes.GetTemplate(Path).Create<LessonScreen>(UIManager.Instance.EffectTopPanel);
        screen.Speech.IsInPlay = screen.Pointer.IsInPlay = isInPlay;
        return screen;
    }

    /// <summary>Null lets the player do what they like.</summary>
    public void Say(Lesson? lesson)
    {
        App.Tweens.StopAllOf(Content);
        Lesson = lesson;
        isLeaving = false;
        readyAt = App.Time.RealNow + ComeTime;
        Content.SetActive(lesson is not null);
        if (lesson is null)
            return;
        Content.Alpha = 1;
        Pointer.Show(lesson);
        Speech.Show(lesson, Pointer.Place);
        AudioManager.Instance.PlaySFX("Sound/FX/UI_Common_TutorialBubble");
    }

    protected override void OnCreated()
    {
        Speech.Next.Clicked = () => Leave(Lesson?.Next);
        Speech.Skip.Clicked = () => Leave(Lesson?.Skip);
        Content.Hide();
    }

    protected override void OnShown() => App.Pointers.Filter = Lets;

    protected override void OnHidden()
    {
        if (App.Pointers.Filter == Lets)
            App.Pointers.Filter = null;
    }

    /// <summary>
    /// Words that only have to be read go on with a click anywhere: a newcomer wants to bat. The click that has just closed a
    /// window over them isn't for them: they are still out of sight.
    /// </summary>
    protected override void OnFrame()
    {
        if (IsReady && Content.ActiveSelf && Lesson is { Next: { } next, Skip: null, Open: null } && IsClicked)
            Leave(next);
    }

    /// <summary>A click on something in front of the coach, such as the cross of a notice, isn't for him.</summary>
    bool IsClicked
    {
        get
        {
            foreach (var touch in App.Input.Touches)
            {
                if (touch.Phase == TouchPhase.Ended && touch.Target?.IsWithin(Owner) != false)
                    return true;
            }
            return false;
        }
    }

    protected override void OnLateFrame()
    {
        Content.SetActive(Lesson is not null && !IsCovered);
        Pointer.Darken(Content.ActiveSelf);
        if (!Content.ActiveSelf)
            return;
        Pointer.Follow();
        Speech.Follow(Pointer.Place);
    }

    /// <summary>What lies in front of the coach, such as the cover while pages change, still does its work.</summary>
    bool Lets(SceneObject touched) =>
        IsFree || IsCovered || (Content.ActiveSelf && ((Widget)touched).PaintOrder > Speech.Back.PaintOrder)
        || (IsReady && Lesson!.Open is { } open && touched.IsWithin(open));

    void Leave(Action? then)
    {
        if (!IsReady)
            return;
        isLeaving = true;
        Content.FadeTo(0, LeaveTime).OnDone(() =>
        {
            Say(null);
            then?.Invoke();
        });
    }
}
