using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

public sealed partial class InterruptionTest
{
    public enum ClaimableReward
    {
        HomeVideo, ShopVideo, BoxVideo, AttendanceGift, DailyGift, Quest, QuestBox, WonBox, WinBox, RoyaleBox, Goal, Mission,
        Trophies,
        Cup, Mail, AllMail, Friends, Challenge, ShopGift,
    }

    /// <summary>The stages of an action: its button is offered, its response is delayed, or its result is shown.</summary>
    public enum TransactionStage { Offered, Requested, Shown }

    /// <summary>A time shortly before the end of a day, a week and a month.</summary>
    static readonly DateTimeOffset lastEvening = new(2030, 6, 30, 23, 40, 0, TimeSpan.Zero);

    /// <summary>Finds the button that the player is about to press. <see cref="PressNextButton"/> presses it.</summary>
    Func<Button?>? nextButton;

    [SetupStep]
    void WhileClaiming(ClaimableReward gift, TransactionStage stage)
    {
        StartOnLastEvening();
        Await(gift switch
        {
            ClaimableReward.HomeVideo or ClaimableReward.ShopVideo or ClaimableReward.BoxVideo => PrepareVideo(gift),
            ClaimableReward.AttendanceGift or ClaimableReward.DailyGift or ClaimableReward.Quest or ClaimableReward.QuestBox =>
                PreparePopupReward(gift),
            ClaimableReward.WonBox or ClaimableReward.WinBox => PrepareBox(gift),
            ClaimableReward.Mail or ClaimableReward.AllMail => PrepareMail(gift),
            ClaimableReward.Challenge => PrepareChallengeReward(),
            _ => PreparePageReward(gift),
        }, stage);
    }

    void StartOnLastEvening()
    {
        Player.Clock.Advance(lastEvening - Player.Clock.GetUtcNow());
        EnterLobby();
        Player.Servers.GiveToyMoney(User.Suid);
        Player.Change(static account => account.Wallet.Earn(WalletChangeReason.Mail, gold: 50_000, cash: 3000));
        ReturnToLobby("with a full purse");
    }

    void Await(Func<Button?> next, TransactionStage stage)
    {
        nextButton = next;
        Player.Play(() => next() is { IsActiveInTree: true }, Timeout);
        Player.Run(Moment);
        if (stage == TransactionStage.Offered)
            return;
        DelayFirstResponse(
            static request => request is IAccountChangeRequest or AuthGoogleReq or AuthFacebookReq, () => Press(next),
            seconds: stage == TransactionStage.Requested ? 3 : 0);
        if (stage == TransactionStage.Shown)
            Player.Run(Moment);
    }

    /// <summary>Runs an action, waits until it has sent a matching request, and delays the response to that request.</summary>
    void DelayFirstResponse(Predicate<Protocol> isIt, Action ask, int seconds = 3)
    {
        var isAsked = false;
        Player.Servers.FaultToInject = request =>
            !isAsked && isIt(request) && (isAsked = true) ? new InjectedFault.Delayed(TimeSpan.FromSeconds(seconds)) : null;
        ask();
        Player.Play(() => isAsked, Timeout);
        Player.Servers.FaultToInject = null;
    }

    Func<Button?> PrepareVideo(ClaimableReward gift)
    {
        switch (gift)
        {
            case ClaimableReward.HomeVideo:
                Press(static () => Lobby?.Home?.Owner.GetInChildren<AdRewardVideoHome>()?.Tile.Button);
                break;
            case ClaimableReward.ShopVideo:
                OpenShop(ShopItemType.Gem);
                RewardedVideo.Instance.Watch(
                    ADShowType.Shop, Page<LobbyShopUI>(LobbyPage.Shop)!.Owner.GetInChildren<AdRewardVideoShop>()!.BtnAd);
                break;
            default:
                StartBox();
                Press(static () => Popup<RewardBoxInfoPopupUI>()?.BtnAd);
                break;
        }
        return static () => Popup<RewardedVideoOfferUI>()?.WatchButton;
    }

    Func<Button?> PreparePopupReward(ClaimableReward gift)
    {
        if (gift == ClaimableReward.AttendanceGift)
        {
            Player.AllowNextAttendanceGift();
            Press(static () => Lobby?.Home?.Owner.GetInChildren<AttendanceBtn>()?.Tile.Button);
            return static () => Popup<AttendancePopup>()?.RewardBtn;
        }
        if (gift == ClaimableReward.Quest)
            Player.FinishQuests();
        else if (gift == ClaimableReward.QuestBox)
            Player.FillQuestBox();
        Press(static () => Lobby?.Home?.Owner.GetInChildren<QuestLobbyBtn>()?.Tile.Button);
        return gift switch
        {
            ClaimableReward.Quest => static () => Popup<QuestPopup>()?.QuestItems[0].RewardBtn,
            ClaimableReward.QuestBox => static () => Popup<QuestPopup>()?.QuestReward.RewardBtn,
            _ => static () => Popup<QuestPopup>()?.QuestDaily.QuestDailyRewards[0].ItemBtn,
        };
    }

