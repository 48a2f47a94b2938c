using Swingvale;
using SwingvaleGame;

/// <summary>
/// Applies responses from the lobby to the player's data. This happens before any screen receives the response, so that the data
/// is correct even if the screen that sent the request was closed.
/// </summary>
public partial class UserData
{
    public void ApplyResponse(Protocol request, ProtocolRes answer)
    {
        if (answer is IGrantedItems grant)
            ApplyGrantedItems(grant);
        else if (answer is IBalanceUpdate balances)
            SetBalances(balances);
        ApplyState(request, answer);
        ApplyCollection(request, answer);
        ApplyRewards(request, answer);
        ApplyProfile(request, answer);
    }

    /// <summary>Applies responses that report the current state. Their requests change nothing on the server.</summary>
    void ApplyState(Protocol request, ProtocolRes answer)
    {
        switch (answer)
        {
            case UserDataLoadRes all:
                SetUserData(all);
                break;
            case ProfileInfoGetRes own when request is ProfileInfoGetReq profileRequest && profileRequest.Suid == Suid:
                ProfileData = own.ProfileInfo ?? new();
                break;
            case AchievementsGetRes goals:
                SetAchievements(goals.Achievements);
                break;
            case QuestUpdateInfoRes quests:
                SetQuestUpdateInfo(quests);
                break;
            case QuestInfoRes quests:
                SetQuests(quests.QuestInfos);
                break;
            case LeagueRankGetRes { CurrentLeagueInfo: { } league }:
                ProfileData.LeagueGrade = league.Grade;
                break;
            case GlobalRankEndCheckRes season:
                ProfileData.PreviousGlobalRank = season.PreviousGlobalRank;
                break;
            case NationalUserRankGetRes nation when request is NationalUserRankGetReq rank && rank.Country == Country:
                ProfileData.IsNationalTeam = nation.TopRanks?.Exists(player => player.Suid == Suid) ?? false;
                break;
            case AttendanceRefreshRes days:
                SetAttendance(days);
                break;
            case RemainTimeGetRes countdowns:
                SetRemainTimes(countdowns);
                break;
            case MailBoxListGetRes box:
                Mails = box.Mails ?? [];
                MailRemainTime.Time = Mails.Where(static mail => mail.MailBoxTab != MailBoxTab.System)
                    .Select(static mail => mail.RemainingTime).DefaultIfEmpty(TimeSpan.MaxValue).Min();
                break;
            case FriendInviteRewardInfoRes friends:
                (FriendInviteRewards, FriendInviteCount) = (friends.Rewards ?? [], friends.InviteCount);
                break;
            case TournamentInfoGetRes cups:
                TournamentInfos = cups.TournamentInfos ?? [];
                break;
            case BattleRoyaleInfoGetRes royales:
                BattleRoyaleInfos = royales.BattleRoyaleInfos ?? [];
                break;
            case GameModeSelectInfoRes day:
                DailyChallenge.Begin(day);
                break;
            case ChallengeInfoGetRes day:
                SetChallenge(day);
                break;
            case PvpStadiumGetRes parks:
                SetParks(parks.PvpStadiums ?? []);
                break;
            case HomeAdAbleCheckRes home:
                (HomeAdRewardAbleCount, HomeAdRemainTime.Time) = (home.HomeAdRewardAbleCount, home.HomeAdRemainTime);
                break;
            case ShopAdAbleCheckRes shop:
                (ShopAdRewardAbleCount, ShopAdRemainTime.Time) = (shop.ShopAdRewardAbleCount, shop.ShopAdRemainTime);
                break;
            case BoxAdAbleCheckRes box:
                (BoxAdRewardAbleCount, BoxAdRemainTime.Time) = (box.BoxAdRewardAbleCount, box.BoxAdRemainTime);
                break;
        }
    }

    /// <summary>Applies purchases, level-ups and selections of cards and balls.</summary>
    void ApplyCollection(Protocol request, ProtocolRes answer)
    {
        switch (request, answer)
        {
            case (CardLevelUpReq card, CardLevelUpRes now):
                LevelUp(card, now);
                break;
            case (CardEquipReq card, CardEquipRes now):
                EquipCard(card);
                TutorialManager.TutorialStepServer = (TutorialStepServer)now.TutorialStep;
                break;
            case (ConsumableEquipReq { ItemType: ItemKind.Ball } ball, _):
                EquipBallItem(ball.BasicId);
                break;
            case (_, ShopCardBuyRes bought):
                FindCard(bought.BesBasicId)?.Count += bought.Count;
                Global.Instance.ShopData.AddCardPurchase(bought.BesBasicId);
                break;
            case (ShopBallBuyReq, ShopBallBuyRes bought):
                BallItems.Find(bought.BasicId)?.TotalCount = bought.TotalCount;
                break;
        }
    }

