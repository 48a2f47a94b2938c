using System.Net;
using System.Net.Sockets;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>A match of any <see cref="GameMode"/> in any ballpark, played by a script.</summary>
static class GameModePreviewScene
{
    [Scene("Browser/Mode/{mode}/{batter}_{park}")]
    static SceneObject Build(string mode, string batter, string park)
    {
        var stage = DuelPreviewScene.Build(batter, park, Begin, Enum.Parse<GameMode>(mode, ignoreCase: true));
        Match.BestScore = 12_500;
        User.DailyChallenge.Info = new()
        {
            CurrentMyRank = new() { Rank = 4, Point = 12_500 },
            CurrentRank =
            [
                .. new[] { 21_340, 18_200, 15_900 }.Select(
                    static (points, i) => new ChallengeRank { Rank = i + 1, Suid = 1000 + i, Point = points }),
            ],
        };
        return stage;
    }

    static void Begin(MatchSceneBuilder scene)
    {
        DuelPreviewScene.Bat(scene, miss: 0.02f);
        scene.Owner.Attach(new ScriptedChallengeServer { Play = scene.Controller });
    }

    /// <summary>Simulates the challenge server, and closes the messages of the coach and of missions.</summary>
    sealed class ScriptedChallengeServer : Component
    {
        const int Score = 8_200, Gold = 480, Gems = 2;

        /// <summary>
        /// A server that only accepts the game's connection. Its messages are simulated by calling the game's methods directly.
        /// </summary>
        readonly TcpListener listener = new(IPAddress.Loopback, 0);

        public required InGameController Play { get; init; }

        static bool IsRun => Match.Rules.ScoringMode == ScoringMethod.Challenge;

        protected override void OnCreated()
        {
            if (!IsRun)
                return;
            listener.Start();
            MatchServerConnections.Instance.ChallengeClient.Connect(
                IPAddress.Loopback, ((IPEndPoint)listener.LocalEndpoint).Port);
        }

        protected override void OnDestroyed() => listener.Dispose();

        protected override void OnFrame()
        {
            if (App.Scenes.Get<TutorialScreen>() is { IsReady: true, Instruction.Next: not null } coach)
                coach.Bubble.Next.Clicked!();
            if (App.Scenes.Get<UIOpeningMission>() is { OkBtn: { IsActiveInTree: true, Clicked: not null } ok })
                ok.Clicked();
            if (!IsRun)
                return;
            if (!Play.HasStarted)
                BeginRun();
            else if (Play.IsOver)
                Play.Challenge.OnRunResult(Score, Gold, Gems);
        }

        /// <summary>Starts the daily challenge, if the game has already requested it.</summary>
        void BeginRun()
        {
            Play.Challenge.OnRunStart([
                new() { ObjectType = ChallengeObjectType.RandomBox, RewardType = RewardType.Gold, RewardMax = Gold },
                new() { ObjectType = ChallengeObjectType.Scoreboard, RewardType = RewardType.Gold, RewardMax = Gold },
                new() { ObjectType = ChallengeObjectType.Clock, RewardType = RewardType.Time, RewardMax = 5 },
                new() { ObjectType = ChallengeObjectType.GoldZone, RewardType = RewardType.Gold, RewardMax = Gold },
            ]);
            if (Play.HasStarted)
                Play.Challenge.OnRunScore(Score, Gold);
        }
    }
}
