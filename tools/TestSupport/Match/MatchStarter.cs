using Engine;
using SwingvaleTable;

/// <summary>Enters a duel, a battle royale, a cup or the daily challenge from the lobby.</summary>
public static class MatchStarter
{
    /// <summary>The ballpark of the second round of the Masters Cup. It requires a victory in the first round, or gems.</summary>
    public static BaseballStadium MastersFinalPark => ParksOf(GameMode.Tournament)[^1];

    public static List<BaseballStadium> ParksOf(GameMode mode) => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(mode switch
    {
        GameMode.PVP => StadiumType.Pvp,
        GameMode.BattleRoyale => StadiumType.BattleRoyale,
        GameMode.Tournament => StadiumType.Tournament,
        GameMode.Challenge => StadiumType.ChallengeMode,
        _ => throw Unknown(mode),
    });

    /// <param name="park">The ballpark, or null for a default one. The daily challenge ignores it.</param>
    public static void Enter(this OnlinePlayer player, GameMode mode, BaseballStadium? park = null)
    {
        switch (mode)
        {
            case GameMode.PVP:
                Match.SelectBaseballStadiumId = (park ?? ParksOf(mode)[0]).StadiumId;
                LobbyBattlePopupUI.Open();
                break;
            case GameMode.BattleRoyale:
                var royaleSelection = player.Open<BattleRoyaleSelectUI>(LobbyPage.BattleRoyaleSelect);
                if (park is null)
                    player.Click(royaleSelection.Items[royaleSelection.Carousel.Current].PlayButton);
                else
                    FindPlayButton(royaleSelection, park).Clicked!(); // this also works if the button is out of view
                break;
            case GameMode.Tournament:
                if (park?.StadiumId == MastersFinalPark.StadiumId)
                    player.WinMastersFirstRound();
                var cupSelection = player.Open<TournamentSelectUI>(LobbyPage.TournamentSelect);
                if (park is null)
                    player.Click(cupSelection.Items[0].Rounds[0].PlayBtn);
                else
                    FindPlayButton(cupSelection, park).Clicked!();
                break;
            case GameMode.Challenge:
                EnterChallenge(player);
                break;
            default:
                throw Unknown(mode);
        }
    }

    public static Button FindPlayButton(BattleRoyaleSelectUI royaleSelection, BaseballStadium park) =>
        royaleSelection.Items[PlaceOf(park, GameMode.BattleRoyale)].PlayButton;

    /// <summary>Returns the button for a round of a cup. Each round has its own ballpark.</summary>
    public static Button FindPlayButton(TournamentSelectUI cupSelection, BaseballStadium park) =>
        cupSelection.Items.SelectMany(static cup => cup.Rounds).ElementAt(PlaceOf(park, GameMode.Tournament)).PlayBtn;

    static int PlaceOf(BaseballStadium park, GameMode mode) =>
        ParksOf(mode).FindIndex(other => other.StadiumId == park.StadiumId);

    static ArgumentOutOfRangeException Unknown(GameMode mode) => new(
        nameof(mode), mode, "Tests can't enter this mode yet: add it to MatchStarter.");

    static void EnterChallenge(OnlinePlayer player)
    {
        player.OpenChallenge();
        player.Clock.Advance(TimeSpan.FromMinutes(2)); // the challenge is closed in the first minute of a day
        LobbyController.Current!.OpenModes();
        player.Play(static () => App.Current.Scenes.Get<LobbyModeSelectUI>() is { Owner.IsActiveInTree: true });
        GameModeOption.All[LobbyModeSelectUI.Challenge].Enter();
        player.Play(static () => Day is not null);
        player.Run(seconds: 1);
        player.Click(Day!.DailyPlay.PlayBtn);
    }

    static ChallengePopupUI? Day => UIManager.Instance.GetPopupComponent<ChallengePopupUI>();
}
