using Engine;
using SwingvaleTable;

/// <summary>From the lobby into a match of each mode that a server books, as a player goes there.</summary>
public static class WaysIn
{
    /// <summary>Where a mode is played.</summary>
    public static List<BaseballStadium> ParksOf(GameMode mode) => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(mode switch
    {
        GameMode.PVP => StadiumType.Pvp,
        GameMode.BattleRoyale => StadiumType.BattleRoyale,
        GameMode.Tournament => StadiumType.Tournament,
        GameMode.Challenge => StadiumType.ChallengeMode,
        _ => throw Unknown(mode),
    });

    /// <param name="park">For duels and battle royales; without a word the one that the game proposes.</param>
    public static void Enter(this OnlinePlayer player, GameMode mode, BaseballStadium? park = null)
    {
        switch (mode)
        {
            case GameMode.PVP:
                Match.SelectBaseballStadiumId = (park ?? ParksOf(mode)[0]).StadiumId;
                LobbyBattlePopupUI.Open();
                break;
            case GameMode.BattleRoyale:
                var classes = player.Open<BattleRoyaleSelectUI>(LobbyPage.BattleRoyaleSelect);
                if (park is null)
                    player.Click(classes.Items[classes.Carousel.Current].BtnPlay);
                else // it may be out of sight
                    classes.Items[ParksOf(mode).FindIndex(other => other.StadiumId == park.StadiumId)].BtnPlay.Clicked!();
                break;
            case GameMode.Tournament:
                player.Click(player.Open<TournamentSelectUI>(LobbyPage.TournamentSelect).Items[0].Rounds[0].PlayBtn);
                break;
            case GameMode.Challenge:
                EnterChallenge(player);
                break;
            default:
                throw Unknown(mode);
        }
    }

    static ArgumentOutOfRangeException Unknown(GameMode mode) => new(
        nameof(mode), mode, "Nobody knows the way into this mode: write it in WaysIn, for all who rehearse matches.");

    static void EnterChallenge(OnlinePlayer player)
    {
        while (!User.IsOpenChallengeMode())
            player.WinDuel();
        player.Clock.Advance(TimeSpan.FromMinutes(2)); // ranks are settled in the day's first minute
        LobbyController.Current!.OpenModes();
        player.Play(static () => App.Current.Scenes.Get<LobbyModeSelectUI>() is { Owner.ActiveInTree: true });
        ModeKind.All[LobbyModeSelectUI.Challenge].Enter();
        player.Play(static () => Day is not null);
        player.Run(seconds: 1);
        player.Click(Day!.DailyPlay.PlayBtn);
    }

    static ChallengePopupUI? Day => UIManager.Instance.GetPopupComponent<ChallengePopupUI>();
}
