/*
 * Writes the outcome of a request into the player's data. ApplyResponse first books granted items
 * or new balances, then passes the request and answer through four switches here and through
 * ApplyVideos in RewardedVideoDataUpdater. A case looks at the request as well when the answer
 * alone doesn't say which card, box, mail or name was meant. An answer that no case matches
 * changes nothing in these switches. Some cases also store the tutorial step in the static
 * TutorialManager, which Unlock reads when it sets a box's waiting time.
 */
using Swingvale;
using SwingvaleGame;

/// <summary>
/// Applies responses from the lobby server to the player's data. This happens before any screen receives the response, so that
/// the data is correct even if the screen that sent the request was closed.
/// </summary>
public static class LobbyResponseHandler
{
    extension(UserData player)
    {
        public void ApplyResponse(Protocol request, ProtocolRes answer)
        {
            // ApplyGrantedItems sets the balances itself before it adds the items, so a grant
            // skips the second branch. The list of items to show that it returns isn't used here.
            if (answer is IGrantedItems grant)
                player.ApplyGrantedItems(grant);
            else if (answer is ICurrencyBalanceUpdate balances)
                player.SetBalances(balances);
            // These five calls run whether or not the answer was a grant, so one answer can be
            // booked above and then matched again by a case below.
            player.ApplyState(request, answer);
            player.ApplyCollection(request, answer);
            player.ApplyRewards(request, answer);
            player.ApplyVideos(request, answer);
            player.ApplyProfile(request, answer);
        }

        /// <summary>Applies responses that contain the current state of the player's data.</summary>
        void ApplyState(Protocol request, ProtocolRes answer)
        {
            switch (answer)
            {
                case UserDataLoadRes all:
                    player.SetUserData(all);
                    break;
                // A profile is taken over only if the request asked for the player's own Suid;
                // otherwise, looking at someone else's profile would overwrite it. A missing
                // profile becomes an empty one, because other cases write straight into
                // ProfileData.
                case ProfileInfoGetRes own when request is ProfileInfoGetReq profileRequest && profileRequest.Suid == player.Suid:
                    player.ProfileData = own.ProfileInfo ?? new();
                    break;
                case AchievementsGetRes goals:
                    player.SetAchievements(goals.Achievements);
                    break;
                case QuestUpdateInfoRes quests:
                    player.SetQuestUpdateInfo(quests);
                    break;
                case QuestInfoRes quests:
                    player.SetQuests(quests.QuestInfos);
                    break;
                // The pattern needs a league that isn't null. Without one, the case doesn't match
                // and the known grade stays.
                case LeagueRankGetRes { CurrentLeagueInfo: { } league }:
                    player.ProfileData.LeagueGrade = league.Grade;
                    break;
                case GlobalRankEndCheckRes season:
                    player.ProfileData.PreviousGlobalRank = season.PreviousGlobalRank;
                    break;
                // Only the ranking of the player's own country can decide this flag. The ranking
                // of another country wouldn't list the player and would wrongly clear it. A
                // missing list counts as not being in the team.
                case NationalUserRankGetRes nation when request is NationalUserRankGetReq rank && rank.Country == player.Country:
                    player.ProfileData.IsNationalTeam = nation.TopRanks?.Exists(top => top.Suid == player.Suid) ?? false;
                    break;
                case AttendanceRefreshRes days:
                    player.SetAttendance(days);
                    break;
                case RemainTimeGetRes countdowns:
                    player.SetRemainTimes(countdowns);
                    break;
                case MailBoxListGetRes box:
                    player.Mails = box.Mails ?? [];
                    // Takes the shortest remaining time of the mails outside the System tab. For
                    // example, 5 hours, 3 hours and a System mail with 1 hour give 3 hours. Min
                    // would throw on an empty sequence, so TimeSpan.MaxValue stands in when there
                    // is no such mail.
                    player.MailRemainTime.Time = player.Mails.Where(static mail => mail.MailBoxTab != MailBoxTab.System)
                        .Select(static mail => mail.RemainingTime).DefaultIfEmpty(TimeSpan.MaxValue).Min();
                    break;
                case FriendInviteRewardInfoRes friends:
                    (player.FriendInviteRewards, player.FriendInviteCount) = (friends.Rewards ?? [], friends.InviteCount);
                    break;
                case TournamentInfoGetRes cups:
                    // The order of this list matters, because ApplyRewards later picks an entry by
                    // its position, not by searching for its type.
                    player.TournamentInfos = cups.TournamentInfos ?? [];
                    break;
                case BattleRoyaleInfoGetRes royales:
                    player.BattleRoyaleInfos = royales.BattleRoyaleInfos ?? [];
                    break;
                case GameModeSelectInfoRes day:
                    player.DailyChallenge.SetDay(day);
                    break;
                case ChallengeInfoGetRes day:
                    player.SetChallenge(day);
                    break;
                case PvpStadiumGetRes parks:
                    player.SetParks(parks.PvpStadiums ?? []);
                    break;
            }
        }

