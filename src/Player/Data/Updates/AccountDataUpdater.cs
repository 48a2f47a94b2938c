using Swingvale;
using SwingvaleGame;

/// <summary>Applies the player's data from the server, and updates its countdowns.</summary>
public static class AccountDataUpdater
{
    extension(UserData player)
    {
        /// <summary>Replaces most of the player's data. Some parts, such as mails, are sent in other responses.</summary>
        public void SetUserData(UserDataLoadRes answer)
        {
            var account = answer.Player ?? new PlayerInfo();
            player.SetIdentity(account);
            player.SetCollection(account);
            player.SetBalances(account);
            player.SetRewardBoxes(account.RewardBoxes);
            player.SetWinBox(account.WinBoxStarCount, account.WinBoxRemainCount, account.WinBoxRemainTime);
            player.SetModes(account, answer);
            player.SetVideos(answer);
            player.SetQuests(answer);
            player.SetAttendance(
                answer.AttendanceInfos, answer.AttendanceCount, answer.AttendanceReward,
                answer.AttendanceRefreshTime, answer.AttendanceRewardTime);
            Global.Instance.IsJapanIP = answer.IsJapanIP;
        }

        /// <summary>Updates countdowns and counters, for example after a pause.</summary>
        public void SetRemainTimes(RemainTimeGetRes answer)
        {
            player.SetRewardBoxes(answer.RewardBoxes);
            player.SetHomeVideos(answer.HomeAdRewardAbleCount, answer.HomeAdRemainTime);
            player.SetShopVideos(answer.ShopAdRewardAbleCount, answer.ShopAdRemainTime);
            player.SetBoxVideos(answer.BoxAdRewardAbleCount, answer.BoxAdRemainTime);
            player.TourRemainTime.Time = answer.TourRemainTime;
            player.MegaRemainTime.Time = answer.MegaRemainTime;
            player.SetWinBox(answer.WinBoxStarCount, answer.WinBoxRemainCount, answer.WinBoxRemainTime);
        }

        /// <summary>Updates the data that changes with time. Called every second in the lobby.</summary>
        public void UpdateCountdowns()
        {
            if (player.CheckNextQuest && player.NextQuestRemainTime.IsOver)
                (player.IsNewQuest, player.CheckNextQuest) = (true, false);
            if (player.WinBoxRemainCount < 1 && player.WinBoxRemainTime.IsOver)
                (player.WinBoxRemainCount, player.WinBoxStarCount) = (Global.WinboxBoxMax, 0);
            foreach (var gift in player.DailyRewards)
            {
                if (gift.State == DailyRewardState.Waiting && gift.RemainTime == TimeSpan.Zero)
                    gift.State = DailyRewardState.CanReward;
            }
        }

        void SetIdentity(PlayerInfo account)
        {
            player.PlayerId = account.PlayerId;
            player.NickName = account.Nickname ?? "";
            player.NickNameChangeCount = account.NicknameChangeCount;
            player.Country = account.Country ?? "";
            player.CountryChangeCount = account.CountryChangeCount;
            player.DefaultPhotoUrl = account.PhotoUrl ?? "";
            player.PicId = account.PicId;
            TutorialManager.TutorialStepServer = (TutorialStepServer)account.TutorialStep;
        }

        void SetModes(PlayerInfo account, UserDataLoadRes answer)
        {
            var trophiesBefore = player.Trophy;
            player.Stadiums = account.Stadiums ?? [];
            player.TrophyAni.Add(player.Trophy - trophiesBefore);
            player.TourRemainTime.Time = answer.TourRemainTime;
            player.MegaRemainTime.Time = answer.MegaRemainTime;
            player.IsMaxTrophyReward = answer.IsMaxTrophyReward;
            player.IsChallengeReward = answer.IsChallengeReward;
            player.DailyChallenge.RemainTime.Time = DailyReset.UntilMidnight(answer.AttendanceRewardTime);
            player.IsBattleRoyaleReward = answer.IsBattleRoyaleReward;
            player.OpeningMissions = answer.OpeningMissions ?? [];
        }

        void SetQuests(UserDataLoadRes answer)
        {
            player.QuestBoxStadiumId = answer.QuestBoxStadiumId;
            player.QuestBoxMaxPoint = answer.QuestBoxMaxPoint;
            player.QuestBoxPoint = answer.QuestBoxPoint;
            player.QuestBoxRewardBasicId = answer.QuestBoxRewardBasicId;
            player.QuestSlimInfos = answer.QuestSlimInfos ?? [];
            player.SetNewQuest();
        }
    }
}
