using Engine;
using Swingvale;

/// <summary>The popup that welcomes a player to the first league, after the tutorial.</summary>
public sealed class LeagueAssignPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/LeagueAssignPopupUI";

    public required Label LeagueName { get; init; }
    public required Image LeagueIcon { get; init; }

    /// <summary>The emblems of some higher leagues.</summary>
    public required Image[] HigherLeagues { get; init; }
    public required Button BtnConfirm { get; init; }

    /// <summary>Updates the home page, because it now shows the button for the new players' missions.</summary>
    protected override void OnDestroyed() => LobbyController.Current?.Home?.Setting();

    protected override void OnCreated()
    {
        BtnConfirm.Clicked = Owner.Destroy;
        var grades = (ReadOnlySpan<LeagueGrade>)[LeagueGrade.SingleBegin, LeagueGrade.ProBegin, LeagueGrade.MajorBegin];
        for (var i = 0; i < grades.Length; i++)
            HigherLeagues[i].SetPicture(Tables.LeagueGradeTable.Get(grades[i])?.EmblemPath ?? "");
        if (Tables.LeagueGradeTable.Get(LeagueGrade.Rookie) is not { } league)
            return;
        LeagueIcon.SetPicture(league.EmblemPath);
        LeagueName.Show((SysMessageType)league.LeagueNameId);
    }
}

static class LeagueAssignPopupLayout
{
    [Template(LeagueAssignPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LeagueAssignPopupUI", 660, 644, SysMessageType.Ranking_League)
        {
            Sound = MenuSounds.LeagueAnnouncement,
        };
        var window = frame.Box.Sprite("Window", "offer_window_major", 0, 142, 520, 240);
        frame.Root.Attach(new LeagueAssignPopupUI
        {
            HigherLeagues = [.. Enumerable.Range(0, 3).Select(i =>
                window.Sprite($"Higher{i}", "", 14 + i * 86, i * 42 - 42, 126, 108))],
            LeagueIcon = window.Sprite("Emblem", "", -132, 4, 270, 231),
            LeagueName = frame.Box.Label("League", 0, -20, 560, Style.HeadDark),
            BtnConfirm = frame.Box.Button("Confirm", 0, -240, ButtonLook.Main, SysMessageType.Common_Confirm),
        });
        frame.Box.Label("Welcome", 0, -72, 560, Style.Bold(21, Palette.OpponentShade), SysMessageType.Ranking_Welcome);
        frame.Box.Label("Info", 0, -134, 570, Style.Text with { Size = 22 }, SysMessageType.Ranking_WelcomeInfo, lines: 3);
        return frame.Root;
    }
}