        /// <summary>Applies purchases, level-ups and selections of cards and balls.</summary>
        void ApplyCollection(Protocol request, ProtocolRes answer)
        {
            // Matches on the pair, because the request often names the item while the answer holds
            // the outcome. An underscore means that this side isn't checked.
            switch (request, answer)
            {
                case (CardLevelUpReq card, CardLevelUpRes now):
                    player.LevelUp(card, now);
                    break;
                case (CardEquipReq card, CardEquipRes now):
                    player.EquipCard(card);
                    TutorialManager.TutorialStepServer = (TutorialStepServer)now.TutorialStep;
                    break;
                // Equipping other kinds of consumables doesn't match and leaves the data as it is.
                // The ID comes from the request, and the type of the answer isn't checked.
                case (ConsumableEquipReq { ItemType: ItemKind.Ball } ball, _):
                    player.EquipBallItem(ball.BasicId);
                    break;
                case (_, ShopCardBuyRes bought):
                    // Count in this answer is the number of copies bought, so it is added: 5 owned
                    // and 3 bought give 8. Applying the same answer twice would count the copies
                    // twice. If the card isn't found, nothing happens.
                    player.FindCard(bought.BesBasicId)?.Count += bought.Count;
                    break;
                case (ShopBallBuyReq, ShopBallBuyRes bought):
                    // Unlike the card purchase above, this answer holds the new total, which
                    // replaces the old one. A ball that isn't found is skipped.
                    player.BallItems.Find(bought.BasicId)?.TotalCount = bought.TotalCount;
                    break;
            }
        }

