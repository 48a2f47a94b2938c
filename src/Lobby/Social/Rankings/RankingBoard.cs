using System.Numerics;
using Engine;

/// <summary>What the tabs of the ranking page share: each writes its own on it.</summary>
public sealed record RankingBoard(Standing Standing, SeasonFoot Foot, RankingList List);

/// <summary>Where the player stands: the emblem, what it is of, and the place.</summary>
public sealed class Standing : Component
{
    /// <summary>Where the title stands. A flag is less high than an emblem, and its country may need two lines.</summary>
    const float BelowEmblem = 34, BelowFlag = 70, EmblemY = 150, FlagY = 192;

    static readonly Vector2 emblem = new(224, 192), flag = new(186, 127);

    public required BatterView Batter { get; init; }
    public required Image Emblem { get; init; }
    public required Label Title { get; init; }
    public required Label Place { get; init; }

    /// <summary>What comes next, in a word.</summary>
    public required Label Note { get; init; }

    public void ShowEmblem(string path)
    {
        Emblem.SetBlankFlag(false);
        Emblem.SetPicture(path);
        Lay(emblem, EmblemY, BelowEmblem);
    }

    public void ShowFlag(string country)
    {
        Lay(flag, FlagY, BelowFlag);
        Emblem.SetFlag(country);
    }

    /// <param name="place">0 for none yet: the note then moves up into its room.</param>
    public void ShowPlace(int place)
    {
        const float below = -134, instead = -22;
        Place.Text = place > 0 ? Common.GetRankingStr(place) : "";
        var tag = Note.Parent!;
        tag.LocalPosition = tag.LocalPosition with { Y = place > 0 ? below : instead };
    }

    /// <param name="color">Of the tag's sprites: "mint", "coral" or "rival".</param>
    public void ShowNote(string color, SysMessageType text, params object[] values)
    {
        var tag = (Image)Note.Parent!;
        tag.SetActive(text != SysMessageType.None);
        tag.SpriteName = "tag_" + color;
        if (text != SysMessageType.None)
            Note.Show(text, values);
    }

    protected override void OnShown() => Batter.Show(User.GetCurrentBatterCard());

    void Lay(Vector2 size, float y, float titleY) =>
        (Emblem.Size, Emblem.LocalPosition, Title.LocalPosition) = (size, new(0, y, 0), new(0, titleY, 0));
}

/// <summary>How long the season goes on, and one more thing to look at.</summary>
public sealed class SeasonFoot : Component
{
    public required Label Time { get; init; }
    public required Button Second { get; init; }

    /// <summary>On the button: the place that its words speak of.</summary>
    public required Image Medal { get; init; }

    /// <summary>The same for a place without a medal.</summary>
    public required Label Place { get; init; }

    public void ShowTime(TimeSpan left) => Time.Text = left == TimeSpan.MaxValue ? "" : Common.GetRemindTimeStr(left);

    /// <param name="clicked">None switches the button off.</param>
    /// <param name="medal">A sprite, or in words the place for which there is none.</param>
    public void SetSecond(SysMessageType text, Action? clicked, string medal = "", string place = "")
    {
        Second.Caption.Show(text);
        Second.Clicked = clicked;
        Second.SetOff(clicked is null);
        Medal.SetActive(medal.Length > 0);
        Medal.SpriteName = medal;
        Place.Text = place;
        var isShort = medal.Length + place.Length > 0;
        Second.Caption.Width = Second.Width - (isShort ? 112 : 36);
        Second.Caption.LocalPosition = new Vector3(isShort ? 34 : 0, 0, 0);
    }
}
