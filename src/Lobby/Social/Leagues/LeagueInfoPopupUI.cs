using Engine;
using Swingvale;

/// <summary>The popup that lists all leagues. The player's photo marks their current league.</summary>
public sealed class LeagueInfoPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/LeagueInformationPopupUI";

    public required LeagueItemUI[] Leagues { get; init; }

    protected override void OnCreated()
    {
        foreach (var item in Leagues)
        {
            var league = Tables.LeagueGradeTable.Get(item.Grade);
            item.Owner.SetActive(league is not null);
            if (league is not null)
                item.Setting(league);
        }
    }
}

public sealed class LeagueItemUI : Component
{
    public required LeagueGrade Grade { get; init; }
    public required Image Tile { get; init; }
    public required Image LeagueIcon { get; init; }
    public required Label LeagueName { get; init; }
    public required Label Level { get; init; }

    /// <summary>The percentage of additional cards that players of this league find in reward boxes.</summary>
    public required Label Bonus { get; init; }

    public required PhotoUI Photo { get; init; }

    public void Setting(SwingvaleTable.LeagueGrade league)
    {
        LeagueIcon.SetPicture(league.EmblemPath);
        LeagueName.Show((SysMessageType)league.LeagueNameId);
        Level.Show(SysMessageType.Common_Level, league.BonusLv);
        Bonus.Text = $"+{league.CardBonusPercent}%";
        var isOwn = Grade == User.ProfileData.LeagueGrade;
        Tile.SpriteName = isOwn ? "tile_tangerine" : "tile_white";
        Photo.Owner.SetActive(isOwn);
        if (!isOwn)
            return;
        Photo.SettingOwn();
        Bonus.Style = Bonus.Style.WithColor(Palette.Ink);
    }
}

static class LeagueInfoLayout
{
    const float Width = 212, Height = 200, ColumnStep = 226, Step = 216, LowestY = -222;

    static readonly string[] kinds = ["rookie", "single", "pro", "major", "world"];

    [Template(LeagueInfoPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LeagueInformationPopupUI", 1220, 756, SysMessageType.Ranking_AllLeagues);
        var leagues = new List<LeagueItemUI>();
        for (var grade = LeagueGrade.Rookie; grade < LeagueGrade.End; grade++)
        {
            // The rookie league is alone in the first column. Every other column contains three leagues.
            var (column, level) = grade == LeagueGrade.Rookie ? (0, 0) : Math.DivRem((int)grade + 1, 3);
            leagues.Add(League(frame.Box, grade, column, level));
        }
        const float coachY = LowestY + 1.5f * Step;
        frame.Box.CoachInPark(-2 * ColumnStep, coachY, Width + 10, Step + Height + 10, coachSize: 300);
        frame.Box.Bubble("Speech", -2 * ColumnStep, coachY + 98, out var speech, width: 172, color: "cream");
        speech.Show(SysMessageType.Ranking_LeagueBonus);
        frame.Root.Attach(new LeagueInfoPopupUI { Leagues = [.. leagues] });
        return frame.Root;
    }

    static LeagueItemUI League(Widget box, LeagueGrade grade, int column, int level)
    {
        var emblem = 0.9f + (0.1f * level);
        const float emblemY = 36, foot = 29 - Height / 2, side = Width / 2 - 20;
        var tile = box.SmallPanel($"{grade}", (column - 2) * ColumnStep, LowestY + level * Step, Width, Height, "white");
        tile.Sprite("Back", "back_deco_" + kinds[column], 0, emblemY, Width - 20, 110);
        return tile.Attach(new LeagueItemUI
        {
            Grade = grade,
            Tile = tile,
            LeagueIcon = tile.Sprite("Emblem", "", 0, emblemY, 132 * emblem, 113 * emblem),
            Level = tile.Label("Level", -side, foot, 66, Style.Bold(16, Palette.Ink), "", TextAlign.Left),
            LeagueName = tile.Label("Name", 0, -37, Width - 26, Style.Bold(16, Palette.Ink) with { MinScale = 0.8f }),
            Bonus = tile.Label("Bonus", side, foot, 96, Style.Bold(25, Palette.OpponentShade), "", TextAlign.Right),
            Photo = tile.Photo("Photo", 84, 82, 72),
        });
    }
}