        /// <summary>Applies rewards, for example from boxes, mail, quests and achievements.</summary>
        void ApplyRewards(Protocol request, ProtocolRes answer)
        {
            switch (request, answer)
            {
                case (RewardBoxOpenReq box, RewardBoxOpenRes now):
                    // The request identifies the box. RemoveOpenedBox also notes whether its
                    // countdown had ended, so don't replace it with a plain removal from the list.
                    player.RemoveOpenedBox(box.RewardBoxSeq);
                    TutorialManager.TutorialStepServer = (TutorialStepServer)now.TutorialStep;
                    break;
                case (RewardBoxOpenCashReq box, _):
                    player.RemoveOpenedBox(box.RewardBoxSeq);
                    break;
                case (RewardBoxUnlockReq box, RewardBoxUnlockRes now):
                    // The step must be stored before the call to Unlock, which compares it with
                    // UnlockRewardBoxEnd to decide whether the box can be opened without waiting.
                    TutorialManager.TutorialStepServer = (TutorialStepServer)now.TutorialStep;
                    player.Unlock(box.RewardBoxSeq);
                    break;
                case (_, WinBoxOpenRes box):
                    player.SetWinBox(box.WinBoxStarCount, box.WinBoxRemainCount, box.WinBoxRemainTime);
                    break;
                case (MailBoxRewardAcceptReq mail, _):
                    player.Mails.RemoveAll(other => other.Seq == mail.Seq);
                    break;
                case (_, AttendanceRewardGetRes):
                    player.MarkTodayCollected();
                    break;
                case (_, DailyRewardGetRes gift):
                    (player.IsQuestReward, player.QuestBoxPoint) = (gift.IsQuestReward, gift.QuestBoxPoint);
                    player.SetDailyRewards(gift.Rewards, gift.DailyRewardRemainTime);
                    break;
                case (_, QuestRewardGetRes quest):
                    player.QuestBoxPoint = quest.QuestBoxPoint;
                    // Besides replacing the quests, this recalculates whether a finished quest is
                    // waiting and whether there are unseen ones.
                    player.SetQuests(quest.QuestInfos);
                    break;
                case (_, QuestChangeRes change):
                    player.SetQuests(change.QuestInfos);
                    break;
                case (_, QuestBoxGetRes next):
                    (player.QuestBoxPoint, player.QuestBoxMaxPoint) = (next.Point, next.MaxPoint);
                    (player.QuestBoxRewardBasicId, player.QuestBoxStadiumId) = (next.RewardBasicId, next.StadiumId);
                    break;
                case (AchievementRewardReq goal, _):
                    player.CollectAchievement(goal.AchievementId);
                    break;
                case (OpeningMissionRewardReq mission, OpeningMissionRewardRes reward):
                    // These gains are in an object of their own inside the answer, so they are
                    // booked here. The mission is marked as rewarded even if there are none.
                    if (reward.Rewards is { } gains)
                        player.ApplyGrantedItems(gains);
                    player.RewardOpeningMission(mission.Id);
                    break;
                case (OpeningMissionClearReq mission, _):
                    player.ClearOpeningMission(mission.Id);
                    break;
                case (BattleRoyaleStarBoxOpenReq box, BattleRoyaleStarBoxOpenRes now):
                    player.SetStarBox(box.StadiumId, now);
                    break;
                case (StadiumMaxTrophyRewardGetReq park, _):
                    player.CollectParkReward(park.StadiumId);
                    break;
                case (FriendInviteRewardGetReq step, _):
                    // Changes the entry in the list that FriendInviteRewardInfoRes filled. If no
                    // entry has this ID, nothing is marked.
                    player.FriendInviteRewards.Find(reward => reward.Id == step.Id)?.IsRewarded = true;
                    break;
                case (TournamentWinCountRewardTapReq cup, TournamentWinCountRewardTapRes now):
                    // The type counts from 1 and the list from 0, so type 1 is the entry at index
                    // 0. The infos must have been loaded before; a type outside the list makes the
                    // indexer throw.
                    var info = player.TournamentInfos[(int)cup.TournamentType - 1];
                    (info.RewardStep, info.WinCount) = (now.RewardStep, now.WinCount);
                    break;
                case (_, ChallengeRewardGetRes):
                    player.IsChallengeReward = false;
                    break;
                // An order that didn't succeed doesn't match, so nothing is granted for it. The
                // purchased items arrive as serialized bytes and are booked only if deserializing
                // them returns an object.
                case (_, SteamFinalizeTransactionRes { IsSucceeded: true } order):
                    if (PurchasedData.Deserialize(order.PurchasedData ?? []) is { } receipt)
                        player.ApplyGrantedItems(receipt);
                    break;
            }
        }

        /// <summary>Applies changes to the player's profile and progress in the tutorial.</summary>
        void ApplyProfile(Protocol request, ProtocolRes answer)
        {
            switch (request, answer)
            {
                case (NicknameChangeReq name, NicknameChangeRes now):
                    // The new name is taken from the request. It is kept in two places, which must
                    // change together, and null becomes an empty string in both.
                    player.NickName = player.ProfileData.Nickname = name.Nickname ?? "";
                    player.NickNameChangeCount = now.NicknameChangeCount;
                    break;
                case (WorldFlagChangeReq flag, WorldFlagChangeRes now):
                    // The country also has two copies to keep equal. ApplyState compares
                    // player.Country with the requested country before it updates IsNationalTeam.
                    player.Country = player.ProfileData.Country = flag.Country ?? "";
                    player.CountryChangeCount = now.ChangeCount;
                    break;
                // Clears Photo together with the change of ID and URL, so that the previous
                // picture isn't kept for the new one.
                case (PhotoChangeReq picture, PhotoChangeRes now):
                    (player.PicId, player.ProfileData.PhotoUrl, player.Photo) = (picture.PicId, now.PhotoUrl, null);
                    break;
                case (_, IncreaseTutorialStepRes now):
                    TutorialManager.TutorialStepServer = (TutorialStepServer)now.TutorialStep;
                    // The box is optional. AddRewardBox ignores it if the slots are full or a box
                    // with the same number is already there.
                    if (now.RewardBox is { } box)
                        player.AddRewardBox(box);
                    break;
            }
        }
    }
}
