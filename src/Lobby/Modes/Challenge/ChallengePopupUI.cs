using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The screen of the daily challenge. If the player has a result from a past day, it is shown first.</summary>
public sealed class ChallengePopupUI : Component, IPopupWithOwnMusic, IPlayerDataListener
{
    public const string Path = "UI/Prefabs/Challenge/HomerunChallengePopupUI";

    const int Today = 0, Yesterday = 1;
    const float FlyDelay = 1.5f, CountTime = 1, InputDelay = 2;

    /// <summary>Distance from the edge of the list to the centre of <see cref="OwnRow"/>.</summary>
    const float EdgeToRow = 43;
    const string CardSound = "Sound/FX/InGame/UI_ChallengeInGame_CardChoice";

    readonly RemainTime remainTime = new();
    readonly RetryBackoff nextDay;
    ChallengeMatchmaking? matching;
    Coroutine? gainAnimation;
    bool isBusy;

    /// <summary>True for the result of a past day, false for today's challenge, <c>null</c> before either is shown.</summary>
    bool? isResultShown;

    /// <summary>The title. Hidden during a celebration, to make room for the batter's raised arms.</summary>
    public required Label Title { get; init; }

    public required Image Background { get; init; }
    public required ParticleWidget Confetti { get; init; }

    /// <summary>The pedestal below the batter. In a result, it is a podium if the player was among the best three.</summary>
    public required Image Pedestal { get; init; }

    public required BatterModelView Batter { get; init; }
    public required Button BackBtn { get; init; }
    public required Label Gold { get; init; }
    public required Label Gems { get; init; }

    /// <summary>The player's number of trophies. More trophies give a higher gold bonus.</summary>
    public required Label TrophiesLabel { get; init; }

    public required Button BtnGold { get; init; }
    public required Button GemsButton { get; init; }
    public required FlyingCoins Coins { get; init; }

    /// <summary>The panel behind the ranking and the gold earned today. Hidden while the result of a past day is shown.</summary>
    public required Widget DayFrame { get; init; }

    public required Image ListFrame { get; init; }
    public required RadioButtonGroup Days { get; init; }
    public required Label RemainTimeLabel { get; init; }
    public required RankingList Ranking { get; init; }

    /// <summary>A copy of the player's row, shown at the edge of the list while the list itself doesn't show that row.</summary>
    public required RankingItemUI OwnRow { get; init; }

    public required ChallengeDailyPlay DailyPlay { get; init; }

    public required ChallengeDailyOver DailyOver { get; init; }

    static ChallengeInfoGetRes Info => User.DailyChallenge.Info ?? new();

    public ChallengePopupUI() => nextDay = new(() => Renew(showIndicator: false));

    protected override void OnCreated()
    {
        matching = Owner.Attach(new ChallengeMatchmaking
        {
            Ready = ChallengeResultButtonHandler.BeginRun,
            Failed = ShowFailure,
        });
        BackBtn.Clicked = () => RunAction(Owner.Destroy);
        DailyPlay.PlayBtn.Clicked = () => RunAction(() => Enter(Info.EnterTickets![0]));
        DailyPlay.VideoButton.Clicked = () => RunAction(WatchVideo);
        DailyPlay.BatterClicked = card =>
        {
            AudioManager.Instance.PlaySFX(CardSound);
            Batter.Show(card, "Lobby_Provoke");
        };
        DailyOver.CollectButton.Clicked = () => RunAction(Collect);
        Days.Changed = ShowRanking;
        BtnGold.Clicked = () => RunAction(Global.Instance.GoGoldShop);
        GemsButton.Clicked = () => RunAction(Global.Instance.GoJewelShop);
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_ChallengeMain");
        Show();
        StartCoroutine(CountDown());
        ShowPurse(goldToCome: Match.PlayGold, gemsToCome: Match.PlayCash);
        if (Match.PlayGold > 0 || Match.PlayCash > 0)
            gainAnimation = StartCoroutine(AnimateGains());
    }

