/*
 * Walks through the game in one fixed order and reports a named step at each screen worth noting.
 * Play runs the parts one after another, and later parts build on what earlier ones leave in the
 * account: the duels go on until the challenge mode is open, and the box whose countdown starts on
 * the first day is opened on the second. Most parts end by returning to the lobby, from which the
 * next one sets out. Conditions and buttons are passed as lambdas that look up the current screen
 * again, since popups, matches and the lobby come and go.
 */
using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Plays the game as a new player: the tutorial, all pages, all modes except practice, and the next day.</summary>
public sealed class FullPlaythrough(OnlinePlayer player) : GamePlaythrough(player)
{
    /// <summary>
    /// Public names of two steps: the first is reported after the tour of the pages, the second is
    /// given to the very last return to the lobby.
    /// </summary>
    public const string EveryPageSeen = "every page seen", End = "end";
    const float TutorialTime = 900;

    /// <summary>Time until the gold has arrived in the challenge's popup, in seconds.</summary>
    const float CoinsTime = 3;

    static readonly TimeSpan day = TimeSpan.FromDays(1);

    public void Play()
    {
        Begin();
        PlayTutorial();
        OpenAllPages();
        PlayDuels();
        StartBox();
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
        Player.App.Scenes.Load("Title");
        Await<EULAPopupUI>("house rules");
        Await<NicknamePopupUI>("name");
    }

    void PlayTutorial()
    {
        Player.Play(() => Lobby is not null, Timeout, () => NewPlayerSetup.PressExpectedButton(Player.App));
        // The same tutorial player serves all three waits below, and the second one ends on its
        // own IsHolding, so "lesson" is reported while it is holding.
        var tutorialPlayer = new TutorialPlayer(Player.App);
        Player.Play(() => Get<TutorialPracticeMatch>() is not null, TutorialTime, tutorialPlayer.Act);
        Player.Play(() => tutorialPlayer.IsHolding, TutorialTime, tutorialPlayer.Act);
        ReportStep("lesson");
        Player.Play(() => Get<LeagueAssignPopupUI>() is not null, TutorialTime, tutorialPlayer.Act);
        WaitAndReportStep("first league");
        Press(() => Get<LeagueAssignPopupUI>()?.BtnConfirm);
        ReturnToLobby("lobby");
    }

    void OpenAllPages()
    {
        // Relies on the numeric order of LobbyPage: only the values from Home to OpeningMission,
        // both included, are visited.
        for (var page = LobbyPage.Home; page <= LobbyPage.OpeningMission; page++)
        {
            GoTo(page);
            WaitAndReportStep($"page {page}");
        }
        // The duels come next and press the start button of the home page.
        GoTo(LobbyPage.Home);
        WaitAndReportStep(EveryPageSeen);
    }

    void PlayDuels()
    {
        // At least one duel is played, even if the challenge mode is already open. PlayChallenge
        // needs that mode, so the condition can't be dropped. The step names repeat with each
        // duel.
        do
        {
            Press(() => Lobby?.Home?.Card.StartButton);
            // The step is reported once the third swing has been counted, so that it falls within
            // the match and not at its beginning.
            BatUntil(() => Batter is { Swings: > 2 });
            ReportStep("duel");
            BatUntil(() => Popup<LobbyBattlePopupUI>() is { Result.BtnExit.IsActiveInTree: true });
            WaitAndReportStep("duel's result");
            Press(() => Popup<LobbyBattlePopupUI>()?.Result.BtnExit);
            ReturnToLobby("home from a duel");
        } while (!User.IsOpenChallengeMode());
    }

    /// <summary>Starts the countdown of the first locked box.</summary>
    void StartBox()
    {
        // First throws if no box is locked, so this has to come after the duels and before the day
        // of sleep that lets the countdown run out.
        PressBox(User.RewardBoxes.First(static box => box.IsLock));
        Press(() => Popup<RewardBoxInfoPopupUI>()?.MainButton);
        WaitAndReportStep("box with a clock");
        ReturnToLobby("home with a box that opens");
    }

    void RaiseCard()
    {
        GoTo(LobbyPage.Card);
        // Equipment is searched before skills. If no card can be raised, First throws, so the
        // account must already have the means for an upgrade.
        UserCardData card = User.EquipmentCards.Concat<UserCardData>(User.SkillCards).First(static card => card.CanLevelUp);
        LobbyCardInfoPopupUI.Open(card);
        WaitAndReportStep("card");
        Press(() => Popup<LobbyCardInfoPopupUI>()?.SelectedCard.BtnUpgrade);
        Await<UpgradeEffectUI>("level up");
        ClickThrough<UpgradeEffectUI>();
        ReturnToLobby("cards");
    }

