using Server;
using Swingvale;
using SwingvaleGame;

static class LobbyClientExtensions
{
    extension(LobbyClient player)
    {
        public async Task<UserDataLoadRes> Load() => await player.Ask<UserDataLoadRes>(new UserDataLoadReq());

        public async Task Refuse(Result reason, Protocol request) =>
            Assert.Equal(reason, (await player.Send(new ProtocolReq(player.Suid, request)))!.Result);

        public async Task<PlayerInfo> FinishTutorial(LobbyFixture fixture, string nickname = "Pip")
        {
            await player.Ask<NicknameChangeRes>(new NicknameChangeReq { Nickname = nickname });
            var welcome = (await player.Load()).Player!;
            var (box, batter) = (welcome.RewardBoxes![0].RewardBoxSeq, welcome.CurrentBatter);
            await player.Ask<RewardBoxOpenRes>(new RewardBoxOpenReq { RewardBoxSeq = box, CurrentTutorialStep = 1 });
            await player.Ask<CardEquipRes>(new CardEquipReq
            {
                CardType = CardType.Batter,
                BatterBasicId = batter,
                BesBasicId = batter,
                CurrentTutorialStep = 2,
            });
            var practised = await player.Ask<IncreaseTutorialStepRes>(new IncreaseTutorialStepReq { CurrentTutorialStep = 3 });
            box = practised.RewardBox!.RewardBoxSeq;
            await player.Ask<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = box, CurrentTutorialStep = 4 });
            await player.Ask<RewardBoxOpenRes>(new RewardBoxOpenReq { RewardBoxSeq = box });
            var end = await player.Ask<IncreaseTutorialStepRes>(new IncreaseTutorialStepReq { CurrentTutorialStep = 5 });
            Assert.Equal(TutorialStepServer.AssignRookieEnd, (TutorialStepServer)end.TutorialStep);
            return (await player.Load()).Player!;
        }
    }

    /// <summary>Plays duels until the daily challenge is unlocked.</summary>
    public static async Task OpenChallenge(this LobbyFixture fixture, LobbyClient player)
    {
        while ((await player.Send(new ProtocolReq(player.Suid, new ChallengeInfoGetReq())))!.Result != Result.OK)
            fixture.PlayDuel(player);
    }

    /// <summary>Pays the fee for a duel in the first ballpark and saves its result, as the match server does.</summary>
    public static SwingvaleBattle.GameResultA PlayDuel(
        this LobbyFixture fixture, LobbyClient player, DuelOutcome outcome = DuelOutcome.Won, int homeruns = 0, long rival = 0)
    {
        var park = DuelFixture.Park;
        var entrance = fixture.Servers.Matches.DuelAccounts.PayEntrance(player.Suid, park.StadiumId);
        return fixture.Servers.Matches.DuelAccounts.Settle(player.Suid, new()
        {
            StadiumId = park.StadiumId,
            EntranceFee = entrance!.Value,
            Outcome = outcome,
            Score = outcome == DuelOutcome.Won ? park.Star3Score : 0,
            OpponentScore = 0,
            OpponentId = rival,
            Trophies = outcome == DuelOutcome.Won ? park.WinTrophy : -park.DefeatTrophy,
            Statistics = new SwingvaleBattle.GameResultQ
            {
                HitDistance = 401,
                Combo = 3,
                Critical = 1,
                AchievementCounts =
                    new() { [AchievementType.PerfectHomerun] = homeruns, [AchievementType.DrivingDistance] = 401 },
                QuestCounts = new()
                {
                    [QuestType.AllModeHomerun] = homeruns,
                    [QuestType.BattleMatchHomerun] = homeruns,
                    [QuestType.BattleMatchWin] = 999,
                },
            },
        });
    }
}
