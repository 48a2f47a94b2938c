using Swingvale;
using SwingvaleGame;

/// <summary>Updates the player's ballparks, game modes, missions and achievements.</summary>
public static class GameProgressDataUpdater
{
    extension(UserData player)
    {
        internal void SetParks(List<PvpStadium> parks)
        {
            Tables.BaseballStadiumTable.ReLoad(parks);
            player.StadiumRewards = [.. parks.Select(static park => new StadiumRewardData(park))];
            player.CheckParkRewards();
        }

        internal void CollectParkReward(int park)
        {
            player.StadiumRewards.Find(reward => reward.StadiumId == park)?.RewardState = StadiumRewardState.Rewarded;
            player.CheckParkRewards();
        }

        /// <summary>Updates a ballpark's stars after the player has exchanged them for a reward.</summary>
        internal void SetStarBox(int park, BattleRoyaleStarBoxOpenRes now)
        {
            var index = Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.BattleRoyale, park);
            if (player.BattleRoyaleInfos.ElementAtOrDefault(index) is { } info)
            {
                (info.StarCount, info.StarMaxCount) = (now.StarCount, now.StarMaxCount);
                (info.BoxRemainCount, info.BoxRemainTime) = (now.BoxRemainCount, now.BoxRemainTime);
            }
            player.IsBattleRoyaleReward = player.BattleRoyaleInfos.Exists(static other => other.StarCount >= other.StarMaxCount);
        }

        internal void SetChallenge(ChallengeInfoGetRes day)
        {
            player.DailyChallenge.Info = day;
            player.IsChallengeReward = day is { IsUpdated: true, RewardBasicId: > 0 };
            player.DailyChallenge.RemainTime.Time = day.RemainTime;
        }

        /// <summary>Marks a mission as completed, unless its reward was already collected.</summary>
        public void ClearOpeningMission(int opMissionType)
        {
            if (!player.IsRewarded(opMissionType))
                player.SetOpeningMission(opMissionType, OpeningMissionState.Cleared);
        }

        public void RewardOpeningMission(int opMissionType) =>
            player.SetOpeningMission(opMissionType, OpeningMissionState.Rewarded);

        /// <summary>Replaces the progress in all achievements. Achievements that aren't in the list start at zero.</summary>
        public void SetAchievements(IReadOnlyList<Swingvale.AchievementData>? achievements)
        {
            var progress = (achievements ?? []).ToLookup(achievement => achievement.Id);
            // Keeps the current order, so that the rows of an open achievements page don't change places.
            var order = player.Achievements.ConvertAll(static goal => goal.Id);
            player.Achievements =
            [
                .. Tables.AchievementBasicTable.Container.Keys.OrderBy(id => order.IndexOf(id)).Select(id =>
                    progress[id].LastOrDefault() is { } own
                        ? new AchievementData { Id = id, Level = own.Level, Count = own.Count, IsRewarded = own.IsRewarded }
                        : new AchievementData { Id = id }),
            ];
        }

        /// <summary>Marks the reward of an achievement as collected. If there is another level, it starts now.</summary>
        internal void CollectAchievement(int rewardedId)
        {
            if (Tables.AchievementTable.Item(rewardedId) is not { } row)
                return;
            var index = player.Achievements.FindIndex(own => own.Id == row.AchievementBasicId);
            if (index < 0)
                return;
            player.Achievements[index] = Tables.AchievementTable.Get(row.AchievementBasicId, row.AchievementLevel + 1) is { } next
                ? new() { Id = row.AchievementBasicId, Level = next.AchievementLevel }
                : new()
                {
                    Id = row.AchievementBasicId,
                    Level = row.AchievementLevel,
                    Count = player.Achievements[index].Count,
                    IsRewarded = true,
                };
        }

        void SetOpeningMission(int opMissionType, OpeningMissionState state)
        {
            player.OpeningMissions.RemoveAll(mission => mission.MissionId == opMissionType);
            player.OpeningMissions.Add(new() { MissionId = opMissionType, State = state });
        }

        void CheckParkRewards() => player.IsMaxTrophyReward =
            player.StadiumRewards.Exists(static reward => reward.RewardState == StadiumRewardState.Cleared);
    }
}
