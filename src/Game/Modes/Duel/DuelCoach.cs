using Engine;

/// <summary>Says how to bat, until a newcomer has hit the first ball.</summary>
public sealed class DuelCoach : InGameMember
{
    public required Widget Advice { get; init; }

    /// <summary>Comes only to a player who has never finished a duel.</summary>
    public static void Join(InGameController play)
    {
        if (UserData.Instance.ProfileData.BattleGameCount > 0 || play.App.Scenes.Get<UIInGame>() is not { } display)
            return;
        var place = display.Center.Group("Coach", 0, -238); // just below the strike zone
        var way = SysMessageType.Settings_OnehandInfo + (int)SaveData.Instance.GameOperation;
        var words = place.Framed("Advice", 0, 0, 200, 44, "plate_night", 560, 44, Style.LabelLight, way);
        var coach = place.Attach(new DuelCoach { Advice = (Widget)words.Parent! });
        coach.Init();
        coach.Advice.Hide();
    }

    protected override void OnFrame()
    {
        if (InGame.BallState == BallState.HittingBall)
            Owner.Destroy();
        else
            Advice.SetActive(InGame is { HasStarted: true, State: IngameState.HitterView });
    }
}
