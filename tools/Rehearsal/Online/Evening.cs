using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// An evening with the whole game, as somebody spends it who has just got it: the lessons, every page, every way to play, and
/// the next day.
/// </summary>
public sealed class Evening(OnlinePlayer player)
{
    public const string EveryPageSeen = "every page seen", End = "end";
    const float Patience = 60, Lessons = 900, LongestMatch = 400, Moment = 1.2f;

    /// <summary>The challenge's window waits until its gold is in the purse.</summary>
    const float CoinsTime = 3;

    static readonly TimeSpan day = TimeSpan.FromDays(1);

    ScriptedBatter? batter;
    InGameController? match;

    /// <summary>Told of each station when it can be seen.</summary>
    public Action<string>? Reached { get; init; }

    static UserData User => UserData.Instance;

    static UIManager Screens => UIManager.Instance;

    static LobbyController? Lobby => LobbyController.Current;

    public void Play()
    {
        Begin();
        TakeLessons();
        LookAround();
        PlayDuels();
        OpenBoxes();
        RaiseCard();
        BuyGold();
        PlayRoyale();
        PlayCup();
        PlayChallenge();
        PlayMission();
        ComeBackNextDay();
    }

    void Begin()
    {
        player.App.Scenes.Load("Title");
        Await<EULAPopupUI>("house rules");
        Await<NicknamePopupUI>("name");
    }

    void TakeLessons()
    {
        player.Play(() => Lobby is not null, Patience, () => Newcomer.Act(player.App));
        var pupil = new Pupil(player.App);
        player.Play(() => Get<PlayLessons>() is not null, Lessons, pupil.Act);
        player.Play(() => pupil.IsHolding, Lessons, pupil.Act);
        Reach("lesson");
        player.Play(() => Get<LeagueAssignPopupUI>() is not null, Lessons, pupil.Act);
        Rest("first league");
        Press(() => Get<LeagueAssignPopupUI>()?.BtnConfirm);
        ComeHome("lobby");
    }

    /// <summary>Opens every page once.</summary>
    void LookAround()
    {
        for (var page = LobbyPage.Home; page <= LobbyPage.OpeningMission; page++)
        {
            GoTo(page);
            Rest($"page {page}");
        }
        GoTo(LobbyPage.Home);
        Rest(EveryPageSeen);
    }

    /// <summary>As many as it takes until all ways to play are open.</summary>
    void PlayDuels()
    {
        do
        {
            Press(() => Lobby?.Home?.Card.BtnStart);
            BatUntil(() => batter is { Swings: > 2 });
            Reach("duel");
            BatUntil(() => Popup<LobbyBattlePopupUI>() is { Result.BtnExit.ActiveInTree: true });
            Rest("duel's result");
            Press(() => Popup<LobbyBattlePopupUI>()?.Result.BtnExit);
            ComeHome("home from a duel");
        } while (!User.IsOpenChallengeMode());
    }

    /// <summary>One is ready; of those that take hours the first begins to open.</summary>
    void OpenBoxes()
    {
        PressBox(User.RewardBoxes.First(static box => box.IsOpenAble()));
        Await<BoxOpenEffectUI>("box");
        ComeHome("home with more cards");
        PressBox(User.RewardBoxes.First(static box => box.IsLock));
        Press(() => Popup<RewardBoxInfoPopupUI>()?.BtnMain);
        Rest("box with a clock");
        ComeHome("home with a box that opens");
    }

    void RaiseCard()
    {
        GoTo(LobbyPage.Card);
        UserCardData card = User.EquipmentCards.Concat<UserCardData>(User.SkillCards).First(static card => card.CanRise);
        LobbyCardInfoPopupUI.Open(card);
        Rest("card");
        Press(() => Popup<LobbyCardInfoPopupUI>()?.Chosen.BtnUpgrade);
        Await<UpgradeEffectUI>("level up");
        ClickThrough<UpgradeEffectUI>();
        ComeHome("cards");
    }

    void BuyGold()
    {
        Global.Instance.GoGoldShop();
        Rest("shop");
        Press(() => Lobby!.GetPage<LobbyShopUI>(LobbyPage.Shop)!.Owner.AllBelow<ShopRow>()
            .First(static row => row.ItemName.Text == "Handful of gold").Button);
        Rest("purchase");
        Press(() => Popup<PurchasePopupUI>()?.Price.Buy);
        Await<DefaultPopupUI>("bought");
        ComeHome("shop with more gold");
    }

    void PlayRoyale()
    {
        GoTo(LobbyPage.BattleRoyaleSelect);
        Press(() => Lobby!.GetPage<BattleRoyaleSelectUI>(LobbyPage.BattleRoyaleSelect)!.Items[0].BtnPlay);
        Await<BattleRoyaleMatchingPopupUI>("royale's room");
        BatUntil(() => batter is { Swings: > 2 });
        Reach("royale");
        BatUntil(() => Popup<BattleRoyaleResultPopupUI>() is { BtnExit.ActiveInTree: true });
        Rest("royale's result");
        Press(() => Popup<BattleRoyaleResultPopupUI>()?.BtnExit);
        ComeHome("home from a royale");
    }

    /// <summary>As far as he comes.</summary>
    void PlayCup()
    {
        GoTo(LobbyPage.TournamentSelect);
        Press(() => Lobby!.GetPage<TournamentSelectUI>(LobbyPage.TournamentSelect)!.Items[0].Rounds[0].PlayBtn);
        Await<TournamentMatch>("cup");
        BatUntil(() => Popup<TournamentMatchingPopupUI>() is { Result.BtnExit.ActiveInTree: true }, matches: 3);
        Rest("cup's result");
        Press(() => Popup<TournamentMatchingPopupUI>()?.Result.BtnExit);
        ComeHome("home from a cup");
    }

