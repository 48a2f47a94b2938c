using Engine;
using Swingvale;

/// <summary>All leagues: higher ones stand higher, and a kind has a column. The player's own carries their photo.</summary>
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

/// <summary>One league: its emblem and what it brings.</summary>
public sealed class LeagueItemUI : Component
{
    public required LeagueGrade Grade { get; init; }
    public required Image Tile { get; init; }
    public required Image LeagueIcon { get; init; }
    public required Label LeagueName { get; init; }
    public required Label Level { get; init; }

    /// <summary>How many more cards its players find in boxes.</summary>
    public required Label Bonus { get; init; }

    public required PhotoUI Photo { get; init; }

    public void Setting(SwingvaleTable.LeagueGrade league)
    {
        LeagueIcon.SetPicture(league.EmblemPath);
        LeagueName.Show((SysMessageType)league.LeagueNameId);
        Level.Show(SysMessageType.Common_Level, league.BonusLv);
        Bonus.Text = $"+{league.CardPercent}%";
        var isOwn = Grade == User.ProfileData.LeagueGrade;
        Tile.SpriteName = isOwn ? "tile_tangerine" : "tile_white";
        Photo.Owner.SetActive(isOwn);
        if (!isOwn)
            return;
        Photo.SettingOwn();
        Bonus.Style = Bonus.Style.In(Palette.Ink); // on tangerine
    }
}

static class LeagueInfoLayout
{
    static readonly string[] kinds = ["rookie", "single", "pro", "major", "world"];

    [Template(LeagueInfoPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LeagueInformationPopupUI", 1220, 712, SysMessageType.Ranking_AllLeagues);
        var leagues = new List<LeagueItemUI>();
        for (var grade = LeagueGrade.Rookie; grade < LeagueGrade.End; grade++)
        {
            // The first league stands alone; after it come three of each kind.
            var (column, level) = grade == LeagueGrade.Rookie ? (0, 0) : Math.DivRem((int)grade + 1, 3);
            leagues.Add(League(frame.Box, grade, column, level));
        }
        frame.Box.CoachInPark(-452, 88, 222, 392, coachSize: 270); // as high as two leagues
        frame.Box.Bubble("Speech", -452, 180, out var speech, width: 172, color: "cream");
        speech.Show(SysMessageType.Ranking_LeagueBonus);
        frame.Root.Attach(new LeagueInfoPopupUI { Leagues = [.. leagues] });
        return frame.Root;
    }

    static LeagueItemUI League(Widget box, LeagueGrade grade, int column, int level)
    {
        var emblem = 0.9f + (0.1f * level); // the higher, the prouder
        var tile = box.Tile($"{grade}", (column - 2) * 226, (level * 202) - 214, 212, 180, "white");
        tile.Sprite("Back", "back_deco_" + kinds[column], 0, 26, 192, 114);
        var bonus = tile.Group("BonusLine", 0, -70, 180, 30);
        bonus.Attach(new LineUp { Gap = 5 });
        bonus.Sprite("Cards", "ico_cards", 0, 0, 38, 38);
        return tile.Attach(new LeagueItemUI
        {
            Grade = grade,
            Tile = tile,
            LeagueIcon = tile.Sprite("Emblem", "", 0, 26, 128 * emblem, 110 * emblem),
            Level = tile.Framed("Level", -72, 80, 0, 32, "tag_night", 70, 24, Style.Heavy(16, Color.White)),
            LeagueName = tile.Label("Name", 0, -45, 190, Style.Heavy(16, Palette.Ink) with { SmallestShare = 0.8f }),
            Bonus = bonus.Label("Bonus", 0, 0, 0, Style.Heavy(20, Palette.RivalShade)),
            Photo = tile.Photo("Photo", 84, 72, 72),
        });
    }
}
