using Engine;
using Swingvale;
using SwingvaleTournament;
using TournamentInfo = SwingvaleGame.TournamentInfo;

static class CupScreenSamples
{
    const int OwnPlace = 5;

    static TournamentClient Client => MatchServerConnections.Instance.TournamentClient;

    [SampleScreen("Cup/selection")]
    static void Choice() => Choose(hasTicket: false, card: 1);

    [SampleScreen("Cup/selection, Masters Cup")]
    static void Masters() => Choose(hasTicket: false, card: 2);

    [SampleScreen("Cup/selection, Masters Cup with a ticket")]
    static void Ticket() => Choose(hasTicket: true, card: 2);

    [SampleScreen("Cup/bracket, players joining")]
    static void FirstComers() => Bracket(TournamentStep.Quarter, present: 3);

    [SampleScreen("Cup/bracket, semifinal")]
    static void Semifinal()
    {
        Bracket(TournamentStep.Semi, present: 8);
        Client.BattleStartCallback!();
    }

    [SampleScreen("Cup/bracket, no opponent")]
    static void NobodyComes() => Bracket(TournamentStep.Semi, present: 8, isDrawn: true);

    [SampleScreen("Cup/bracket, connection lost")]
    static void LineLost()
    {
        Bracket(TournamentStep.Semi, present: 8);
        Client.BattleKey = "of the quarterfinal";
    }

    [SampleScreen("Cup/opponent found")]
    static void Versus() => Meet(TournamentStep.Semi).SetMatching();

    [SampleScreen("Cup/quarterfinal won", Duration = 3)]
    static void Through() => Finish(TournamentStep.Quarter, isWon: true);

    [SampleScreen("Cup/semifinal lost", Duration = 5)]
    static void Out() => Finish(TournamentStep.Semi, isWon: false);

    [SampleScreen("Cup/quarterfinal lost without a hit", Duration = 5)]
    static void Hitless() => Finish(TournamentStep.Quarter, isWon: false, hasHit: false);

    [SampleScreen("Cup/quarterfinal drawn", Duration = 5)]
    static void BothOut() => Finish(TournamentStep.Quarter, isWon: false, isDraw: true);

    [SampleScreen("Cup/final lost", Duration = 5)]
    static void Second() => Finish(TournamentStep.Final, isWon: false);

    [SampleScreen("Cup/final won", Duration = 5)]
    static void Won() => Finish(TournamentStep.Final, isWon: true);

    [SampleScreen("Cup/Masters Cup, first round won", Duration = 5)]
    static void FirstRoundWon() => Finish(TournamentStep.Final, isWon: true, cup: TournamentType.Master);

    [SampleScreen("Cup/final won without an opponent", Duration = 5)]
    static void WonWithoutFinal()
    {
        var screen = Meet(TournamentStep.Semi);
        (Client.TournamentResult, Client.MyWinPrize, Client.BonusPrize) = (true, 4500, 450);
        screen.SetWonFinal();
    }

    [SampleScreen("Cup/final drawn", Duration = 5)]
    static void Drawn() => Finish(TournamentStep.Final, isWon: false, isDraw: true);

    static void Choose(bool hasTicket, int card)
    {
        TournamentInfo[] infos =
        [
            new()
            {
                WinCount = 14,
                RewardStep = 3,
                EntryFee = 200,
                WinningPrize = 900,
                RewardCash1 = 10,
                RewardCash2 = 20,
                RewardCash3 = 40,
            },
            new()
            {
                WinCount = 7,
                RewardStep = 1,
                EntryFee = 1000,
                WinningPrize = 4500,
                RewardCash1 = 20,
                RewardCash2 = 40,
                RewardCash3 = 80,
            },
            new()
            {
                WinCount = 1, EntryFee = 4000, WinningPrize = 20_000, WinningPrize2 = 20_000, RewardCash1 = 40, RewardCash2 = 80,
                RewardCash3 = 160, Round1SkipCash = 100, Round2Ticket = hasTicket,
            },
        ];
        foreach (var info in infos)
            (info.WinCount1, info.WinCount2, info.WinCount3) = (2, 6, 12);
        User.TournamentInfos = [.. infos];
        SampleLobbyPages.Open<TournamentSelectUI>(LobbyPage.TournamentSelect).Carousel.Open(card);
    }

