/*
 * Copies quests, daily gifts and attendance from server answers into the player's data and derives
 * flags and countdowns from them. SetQuests replaces the quest list and then calls SetNewQuest,
 * which works on that stored list and on the quests already seen. LobbyResponseHandler calls these
 * methods when a matching answer arrives.
 */
using Swingvale;
using SwingvaleGame;

/// <summary>Updates the player's quests, daily gifts and attendance.</summary>
public static class QuestDataUpdater
{
    extension(UserData player)
    {
        public void SetQuestUpdateInfo(QuestUpdateInfoRes answer)
        {
            player.IsQuestReward = answer.IsQuestReward;
            player.SetDailyRewards(answer.DailyRewards, answer.DailyRewardRemainTime);
        }

        internal void SetQuests(List<QuestInfo>? quests)
        {
            quests ??= [];
            // The flag is derived from the full quests here, because the slim copies stored below
            // don't keep IsDone.
            player.IsQuestReward = quests.Exists(static quest => quest.IsDone);
            player.QuestSlimInfos = quests.ConvertAll(static quest => new QuestSlimInfo
            {
                QuestId = quest.QuestId,
                UpdateTimeTick = quest.UpdateTimeTick,
                NextQuestTime = quest.NextQuestTime,
            });
            // Must come after the assignment above, since it reads QuestSlimInfos.
            player.SetNewQuest();
        }

        /// <param name="rewards">The gifts, or null if they haven't changed.</param>
        public void SetDailyRewards(List<DailyReward>? rewards, TimeSpan remainTime)
        {
            player.DailyRewardRemainTime.Time = remainTime;
            if (rewards is not null)
                player.DailyRewards = [.. rewards.Select(reward => new UserDailyReward(reward))];
        }

        /// <summary>Checks for unseen quests. If there are none, starts the countdown to the next quest.</summary>
        public void SetNewQuest()
        {
            // A quest counts as seen only if both its ID and its update time match, so a known ID
            // with a new time is new again. Entries without a positive ID are ignored.
            player.IsNewQuest = player.QuestSlimInfos.Where(static quest => quest.QuestId > 0)
                .ExceptBy(player.QuestNotice.LoadSeen(), static quest => (quest.QuestId, quest.UpdateTimeTick)).Any();
            // Waits of 0, 5 and 2 hours give 2 hours. Without a positive wait the result is zero,
            // which starts no countdown below.
            var soonest = player.QuestSlimInfos.Select(static quest => quest.NextQuestTime)
                .Where(static wait => wait > TimeSpan.Zero).DefaultIfEmpty().Min();
            player.CheckNextQuest = soonest > TimeSpan.Zero && !player.IsNewQuest;
            if (player.CheckNextQuest)
                player.NextQuestRemainTime.Time = soonest;
        }

        public void SetAttendance(AttendanceRefreshRes answer) => player.SetAttendance(
            answer.AttendanceInfos, answer.AttendanceCount, answer.AttendanceReward,
            answer.AttendanceRefreshTime, answer.AttendanceRewardTime);

        /// <summary>Marks today's gift as collected. After the last gift, a new series starts the next day.</summary>
        internal void MarkTodayCollected()
        {
            (player.AttendanceReward, player.AttendanceCount) = (false, player.AttendanceCount + 1);
            // With 7 gifts, collecting the last one raises the count from 6 to 7, and the refresh
            // countdown takes over the time of the reward countdown.
            if (player.AttendanceCount == player.AttendanceInfos.Count)
                player.AttendanceRefreshTime.Time = player.AttendanceRewardTime.Time;
        }

        internal void SetAttendance(List<AttendanceInfo>? days, int count, bool reward, TimeSpan refreshTime, TimeSpan rewardTime)
        {
            player.AttendanceInfos = days ?? [];
            player.AttendanceCount = count;
            player.AttendanceReward = reward;
            player.AttendanceRefreshTime.Time = refreshTime;
            player.AttendanceRewardTime.Time = rewardTime;
        }
    }
}
