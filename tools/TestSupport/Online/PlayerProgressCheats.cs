using Server;
using Swingvale;

/// <summary>Gives players progress that would take hours or days to earn. Most methods also update the running game.</summary>
public static class PlayerProgressCheats
{
    extension(OnlinePlayer player)
    {
        public void FinishQuests() =>
            player.Change(static account => account.Quests.Quests.ForEach(static place => place.Value = 1000));

        /// <summary>Replaces the player's first quest by one of the given type.</summary>
        public void SetFirstQuest(Swingvale.QuestType type)
        {
            var quest = Tables.QuestTable.Container.Values.First(row => row!.QuestType == (int)type)!.QuestId;
            player.Change(account => (account.Quests.Quests[0].QuestId, account.Quests.Quests[0].Value) = (quest, 0));
        }

        public void AddGold(int gold) => player.Change(account => account.Wallet.Earn(WalletChangeReason.Mail, gold: gold));

        public void AddGems(int gems) => player.Change(account => account.Wallet.Earn(WalletChangeReason.Mail, cash: gems));

        public void RemoveAllGems() =>
            player.Change(static account => account.Wallet.Pay(WalletChangeReason.Mail, cash: account.Wallet.AllCash));

        public void SetBallCount(int ball, int count) => player.Change(account => account.Collection.Balls[ball] = count);

        public void SetMaxLevel(UserCardData card) => player.Change(account =>
        {
            var own = account.Collection.Find(card.CardType, card.BasicId)!;
            (own.Level, own.Count) = (card.GetMaxLevel(), 0);
        });

        /// <summary>Gives the player as many victories in the Ace Cup as are needed for a number of gifts.</summary>
        public void WinAceCups(int gifts)
        {
            var steps = GameFiles.ServerTables.TournamentWincountRewards.Container
                .FindAll(static step => step.ChannelType == (int)Swingvale.TournamentType.Ace);
            player.Change(account =>
                account.Modes.Cups[Swingvale.TournamentType.Ace] = new() { Wins = steps[gifts - 1].Wincount });
        }

        public void ReachGoal()
        {
            while (!User.Achievements.Exists(static goal => goal.IsClaimable))
                player.WinDuel();
        }

        /// <summary>Replaces the player's achievements by those with the given IDs and progress towards level 1.</summary>
        public void SetGoalCounts(IReadOnlyDictionary<int, int> counts) => player.Change(account => account.Achievements =
            [.. counts.Select(static goal => new Swingvale.AchievementData { Id = goal.Key, Level = 1, Count = goal.Value })]);

        public void OpenChallenge()
        {
            while (!User.IsOpenChallengeMode())
                player.WinDuel();
        }

        public void WinMastersFirstRound() => player.Change(static account => account.Modes.HasMastersTicket = true);

        public void WinMission(int type) =>
            player.Change(account => account.Missions[type] = Swingvale.OpeningMissionState.Cleared);

        /// <summary>Sets the points of the player's best result in today's challenge.</summary>
        public void SetChallengePoints(int points) => player.Change(account => account.Modes.Challenge.BestPoint = points);

        public void SetCountry(string country) => player.Change(account => account.Profile.Country = country);

        /// <summary>Makes the player's country the best of last month, which earns a discount early in this month.</summary>
        public void WinWorldSeason()
        {
            var now = player.Clock.GetUtcNow();
            player.Change(account => (account.World.Date, account.World.LastNationRank) = (new(now.Year, now.Month, 1), 1));
        }

        public void SetMaxTrophies(SwingvaleTable.BaseballStadium park) =>
            player.Change(account => account.Parks.Trophies[park.StadiumId] = park.MaxTrophy);

        /// <summary>Sends the player a separate mail for each item. The mails expire after a week.</summary>
        public void SendMail(params (ItemKind Kind, int Id, int Count)[] things) =>
            player.SendMail(TimeSpan.FromDays(7), things);

        public void SendMail(TimeSpan wait, params (ItemKind Kind, int Id, int Count)[] things) => player.Change(account =>
            account.Mails.AddRange(things.Select(thing => new Mail
            {
                Seq = ++account.LastMail,
                Kind = Swingvale.MailTitle.Event,
                Item = thing.Kind,
                ItemId = thing.Id,
                Count = thing.Count,
                Expires = player.Clock.GetUtcNow() + wait,
            })));

        public void FillQuestBox() => player.Change(static account => account.Quests.Points = User.QuestBoxMaxPoint);

        /// <summary>Dates the latest calendar gift back by a day, so that the player can claim the next one.</summary>
        public void AllowNextAttendanceGift() =>
            player.Change(static account => account.Attendance.LastDay = account.Attendance.LastDay.AddDays(-1));

        /// <summary>Makes the next gift of the calendar the last one.</summary>
        public void ReachLastGift() =>
            player.Change(static account => account.Attendance.Collected = GameFiles.ServerTables.AttendanceGifts.Count - 1);

        public void UseUpVideos() => player.Change(static account =>
        {
            var (films, user) = (account.Videos, User);
            films.Home += user.HomeAdRewardAbleCount;
            films.Shop += user.ShopAdRewardAbleCount;
            films.Box += user.BoxAdRewardAbleCount;
        });

        internal void Change(Action<Account> change)
        {
            player.Servers.Store.Change(User.Suid, change);
            player.ReloadData();
        }

        /// <summary>Loads all of the player's data again, as the game does after lost responses, for example.</summary>
        public void ReloadData()
        {
            var isKnown = false;
            Web.ReloadPlayerData(() => isKnown = true);
            player.Play(() => isKnown);
        }
    }
}
