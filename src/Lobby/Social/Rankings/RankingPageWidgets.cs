using System.Numerics;
using Engine;

/// <summary>The widgets that all tabs of the ranking page share. The open tab fills them.</summary>
public sealed record RankingPageWidgets(OwnRankPanel OwnRankPanel, SeasonCountdownPanel SeasonPanel, RankingList List);

/// <summary>The panel next to the list with the player's rank, an emblem or a flag, and a title.</summary>
public sealed class OwnRankPanel : Component
{
    /// <summary>Y positions of an emblem and of the title below it.</summary>
    const float EmblemY = 150, BelowEmblem = 34;

    /// <summary>Y positions of a flag and of the title below it.</summary>
    const float FlagY = 192, BelowFlag = 70;

    static readonly Vector2 emblem = new(224, 192), flag = new(186, 127);

    public required BatterModelView Batter { get; init; }
    public required Image Emblem { get; init; }
    public required Label Title { get; init; }
    public required Label RankLabel { get; init; }

    /// <summary>A short note about the player's rank, such as the number of ranks to promotion.</summary>
    public required Label NoteLabel { get; init; }

    public void ShowEmblem(string path)
    {
        Emblem.SetBlankFlag(false);
        Emblem.SetPicture(path);
        ApplyLayout(emblem, EmblemY, BelowEmblem);
    }

    public void ShowFlag(string country)
    {
        ApplyLayout(flag, FlagY, BelowFlag);
        Emblem.SetFlag(country);
    }

    /// <param name="rank">The rank, or 0 if there is none. Without a rank, the note takes its place.</param>
    public void ShowRank(int rank)
    {
        const float below = -134, instead = -22;
        RankLabel.Text = rank > 0 ? Common.GetRankingStr(rank) : "";
        var tag = NoteLabel.Parent!;
        tag.LocalPosition = tag.LocalPosition with { Y = rank > 0 ? below : instead };
    }

    /// <param name="color">The colour of the note's background: "mint", "coral" or "rival".</param>
    public void ShowNote(string color, SysMessageType text, params object[] values)
    {
        var tag = (Image)NoteLabel.Parent!;
        tag.SetActive(text != SysMessageType.None);
        tag.SpriteName = "tag_" + color;
        if (text != SysMessageType.None)
            NoteLabel.Show(text, values);
    }

    protected override void OnShown() => Batter.Show(User.GetCurrentBatterCard());

    void ApplyLayout(Vector2 size, float y, float titleY) =>
        (Emblem.Size, Emblem.LocalPosition, Title.LocalPosition) = (size, new(0, y, 0), new(0, titleY, 0));
}

/// <summary>The panel with the remaining time of the season, and a button for more information about the ranking.</summary>
public sealed class SeasonCountdownPanel : Component
{
    public required Label Time { get; init; }
    public required Button ActionButton { get; init; }

    /// <summary>The medal on the button, shown for the best ranks.</summary>
    public required Image Medal { get; init; }

    /// <summary>The rank on the button, shown if there is no medal for this rank.</summary>
    public required Label RankLabel { get; init; }

    public void ShowTime(TimeSpan left) => Time.Text = left == TimeSpan.MaxValue ? "" : Common.GetRemindTimeStr(left);

    /// <param name="clicked">Called when the button is clicked. <c>null</c> disables the button.</param>
    /// <param name="medal">The sprite of a medal on the button, or an empty string for none.</param>
    /// <param name="rank">A rank to show on the button instead of a medal, or an empty string for none.</param>
    public void SetActionButton(SysMessageType text, Action? clicked, string medal = "", string rank = "")
    {
        ActionButton.Caption.Show(text);
        ActionButton.Clicked = clicked;
        ActionButton.SetUnavailable(clicked is null);
        Medal.SetActive(medal.Length > 0);
        Medal.SpriteName = medal;
        RankLabel.Text = rank;
        var isShort = medal.Length + rank.Length > 0;
        ActionButton.Caption.Width = ActionButton.Width - (isShort ? 112 : 36);
        ActionButton.Caption.LocalPosition = new Vector3(isShort ? 34 : 0, 0, 0);
    }
}
