using SwingvaleGame;
using SwingvaleTable;

/// <summary>The ways into matches that no match server plays: they begin at once.</summary>
static class LocalMatch
{
    public static void Practise()
    {
        SetUpPractice();
        Global.GoInGame();
    }

    static void SetUpPractice()
    {
        Match.Begin(GameMode.Single);
        Match.SeatAlone(new(User));
        Match.Again = static () =>
        {
            var ball = Match.NextBallId;
            SetUpPractice();
            Match.NextBallId = ball; // they have just chosen it
            ControllerManager.Instance.Restart();
        };
    }

    public static void BeginMission(Openingmission mission, OpeningMissionGameStartRes start)
    {
        Match.Begin(GameMode.Opening, start);
        Match.SelectOpeningmission = mission;
        Match.SeatAlone(new(User));
        Global.GoInGame();
    }

    /// <summary>The first practice, against a guest who bats just like the player.</summary>
    public static void BeginLesson()
    {
        Match.Begin(GameMode.Tutorial);
        var name = TextOf(SysMessageType.Tutorial00_Rival);
        Match.SeatAlone(new(User), guest: new(User) { PlayerId = 0, NickName = name, PhotoUrl = "", Picture = null });
        Global.GoInGame();
    }
}