    /// <summary>Applies rewards from boxes, mail, quests, achievements and gifts.</summary>
    void ApplyRewards(Protocol request, ProtocolRes answer)
    {
        switch (request, answer)
        {
            case (RewardBoxOpenReq box, RewardBoxOpenRes now):
                RemoveOpenedBox(box.RewardBoxSeq);
                TutorialManager.TutorialStepServer = (TutorialStepServer)now.TutorialStep;
                break;
            case (RewardBoxOpenCashReq box, _):
                RemoveOpenedBox(box.RewardBoxSeq);
                break;
            case (RewardBoxUnlockReq box, RewardBoxUnlockRes now):
                TutorialManager.TutorialStepServer = (TutorialStepServer)now.TutorialStep;
                Unlock(box.RewardBoxSeq);
                break;
            case (_, WinBoxOpenRes box):
                (WinBoxStarCount, WinBoxRemainCount) = (box.WinBoxStarCount, box.WinBoxRemainCount);
                WinBoxRemainTime.Time = box.WinBoxRemainTime;
                break;
            case (MailBoxRewardAcceptReq mail, _):
                Mails.RemoveAll(other => other.Seq == mail.Seq);
                break;
            case (_, AttendanceRewardGetRes):
                MarkTodayCollected();
                break;
            case (_, ShopDailyFreeGoodsBuyRes):
                Global.Instance.ShopData.DailyFreeGoods?.Purchased = true;
                break;
            case (_, DailyRewardGetRes gift):
                (IsQuestReward, QuestBoxPoint) = (gift.IsQuestReward, gift.QuestBoxPoint);
                SetDailyRewards(gift.Rewards, gift.DailyRewardRemainTime);
                break;
            case (_, QuestRewardGetRes quest):
                QuestBoxPoint = quest.QuestBoxPoint;
                SetQuests(quest.QuestInfos);
                break;
            case (_, QuestChangeRes change):
                SetQuests(change.QuestInfos);
                break;
            case (_, QuestBoxGetRes next):
                (QuestBoxPoint, QuestBoxMaxPoint) = (next.Point, next.MaxPoint);
                (QuestBoxRewardBasicId, QuestBoxStadiumId) = (next.RewardBasicId, next.StadiumId);
                break;
            case (AchievementRewardReq goal, _):
                CollectAchievement(goal.AchievementId);
                break;
            case (OpeningMissionRewardReq mission, OpeningMissionRewardRes reward):
                if (reward.Rewards is { } gains)
                    ApplyGrantedItems(gains);
                RewardOpeningMission(mission.Id);
                break;
            case (OpeningMissionClearReq mission, _):
                ClearOpeningMission(mission.Id);
                break;
            case (BattleRoyaleStarBoxOpenReq box, BattleRoyaleStarBoxOpenRes now):
                SetStarBox(box.StadiumId, now);
                break;
            case (StadiumMaxTrophyRewardGetReq park, _):
                StadiumRewards.Find(reward => reward.StadiumId == park.StadiumId)?.RewardState = StadiumRewardState.Rewarded;
                CheckParkRewards();
                break;
            case (FriendInviteRewardGetReq step, _):
                FriendInviteRewards.Find(reward => reward.Id == step.Id)?.IsRewarded = true;
                break;
            case (TournamentWinCountRewardTapReq cup, TournamentWinCountRewardTapRes now):
                var info = TournamentInfos[(int)cup.TournamentType - 1];
                (info.RewardStep, info.WinCount) = (now.RewardStep, now.WinCount);
                break;
            case (_, ChallengeRewardGetRes):
                IsChallengeReward = false;
                break;
            case (_, SteamFinalizeTransactionRes { IsSucceeded: true } order):
                if (PurchasedData.Deserialize(order.PurchasedData ?? []) is { } receipt)
                    ApplyGrantedItems(receipt);
                break;
            case (_, HomeAdRewardGetRes video):
                (HomeAdRewardAbleCount, HomeAdRemainTime.Time) = (video.HomeAdRewardAbleCount, video.HomeAdRemainTime);
                (HomeAdRewardedGold, HomeAdMaxGold, HomeAdStadiumId) = (video.RewardedGold, video.MaxGold, video.StadiumId);
                (FreeGold, FreeJewel) = (video.TotalFreeGold, video.TotalFreeCash);
                break;
            case (_, ShopAdRewardGetRes video):
                (ShopAdRewardAbleCount, ShopAdRemainTime.Time) = (video.ShopAdRewardAbleCount, video.ShopAdRemainTime);
                (FreeGold, FreeJewel) = (video.TotalFreeGold, video.TotalFreeCash);
                break;
            case (BoxAdRewardGetReq box, BoxAdRewardGetRes video):
                (BoxAdRewardAbleCount, BoxAdRemainTime.Time) = (video.BoxAdRewardAbleCount, video.BoxAdRemainTime);
                if (RewardBoxes.Find(other => other.Seq == box.BoxSeq) is { } own)
                    (own.RemainTime, own.AdFlag) = (video.BoxRemainTime, true);
                break;
        }
    }

    /// <summary>Applies changes to the player's profile and progress in the tutorial.</summary>
    void ApplyProfile(Protocol request, ProtocolRes answer)
    {
        switch (request, answer)
        {
            case (NicknameChangeReq name, NicknameChangeRes now):
                NickName = ProfileData.Nickname = name.Nickname ?? "";
                NickNameChangeCount = now.NicknameChangeCount;
                break;
            case (WorldFlagChangeReq flag, WorldFlagChangeRes now):
                Country = ProfileData.Country = flag.Country ?? "";
                CountryChangeCount = now.ChangeCount;
                break;
            case (PhotoChangeReq picture, PhotoChangeRes now):
                (PicId, ProfileData.PhotoUrl, Photo) = (picture.PicId, now.PhotoUrl, null);
                break;
            case (_, IncreaseTutorialStepRes now):
                TutorialManager.TutorialStepServer = (TutorialStepServer)now.TutorialStep;
                if (now.RewardBox is { } box)
                    AddRewardBox(box);
                break;
        }
    }
}