    static void Bracket(TournamentStep step, int present, bool isDrawn = false)
    {
        Client.Begin(TournamentType.Veteran, round: 1, prize: 4500);
        var rival = Player(2, "Bram", 0);
        rival.Batter!.BesBasicId = SampleUserData.GetBatterId("Bram");
        Seat(rival);
        string[] names = ["Rocco", "Suki", "Noor", "Maximiliana", "Wren", "Pippa", "Ivo", "Bram"];
        string[] countries = ["ES", "IT", "US", "BR", "GB", "KR", "JP", "DE"];
        var users = new TournamentUser?[8];
        for (var place = 8 - present; place < 8; place++)
        {
            var isThrough = step > TournamentStep.Quarter && place % 2 == 1;
            users[place] = new()
            {
                RemoteId = place == OwnPlace ? 1 : place + 100,
                Nickname = names[place],
                Country = countries[place],
                PhotoUrl = place == OwnPlace ? User.PhotoUrl : SampleUserData.GetPhotoUrl(names[place], place),
                TournamentStep = isThrough ? step : TournamentStep.Quarter,
                WinLose = step == TournamentStep.Quarter ? WinLoseType.None : isThrough ? WinLoseType.Win : WinLoseType.Lose,
                State = step == TournamentStep.Quarter || isThrough ? TournamentUserState.Ready : TournamentUserState.End,
            };
        }
        if (isDrawn)
        {
            foreach (var user in users[6..])
            {
                (user!.TournamentStep, user.WinLose, user.State) = (
                    TournamentStep.Quarter, WinLoseType.Draw, TournamentUserState.End);
            }
        }
        Client.Users = users;
        UIManager.Instance.Create<TournamentMatch>(UIPanelName.Popup, TournamentMatch.Path, withBack: false);
    }

    static TournamentMatchingPopupUI Meet(
        TournamentStep step, string rival = "June", TournamentType cup = TournamentType.Veteran)
    {
        Client.Begin(cup, round: 1, PrizeOf(cup));
        Client.TournamentStep = step;
        Seat(Player(2, rival, 3));
        return UIManager.Instance.Create<TournamentMatchingPopupUI>(
            UIPanelName.Popup, TournamentMatchingPopupUI.Path, withBack: false)!;
    }

    static void Finish(
        TournamentStep step, bool isWon, bool isDraw = false, TournamentType cup = TournamentType.Veteran, bool hasHit = true)
    {
        var screen = Meet(step, isDraw ? SampleUserData.LongestName : "June", cup);
        (Match.Win, Match.Draw) = (isWon, isDraw);
        (Match.MyInfo.Score, Match.OpponentInfo.Score) = isWon ? (3_460, 1_240) : (isDraw ? 2_880 : hasHit ? 940 : 0, 2_880);
        if (hasHit)
            Bat();
        Client.TournamentResult = step == TournamentStep.Final;
        if (step == TournamentStep.Final)
            (Client.MyWinPrize, Client.BonusPrize) = isWon ? (PrizeOf(cup), PrizeOf(cup) / 10) : isDraw ? (2250, 0) : (1000, 0);
        screen.SetResult();
    }

    static long PrizeOf(TournamentType cup) => cup == TournamentType.Master ? 20_000 : 4_500;

    /// <summary>Records a hit and two home runs, so that the result shows some statistics of the player.</summary>
    public static void Bat()
    {
        Match.CountDistance(132.4f);
        Match.CountHit(132.4f);
        Match.CountHomerun();
        Match.CountHomerun();
    }

    static void Seat(UserSlimInfo rival)
    {
        SampleUserData.TakeOffHat();
        Match.Begin(GameMode.Tournament);
        Match.MyInfo.PlayerId = 1;
        Match.SelectBaseballStadiumId = Tables.BaseballStadiumTable.GetStadiumType(
            StadiumType.Tournament)[1].StadiumId;
        Match.SetPlayers(Player(1, "Pippa", 0), [rival]);
    }

    public static UserSlimInfo Player(int id, string name, int batter) => new()
    {
        Nickname = name,
        PlayerId = id,
        Country = id == 1 ? "KR" : "ES",
        Trophy = 2360,
        Batter = new()
        {
            BesBasicId = Tables.BatterBasicTable.Container.Keys.ElementAt(batter),
            Level = 1,
            Equipments = [],
            Skills = [],
        },
    };
}