    protected override void OnLateFrame()
    {
        var pinned = (Widget)OwnRow.Row.Parent!;
        var side = Ranking.OwnSide;
        pinned.SetActive(side is not 0 && OwnRow.HasItem);
        var list = Ranking.Rows.List;
        pinned.LocalPosition = pinned.LocalPosition with { Y = list.LocalPosition.Y - (side * ((list.Height / 2) - EdgeToRow)) };
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    protected override void OnDestroyed()
    {
        if (LobbyController.Current is not null)
            LobbyController.PlayLobbyBGM();
    }

    void Show()
    {
        var isOver = Info.IsUpdated;
        remainTime.Time = Info.RemainTime;
        var isNew = isResultShown != isOver;
        if (isOver && !isNew)
            return;
        isResultShown = isOver;
        Background.SetPicture(isOver && Info.RewardBasicId > 0 ? "Texture/Screen/Reward" : "Texture/Screen/Other");
        DayFrame.SetActive(!isOver);
        ListFrame.SpriteName = isOver ? "panel_cream" : "";
        Title.SetActive(!isOver || Info.RewardBasicId == 0);
        DailyPlay.Owner.SetActive(!isOver);
        DailyOver.Owner.SetActive(isOver);
        Days.Owner.SetActive(!isOver && Info.BeforeRank is not null);
        var oldBatter = User.BatterCards.Find(User.ChallengeBatterCardId);
        DailyPlay.Init(Info);
        if (isNew)
            Batter.Clear();
        Batter.Refresh((isOver ? oldBatter : User.BatterCards.Find(User.ChallengeBatterCardId)) ?? User.GetCurrentBatterCard());
        PlaceBatter(isOver);
        if (isOver)
        {
            DailyOver.Init(Info);
            Batter.Play(Info.RewardBasicId > 0 ? "Lobby_Victory" : "Lobby_Defeat");
            if (Info.RewardBasicId > 0)
                Confetti.Play();
        }
        if (isNew)
            Days.Select(Today, notifies: false);
        var (list, offset) = (Ranking.Rows.List, Ranking.Rows.List.Offset);
        ShowRanking(isOver ? Yesterday : Days.Selected);
        if (!isNew)
            list.Offset = offset; // keeps the scroll position
    }

    /// <summary>Places the batter next to the abilities, or in the centre of the left side if a result is shown.</summary>
    void PlaceBatter(bool isOver)
    {
        const float toFeet = 34, floor = -178, middle = ChallengePopupLayout.Left;
        var rank = Info.BeforeMyRank?.Rank ?? 0;
        var hasBlock = isOver && Info.RewardBasicId > 0 && rank is >= 1 and <= 3;
        Pedestal.SpriteName = hasBlock ? $"podium_{rank}" : "foothold_red";
        Pedestal.SizeToPicture();
        if (hasBlock)
        {
            Pedestal.LocalPosition = new(middle, floor + (Pedestal.Height / 2), 0);
            Batter.MoveTo(middle, floor + Pedestal.Height - toFeet, 0.41f);
            return;
        }
        var (x, y, size, floorSize) = isOver ? (middle, -78, 0.47f, 1.01f) : (-596, -178, 0.56f, 1.064f);
        Pedestal.Size *= floorSize;
        Pedestal.LocalPosition = new(x, y + 6, 0);
        Batter.MoveTo(x, y, size);
    }

    void ShowRanking(int day)
    {
        var (rows, own) = day == Yesterday ? (Info.BeforeRank, Info.BeforeMyRank) : (Info.CurrentRank, Info.CurrentMyRank);
        // Shows the remaining time only for today's ranking, and only if no other label shows it.
        RemainTimeLabel.Parent!.SetActive(day == Today && !DailyPlay.RunsUsedUpLabel.Parent!.IsActiveSelf);
        Ranking.SetCountry("");
        Ranking.Show((rows ?? []).ConvertAll(RankingEntry (row) => RankingEntryFactory.Of(row)), isNew: false);
        if (own is not null)
            OwnRow.Setting(RankingEntryFactory.Of(own));
    }

    /// <summary>Runs an action, unless another action is in progress.</summary>
    void RunAction(Action action)
    {
        if (gainAnimation is not null)
            EndGainAnimation();
        if (!isBusy)
            action();
    }

    void Enter(EnterTicketInfo ticket)
    {
        // While the ranking is calculated, the server rejects new attempts, and the error message would close this screen.
        if (User.DailyChallenge.IsCalculatingRanking(App.Time.UtcNow.UtcDateTime))
        {
            UIManager.Instance.ShowMessage(User.DailyChallenge.RankHours(SysMessageType.Challenge_InitializeRankingPopup));
            return;
        }
        if (Global.Instance.CanPay(ticket.Type, ticket.Count))
            Begin(ticket.Type);
    }

    void WatchVideo() => VideoPlayerUI.Play(wasSeen =>
    {
        if (wasSeen && !IsDestroyed)
            Begin(PriceType.AD);
    });

    void Begin(PriceType payment)
    {
        isBusy = true;
        matching!.Begin(payment);
    }

    void ShowFailure(SysMessageType? reason)
    {
        isBusy = false;
        if (reason is { } text)
            Global.Instance.ShowMatchFailure(text);
    }

    void Collect()
    {
        isBusy = true;
        var box = Info.RewardBasicId;
        this.Ask(new ChallengeRewardGetReq(), answer =>
        {
            LobbyController.Current?.GetPage<LobbyModeSelectUI>(LobbyPage.GameModeSelect)?.Refresh();
            RewardRevealScreen.Open(answer, BoxOrCardPack.Box(box), () =>
            {
                ResetGains();
                Renew();
            });
        }, failed: () =>
        {
            isBusy = false;
            Renew();
        });
    }

    public void OnPlayerDataChanged()
    {
        if (!isBusy)
            Renew(showIndicator: false);
    }

    /// <summary>Keeps the lobby's top bar from animating the collected rewards, which the player has already seen.</summary>
    static void ResetGains()
    {
        foreach (var money in Currency.All)
            money.GainOf(User).Reset();
        LobbyController.Current?.TopUI.BalanceAnimator.ShowWithoutGains();
    }

    /// <param name="showIndicator">
    /// Whether to block the screen while the data is loading. If false, the data isn't shown while another action is in progress.
    /// </param>
    void Renew(bool showIndicator = true) => DailyChallengeLoader.Load(
        () =>
        {
            if (!this.Alive() || (isBusy && !showIndicator))
                return;
            isBusy = false;
            ShowPurse();
            Show();
        },
        failed: () => isBusy &= !showIndicator, showIndicator);

    void ShowPurse(long goldToCome = 0, long gemsToCome = 0)
    {
        Gold.Show(Math.Min(User.Gold - goldToCome, Currency.Gold.MaxShown));
        Gems.Show(Math.Min(User.Jewel - gemsToCome, Currency.Gems.MaxShown));
        TrophiesLabel.Show(User.Trophy);
    }

    IEnumerator<Wait> CountDown()
    {
        for (; ; )
        {
            var left = Common.GetRemindTimeStr(remainTime.Time);
            RemainTimeLabel.Show(SysMessageType.Challenge_EndsIn, left);
            DailyPlay.RunsUsedUpLabel.Show(SysMessageType.Challenge_UsedUp, left);
            nextDay.SendIf(remainTime.IsOver && !isBusy && User.DailyChallenge.Info is not null);
            yield return Wait.Seconds(1);
        }
    }

    IEnumerator<Wait> AnimateGains()
    {
        isBusy = true;
        yield return Wait.Seconds(FlyDelay);
        AnimateGain(Currency.Gold, Match.PlayGold, Gold, CoinBurstSize.Large, SFXType.Effect_GameMatch_Gold);
        AnimateGain(Currency.Gems, Match.PlayCash, Gems, CoinBurstSize.Small, SFXType.Effect_EntranceFeeGold);
        yield return Wait.Seconds(InputDelay);
        EndGainAnimation();
    }

    void EndGainAnimation()
    {
        gainAnimation?.Stop();
        gainAnimation = null;
        isBusy = false;
        NumberCounter.Begin(Gold, User.Gold, User.Gold, time: 0); // replaces a count that is still running
        NumberCounter.Begin(Gems, User.Jewel, User.Jewel, time: 0);
    }

    void AnimateGain(Currency money, long won, Label purse, CoinBurstSize burst, SFXType sound)
    {
        if (won <= 0)
            return;
        AudioManager.Instance.PlaySFX(sound);
        Coins.Fly(money.Flight, DailyPlay.PlayBtn.Position, purse, money.GetParticleCount(won, burst));
        NumberCounter.Begin(purse, money.OwnedBy(User) - won, money.OwnedBy(User), CountTime, delay: 0.5f);
    }
}
