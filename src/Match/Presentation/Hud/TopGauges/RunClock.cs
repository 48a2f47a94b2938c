using System.Numerics;
using Engine;

/// <summary>
/// The clock of a run against time. First its number stands large before the player, so that they know what they are up against;
/// then it flies to its place.
/// </summary>
public sealed class RunClock : InGameMember
{
    /// <summary>How much larger it is while it is shown to the player.</summary>
    public const float Large = 3;

    /// <summary>Their size at its place.</summary>
    public const float Letters = 39;

    const float GrowTime = 0.3f, ReadTime = 1.8f, FlyTime = 0.3f;

    /// <summary>Below the pitcher, from the screen's upper edge.</summary>
    static readonly Vector3 middle = new(0, -556, 0);

    static readonly TextStyle calm = Style.Heavy(Letters, Palette.Ink);
    static readonly TextStyle warning = Style.Lined(Letters);
    static readonly TextStyle announced = Style.Lined(Letters * Large) with { LowerColor = Palette.Sun, Drop = 0.12f };

    Vector3 home;
    float width;
    int shown;

    /// <summary>It stands large before the player, and counts already.</summary>
    bool isAnnounced;

    public required Image Disc { get; init; }
    public required Label Seconds { get; init; }

    /// <summary>Tells of the large clock what it counts.</summary>
    public required Label Words { get; init; }

    public void Show(int seconds, bool isWarning)
    {
        if (seconds == shown)
            return;
        shown = seconds;
        Seconds.Show(seconds, "0");
        if (isAnnounced)
            return;
        Seconds.Style = isWarning ? warning : calm;
        Disc.SpriteName = isWarning ? "round_coral" : "round_cream";
        if (!isWarning || seconds == 0)
            return;
        Beat();
        Stage.PlayFXSound(SoundType.Effect_InGame_GameOverCount);
    }

    public void Beat() => Disc.Pop(1.18f, 0.25f);

    /// <param name="arrived">It has come to its place: the run may begin.</param>
    public void Announce(Action arrived)
    {
        isAnnounced = true;
        Words.Show();
        Disc.SpriteName = ""; // a number alone, as all large calls are
        Print(announced, Large);
        Owner.LocalPosition = middle;
        Owner.Animate(GrowTime, share => Owner.LocalScale = new Vector3(Large * share)).With(Ease.BackOut);
        After(GrowTime + ReadTime, () =>
        {
            isAnnounced = false;
            Words.Hide();
            Disc.SpriteName = "round_cream";
            Print(calm, 1);
            Owner.Animate(FlyTime, share =>
            {
                Owner.LocalPosition = Vector3.Lerp(middle, home, share);
                Owner.LocalScale = new Vector3(float.Lerp(Large, 1, share));
            }).With(Ease.QuadIn).OnDone(arrived);
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        home = Owner.LocalPosition;
        width = Seconds.Width;
        Words.Hide();
    }

    /// <summary>Letters of the size in which they are seen: small ones would look blurred on the large clock.</summary>
    void Print(TextStyle style, float size)
    {
        Seconds.Style = style;
        Seconds.Width = width * size;
        Seconds.LocalScale = new Vector3(1 / size);
    }
}
