using SwingvaleGame;
using SwingvaleTable;

/// <summary>Starts matches that need no match server.</summary>
static class LocalMatchLauncher
{
    public static void Practise()
    {
        SetUpPractice();
        Global.GoInGame();
    }

    static void SetUpPractice()
    {
        Match.Begin(GameMode.Single);
        Match.SetOfflinePlayers(new(User));
        Match.PlayAgain = static () =>
        {
            var ball = Match.NextBallId;
            SetUpPractice();
            Match.NextBallId = ball;
            ControllerManager.Instance.Restart();
        };
    }

    public static void BeginMission(Openingmission mission, OpeningMissionGameStartRes start)
    {
        Match.Begin(GameMode.Opening, start);
        Match.SelectOpeningmission = mission;
        Match.SetOfflinePlayers(new(User));
        Global.GoInGame();
    }

    /// <summary>Starts the practice match of the tutorial. The opponent is only displayed and never bats.</summary>
    public static void BeginTutorial()
    {
        Match.Begin(GameMode.Tutorial);
        var name = TextOf(SysMessageType.Tutorial00_Rival);
        Match.SetOfflinePlayers(new(User), guest: new(User) { PlayerId = 0, NickName = name, PhotoUrl = "", Picture = null });
        Global.GoInGame();
    }
}
