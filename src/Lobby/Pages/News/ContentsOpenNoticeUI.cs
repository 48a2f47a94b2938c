using Engine;
using SwingvaleTable;

/// <summary>
/// Announces a newly opened ballpark or game mode, with a button that leads there. It disappears after a few seconds, but not
/// while a popup covers it or the mouse is over it.
/// </summary>
public sealed class ContentsOpenNoticeUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/OpenNotice";
    const float ShowTime = 3.5f;

    public required NoticeBanner Banner { get; init; }
    public required CroppedPicture Picture { get; init; }

    /// <summary>The emblem of a battle royale. Empty for other game modes.</summary>
    public required Image TierEmblem { get; init; }

    public required Button GoButton { get; init; }

    public static bool IsAnnounced(BaseballStadium park) =>
        (StadiumType)park.StadiumType is StadiumType.Pvp or StadiumType.BattleRoyale or StadiumType.ChallengeMode;

    /// <summary>Fills the notice and slides it in.</summary>
    /// <param name="told">Marks the ballpark as announced. Called after a click on the button or when the time is over.</param>
    /// <param name="gone">Removes the notice. Called when the time is over and the notice has slid out of view.</param>
    public void Setting(BaseballStadium park, Action told, Action gone)
    {
        var (picture, name, explain) = (StadiumType)park.StadiumType switch
        {
            StadiumType.ChallengeMode =>
                ("ChallengeMode", SysMessageType.Mode_ChallengeMode, SysMessageType.OpenNotice_ChallengeModeInfo),
            StadiumType.BattleRoyale => ("BattleRoyale", GetRoyaleTierName(park), SysMessageType.OpenNotice_BattleRoyaleInfo),
            _ => (park.StadiumResource, (SysMessageType)park.StadiumNameId, SysMessageType.OpenNotice_1vs1MatchInfo),
        };
        Picture.Show(PicturePathExtensions.GetPicture(picture));
        Banner.Title.Show(SysMessageType.OpenNotice_Open, TextOf(name));
        Banner.Explain.Show(explain);
        TierEmblem.SpriteName = GetRoyaleTier(park) is var tier and > 0 ? $"br_title{tier}" : "";
        AudioManager.Instance.PlaySFX("Sound/FX/UI_Common_SlidingPopup");
        Banner.SlideIn();
        GoButton.Clicked = () =>
        {
            told();
            GoTo(park);
        };
        StartCoroutine(Stay(told + gone));
    }

    IEnumerator<Wait> Stay(Action ended)
    {
        for (var left = ShowTime; left > 0;)
        {
            yield return Wait.Frame;
            if (LobbyController.IsHomeVisible && App.PointerEvents.FindUnderMouse(App)?.IsInside(Banner.Back) != true)
                left -= App.Time.Delta;
        }
        Banner.SlideOut(ended);
    }

    static void GoTo(BaseballStadium park)
    {
        var page = LobbyPage.GameModeSelect;
        switch ((StadiumType)park.StadiumType)
        {
            case StadiumType.Pvp:
                page = LobbyPage.StadiumSelect;
                ParkSelection.Index = ParkSelection.All.FindIndex(row => row.StadiumId == park.StadiumId);
                break;
            case StadiumType.ChallengeMode:
                Global.Instance.GameModeIndex = LobbyModeSelectUI.Challenge;
                break;
            case StadiumType.BattleRoyale:
                page = LobbyPage.BattleRoyaleSelect;
                Global.Instance.StadiumIndex_battleRoyale = GetRoyaleTier(park) - 1;
                break;
        }
        LobbyController.Current?.ChangePage(page);
    }

    static SysMessageType GetRoyaleTierName(BaseballStadium park) =>
        SysMessageType.Stadium_BattleroyaleChannel1 + Math.Max(0, GetRoyaleTier(park) - 1);

    /// <summary>Returns the level of a battle royale, starting at 1, or 0 for other game modes.</summary>
    static int GetRoyaleTier(BaseballStadium park) =>
        1 + Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)
            .FindIndex(row => row.StadiumId == park.StadiumId);
}

static class UnlockNoticeLayout
{
    [Template(ContentsOpenNoticeUI.Path)]
    static SceneObject Build()
    {
        const float picture = 108, go = 54, margin = 12, edge = NoticeBanner.Width / 2;
        var panel = new Panel("OpenNotice", depth: 80);
        var band = NoticeBanner.Build(panel, "tile_cream", Style.Bold(27, Palette.Ink), Style.Text);
        band.SetMargins(left: picture + 2 * margin, right: go + 2 * margin);
        band.Back.Attach(new Touchable()); // prevents clicks on the panel behind the notice
        var window = band.Back.CroppedPicture("Window", margin + picture / 2 - edge, 2, picture, 76);
        panel.Attach(new ContentsOpenNoticeUI
        {
            Banner = band,
            Picture = window,
            TierEmblem = window.Owner.Sprite("Class", "", 0, -15, 80, 32),
            GoButton = band.Back.RoundButton("Go", edge - margin - go / 2, 2, "mint", "sign_next", go),
        });
        return panel;
    }
}
