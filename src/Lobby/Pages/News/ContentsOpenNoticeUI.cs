using Engine;
using SwingvaleTable;

/// <summary>
/// Says for a moment that a ballpark or a mode is open now, and leads there. It stays as long as a window lies over it or the
/// mouse points at it.
/// </summary>
public sealed class ContentsOpenNoticeUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/OpenNotice";
    const float ShowTime = 3.5f;

    public required NoticeBand Band { get; init; }
    public required ParkWindow Window { get; init; }

    /// <summary>The class of battle royale; empty for everything else.</summary>
    public required Image BattleRoyale { get; init; }

    public required Button BtnGo { get; init; }

    public static bool IsAnnounced(BaseballStadium park) =>
        (StadiumType)park.StadiumType is StadiumType.Pvp or StadiumType.BattleRoyale or StadiumType.ChallengeMode;

    /// <param name="told">Runs when it was read, or followed.</param>
    /// <param name="gone">Runs when it has left by itself; whoever follows it leaves it behind with the page.</param>
    public void Setting(BaseballStadium park, Action told, Action gone)
    {
        var (picture, name, explain) = (StadiumType)park.StadiumType switch
        {
            StadiumType.ChallengeMode =>
                ("ChallengeMode", SysMessageType.Mode_ChallengeMode, SysMessageType.OpenNotice_ChallengeModeInfo),
            StadiumType.BattleRoyale => ("BattleRoyale", RoyaleName(park), SysMessageType.OpenNotice_BattleRoyaleInfo),
            _ => (park.StadiumResource, (SysMessageType)park.StadiumNameId, SysMessageType.OpenNotice_1vs1MatchInfo),
        };
        Window.Show(CommonPictures.PictureOf(picture));
        Band.Title.Show(SysMessageType.OpenNotice_Open, TextOf(name));
        Band.Explain.Show(explain);
        BattleRoyale.SpriteName = RoyaleClass(park) is var place and > 0 ? $"br_title{place}" : "";
        AudioManager.Instance.PlaySFX("Sound/FX/UI_Common_SlidingPopup");
        Band.SlideIn();
        BtnGo.Clicked = () =>
        {
            told();
            GoTo(park);
        };
        StartRoutine(Stay(told + gone));
    }

    IEnumerator<Wait> Stay(Action ended)
    {
        for (var left = ShowTime; left > 0;)
        {
            yield return Wait.Frame;
            if (LobbyController.ShowsHome && App.Pointers.UnderMouse(App)?.IsWithin(Band.Back) != true)
                left -= App.Time.Delta;
        }
        Band.SlideOut(ended);
    }

    /// <summary>To the page on which it is played, with the park before the player's eyes.</summary>
    static void GoTo(BaseballStadium park)
    {
        var page = LobbyPage.GameModeSelect;
        switch ((StadiumType)park.StadiumType)
        {
            case StadiumType.Pvp:
                page = LobbyPage.StadiumSelect;
                ParkChoice.Index = ParkChoice.All.FindIndex(row => row.StadiumId == park.StadiumId);
                break;
            case StadiumType.ChallengeMode:
                Global.Instance.GameModeIndex = LobbyModeSelectUI.Challenge;
                break;
            case StadiumType.BattleRoyale:
                page = LobbyPage.BattleRoyaleSelect;
                Global.Instance.StadiumIndex_battleRoyale = RoyaleClass(park) - 1;
                break;
        }
        LobbyController.Current?.ChangePage(page);
    }

    static SysMessageType RoyaleName(BaseballStadium park) =>
        SysMessageType.Stadium_BattleroyaleChannel1 + Math.Max(0, RoyaleClass(park) - 1);

    /// <summary>1 is the first class; 0 for other parks.</summary>
    static int RoyaleClass(BaseballStadium park) =>
        1 + Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)
            .FindIndex(row => row.StadiumId == park.StadiumId);
}

static class OpenNoticeLayout
{
    [Template(ContentsOpenNoticeUI.Path)]
    static SceneObject Build()
    {
        const float picture = 108, go = 54, margin = 12, edge = NoticeBand.Width / 2;
        var panel = new Panel("OpenNotice", depth: 80);
        var band = NoticeBand.Build(panel, "tile_cream", Style.Heavy(27, Palette.Ink), Style.Text);
        band.SetRoom(left: picture + 2 * margin, right: go + 2 * margin);
        band.Back.Attach(new Touchable()); // the card below it is out of reach
        var window = band.Back.ParkWindow("Window", margin + picture / 2 - edge, 2, picture, 76);
        panel.Attach(new ContentsOpenNoticeUI
        {
            Band = band,
            Window = window,
            BattleRoyale = window.Owner.Sprite("Class", "", 0, -15, 80, 32),
            BtnGo = band.Back.RoundButton("Go", edge - margin - go / 2, 2, "mint", "sign_next", go),
        });
        return panel;
    }
}