    void PlayChallenge()
    {
        Lobby!.OpenModes();
        Press(static () => Modes?.Carousel.BtnBefore);
        Press(static () => Modes?.Items[0].BtnPlay);
        Await<ChallengePopupUI>("day's challenge");
        Press(() => Popup<ChallengePopupUI>()?.DailyPlay.PlayBtn);
        BatUntil(() => batter is { Swings: > 4 });
        Reach("challenge");
        BatUntil(() => Get<UIInGame>()?.ChallengeResult is { LeaveBtn.ActiveInTree: true });
        Rest("challenge's result");
        Press(() => Get<UIInGame>()?.ChallengeResult?.LeaveBtn);
        Await<ChallengePopupUI>("day's challenge with a place in it");
        player.Run(CoinsTime);
        Press(static () => Popup<ChallengePopupUI>()?.BackBtn);
        ComeHome("home from the challenge");
    }

    void PlayMission()
    {
        GoTo(LobbyPage.OpeningMission);
        Press(() => Missions.MissionUI[0].StartBtn);
        Press(() => Get<UIOpeningMission>()?.OkBtn);
        BatUntil(() => batter is { Swings: > 0 });
        Reach("mission");
        BatUntil(() => Lobby is not null);
        ComeHome("missions");
        Press(() => Missions.MissionUI[0].ClearBtn);
        Rest("mission's prize");
    }

    static LobbyModeSelectUI? Modes => Lobby?.GetPage<LobbyModeSelectUI>(LobbyPage.GameModeSelect);

    static LobbyOpeningMissionUI Missions => Lobby!.GetPage<LobbyOpeningMissionUI>(LobbyPage.OpeningMission)!;

    /// <summary>The computer has slept meanwhile: the game begins at its title again.</summary>
    void ComeBackNextDay()
    {
        player.App.Pause(true);
        player.Clock.Advance(day);
        player.App.Pause(false);
        player.Play(() => Lobby is null, Patience);
        Await<AttendancePopup>("next day's gift");
        ComeHome("next day");
        PressBox(User.RewardBoxes.First(static box => box.IsOpenAble()));
        Await<BoxOpenEffectUI>("yesterday's box");
        ComeHome(End);
    }

    void GoTo(LobbyPage page)
    {
        if (Lobby!.CurrentPage == page)
            return;
        if (Lobby.BottomUI.GetMenuButton(page) is { } button)
            Press(() => button);
        else
            Lobby.ChangePage(page);
        player.Play(() => Lobby.CurrentPage == page, Patience);
        player.Run(Moment);
    }

    void PressBox(UserRewardBox box)
    {
        GoTo(LobbyPage.Home);
        Press(() => Lobby!.Home!.Owner.AllBelow<RewardBoxUI>().First(place => place.Data == box).Tile.Button);
    }

    /// <summary>Bats in whatever match there is.</summary>
    void BatUntil(Func<bool> isOver, int matches = 1)
    {
        player.Play(isOver, matches * LongestMatch, () =>
        {
            if (Get<InGameController>() is not { Playing: true } play)
                return;
            if (play != match)
                (match, batter) = (play, new(play));
            batter!.Act();
        });
        batter?.LetGo();
    }

    /// <summary>Closes all that opens in the lobby by itself, and compares the purse with the servers' books.</summary>
    void ComeHome(string station)
    {
        (match, batter) = (null, null);
        player.Play(
            () => Lobby is { Entry.IsDataCheck: true } or { CurrentPage: not LobbyPage.Home }
                && ScreenFadeManager.Instance.IsFadeEnd && Screens.GetPopupCount() == 0 && !OnlinePlayer.Web.IsIndicator(),
            Patience, CloseNews);
        Rest(station);
        var books = player.Ask(new UserDataLoadReq()).Player!;
        if ((books.AllGold, books.AllGems) != (User.Gold, User.Jewel))
        {
            throw new InvalidOperationException(
                $"{station}: {User.Gold} gold and {User.Jewel} gems, but {books.AllGold} and {books.AllGems} in the books.");
        }
    }

    void CloseNews()
    {
        if (!Newcomer.Act(player.App))
            Screens.GetCurrentPopup()?.Get<PopupBase>()?.GoBack();
    }

    /// <summary>Does what a newcomer does until the window is there, and looks at it.</summary>
    void Await<T>(string station) where T : Component
    {
        player.Play(
            () => Get<T>() is not null && Get<TamrikSplash>() is null && ScreenFadeManager.Instance.IsFadeEnd, Patience, () =>
            {
                if (Get<T>() is null)
                    Newcomer.Act(player.App);
            });
        Rest(station);
    }

    /// <summary>Such a show goes on with each click, wherever it is.</summary>
    void ClickThrough<T>() where T : Component
    {
        var isDown = false;
        player.Play(() => Get<T>() is null, Patience, () =>
            player.App.Input.Report(1, (isDown = !isDown) ? TouchPhase.Began : TouchPhase.Ended, default));
        player.App.Input.Report(1, TouchPhase.Ended, default);
    }

    /// <summary>Waits until a finger would reach the button, and touches it.</summary>
    void Press(Func<Button?> find)
    {
        Button? button = null;
        player.Play(
            () => (button = find()) is { ActiveInTree: true } && player.App.Pointers.Under(button.ScreenPosition) == button,
            Patience);
        player.Click(button!);
    }

    void Rest(string station)
    {
        player.Run(Moment);
        Reach(station);
    }

    void Reach(string station) => Reached?.Invoke(station);

    static T? Get<T>() where T : Component => App.Current.Scenes.Get<T>();

    static T? Popup<T>() where T : Component => Screens.GetPopupComponent<T>();
}