    void BuyGold()
    {
        Global.Instance.GoGoldShop();
        WaitAndReportStep("shop");
        const int smallestPack = 1000;
        // The offer is recognized by its visible amount, formatted with the current culture, for
        // example "1,000". If no row shows exactly that text, First throws instead of returning
        // null.
        Press(() => Lobby!.GetPage<LobbyShopUI>(LobbyPage.Shop)!.Owner.GetAllInChildren<ShopOfferView>()
            .First(static row => row.ItemImage.IsActiveInTree && row.Amount.Text == $"{smallestPack:n0}").Button);
        WaitAndReportStep("purchase");
        Press(() => Popup<PurchasePopupUI>()?.Price.BuyButton);
        Await<DefaultPopupUI>("bought");
        ReturnToLobby("shop with more gold");
    }

    void PlayRoyale()
    {
        GoTo(LobbyPage.BattleRoyaleSelect);
        Press(() => Lobby!.GetPage<BattleRoyaleSelectUI>(LobbyPage.BattleRoyaleSelect)!.Items[0].PlayButton);
        Await<BattleRoyaleMatchingPopupUI>("royale's room");
        BatUntil(() => Batter is { Swings: > 2 });
        ReportStep("royale");
        BatUntil(() => Popup<BattleRoyaleResultPopupUI>() is { BtnExit.IsActiveInTree: true });
        WaitAndReportStep("royale's result");
        Press(() => Popup<BattleRoyaleResultPopupUI>()?.BtnExit);
        ReturnToLobby("home from a royale");
    }

    void PlayCup()
    {
        GoTo(LobbyPage.TournamentSelect);
        Press(() => Lobby!.GetPage<TournamentSelectUI>(LobbyPage.TournamentSelect)!.Items[0].Rounds[0].PlayBtn);
        Await<TournamentMatch>("cup");
        // One wait covers the whole cup, from the first round to the final result, so it is given
        // three matches where the other calls leave that argument out.
        BatUntil(() => Popup<TournamentMatchingPopupUI>() is { Result.BtnExit.IsActiveInTree: true }, matches: 3);
        WaitAndReportStep("cup's result");
        Press(() => Popup<TournamentMatchingPopupUI>()?.Result.BtnExit);
        ReturnToLobby("home from a cup");
    }

    void PlayChallenge()
    {
        Lobby!.OpenModes();
        Press(static () => Modes?.Carousel.PreviousButton);
        Press(static () => Modes?.Items[LobbyModeSelectUI.Challenge].PlayButton);
        Await<ChallengePopupUI>("day's challenge");
        Press(() => Popup<ChallengePopupUI>()?.DailyPlay.PlayBtn);
        BatUntil(() => Batter is { Swings: > 4 });
        ReportStep("challenge");
        BatUntil(() => Get<UIInGame>()?.ChallengeResult is { LeaveBtn.IsActiveInTree: true });
        WaitAndReportStep("challenge's result");
        Press(() => Get<UIInGame>()?.ChallengeResult?.LeaveBtn);
        Await<ChallengePopupUI>("day's challenge with a place in it");
        // Leaves the popup open until the gold has arrived, because the next press closes it.
        Player.Run(CoinsTime);
        Press(static () => Popup<ChallengePopupUI>()?.BackBtn);
        ReturnToLobby("home from the challenge");
    }

    void PlayMission()
    {
        GoTo(LobbyPage.OpeningMission);
        Press(() => Missions.MissionUI[0].StartBtn);
        Press(() => Get<UIOpeningMission>()?.OkBtn);
        BatUntil(() => Batter is { Swings: > 0 });
        ReportStep("mission");
        // No result popup is awaited here: the mission is over as soon as the lobby exists again.
        BatUntil(() => Lobby is not null);
        ReturnToLobby("missions");
        Press(() => Missions.MissionUI[0].ClearBtn);
        WaitAndReportStep("mission's prize");
    }

    static LobbyModeSelectUI? Modes => Lobby?.GetPage<LobbyModeSelectUI>(LobbyPage.GameModeSelect);

    /// <summary>
    /// Unlike Modes, this doesn't give null without a lobby but throws, so use it only once the
    /// lobby is there.
    /// </summary>
    static LobbyOpeningMissionUI Missions => Lobby!.GetPage<LobbyOpeningMissionUI>(LobbyPage.OpeningMission)!;

    /// <summary>Lets the computer sleep for a day, after which the game returns to its title screen.</summary>
    void ComeBackNextDay()
    {
        Player.Sleep(day);
        // Waits for the old lobby to disappear first. Otherwise the steps below could start on
        // yesterday's screen.
        Player.Play(() => Lobby is null, Timeout);
        Await<AttendancePopup>("next day's gift");
        ReturnToLobby("next day");
        // This needs the countdown from StartBox; First throws if no box can be opened by now.
        PressBox(User.RewardBoxes.First(static box => box.IsOpenAble()));
        Await<BoxOpenEffectUI>("yesterday's box");
        ReturnToLobby(End);
    }
}
