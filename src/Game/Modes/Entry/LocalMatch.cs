using SwingvaleGame;
using SwingvaleTable;

/// <summary>The ways into matches that no match server plays: they begin at once.</summary>
static class LocalMatch
{
    public static void Practise()
    {
        Match.Begin(GameMode.Single);
        Match.SeatAlone(new(User));
        MatchReturn.Instance.Watch(static play => play.App.Scenes.Get<UIPracticeResult>()!.Again = Practise);
        Global.GoInGame();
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
        var name = Match.Tables.SysMessageTable.GetText(SysMessageType.Tutorial00_Rival);
        Match.SeatAlone(new(User), guest: new(User) { PlayerId = 0, NickName = name, PhotoUrl = "", Picture = null });
        Global.GoInGame();
    }
}