    Func<Button?> PrepareBox(ClaimableReward gift)
    {
        if (gift == ClaimableReward.WonBox)
        {
            return static () => Lobby?.Home?.Owner.GetAllInChildren<RewardBoxUI>()
                .FirstOrDefault(static place => place.Data is not null)?.Tile.Button;
        }
        WinDuels(4);
        return static () => Lobby?.Home?.Owner.GetInChildren<WinBoxUI>()?.Btn;
    }

    Func<Button?> PrepareMail(ClaimableReward gift)
    {
        Player.SendMail(TimeSpan.FromMinutes(10), (ItemKind.Ball, 300002, 5), (ItemKind.Gold, 0, 100));
        Press(static () => Lobby?.TopUI.Mail.Button);
        return gift == ClaimableReward.AllMail
            ? static () => Popup<MailboxPopupUI>()?.AcceptAllButton
            : static () => Popup<MailboxPopupUI>()?.Owner.GetInChildren<MailboxItemUI>()?.BtnGet;
    }

    Func<Button?> PrepareChallengeReward()
    {
        Player.SetChallengePoints(points: 60_000);
        Player.Change(static account => account.Modes.Challenge.Date = account.Modes.Challenge.Date.AddDays(-1));
        OpenChallenge();
        return static () => Popup<ChallengePopupUI>()?.DailyOver.CollectButton;
    }

    Func<Button?> PreparePageReward(ClaimableReward gift)
    {
        var tables = Tables.BaseballStadiumTable;
        switch (gift)
        {
            case ClaimableReward.RoyaleBox:
                var room = tables.GetStadiumType(StadiumType.BattleRoyale)[0].StadiumId;
                Player.Change(account => account.Modes.RoyaleBoxes[room] = new() { Stars = GameFiles.Rules.RoyaleBoxStars });
                GoTo(LobbyPage.BattleRoyaleSelect);
                return static () => Page<BattleRoyaleSelectUI>(LobbyPage.BattleRoyaleSelect)?.Owner
                    .GetInChildren<BattleRoyaleBox>()?.OpenButton;
            case ClaimableReward.Goal:
                Player.ReachGoal();
                ShowRewards();
                GoTo(LobbyPage.Achievement);
                return static () => Page<LobbyAchievementUI>(LobbyPage.Achievement)?.Owner
                    .GetInChildren<AchievementItemUI>()?.BtnReward;
            case ClaimableReward.Mission:
                Player.WinMission(1);
                GoTo(LobbyPage.OpeningMission);
                return static () => Page<LobbyOpeningMissionUI>(LobbyPage.OpeningMission)?.MissionUI[0].ClearBtn;
            case ClaimableReward.Trophies:
                Player.SetMaxTrophies(tables.GetStadiumType(StadiumType.Pvp)[0]);
                GoTo(LobbyPage.StadiumSelect);
                return static () => Page<LobbyStadiumUI>(LobbyPage.StadiumSelect)?.Owner
                    .GetInChildren<StadiumItemUI>()?.RewardUI.RewardReceive;
            case ClaimableReward.Cup:
                Player.WinAceCups(gifts: 1);
                GoTo(LobbyPage.TournamentSelect);
                return static () => Page<TournamentSelectUI>(LobbyPage.TournamentSelect)?.Items[0].Progress.Rewards[0].RewardBtn;
            case ClaimableReward.Friends:
                Player.AddFriends(GameFiles.ServerTables.FriendCountRewards.Container[0].FriendCount);
                GoTo(LobbyPage.Ranking);
                Page<LobbyRankingUI>(LobbyPage.Ranking)!.SetTab(3);
                return static () => Page<LobbyRankingUI>(LobbyPage.Ranking)?.Owner.GetAllInChildren<FriendInviteRewardItemUI>()
                    .FirstOrDefault(static gift => gift.RewardButton.IsActiveInTree)?.RewardButton;
            default:
                OpenShop(ShopItemType.Daily);
                return static () => Page<LobbyShopUI>(LobbyPage.Shop)?.Owner.GetAllInChildren<ShopCardItemUI>()
                    .FirstOrDefault(static row => row.BtnReceive.IsActiveInTree)?.BtnReceive;
        }
    }

    static T? Page<T>(LobbyPage page) where T : LobbyBaseUI => Lobby?.GetPage<T>(page);

    void OpenShop(ShopItemType part)
    {
        LobbyPopupQueue.Instance.GoShopItem = part;
        GoTo(LobbyPage.Shop);
    }

    void WinDuels(int count)
    {
        for (; count > 0; count--)
            Player.WinDuel();
        ShowRewards();
    }

    /// <summary>Loads the boxes and stars that were won in duels, and shows them on the home page.</summary>
    void ShowRewards()
    {
        Player.ReloadData();
        Web.Request(new QuestUpdateInfoReq());
        Lobby!.Home!.CheckGetBoxAni();
        Player.Run(4);
    }

    void StartBox(Index which = default)
    {
        WinDuels(2);
        PressBox(User.RewardBoxes.FindAll(static box => box.IsLock)[which]);
        Press(static () => Popup<RewardBoxInfoPopupUI>()?.MainButton);
        Player.Run(4); // waits until the button that opens the box for gems accepts clicks
    }
}
