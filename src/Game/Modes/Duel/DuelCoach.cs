using Engine;

/// <summary>Says how to bat, until a newcomer has hit the first ball.</summary>
public sealed class DuelCoach : InGameMember
{
    public required Widget Advice { get; init; }

    /// <summary>The pitcher's card, which stands in the same place before the first pitch.</summary>
    public required SceneObject Card { get; init; }

    /// <summary>Comes only to a player who has never finished a duel.</summary>
    public static void Join(InGameController play)
    {
        if (UserData.Instance.ProfileData.BattleGameCount > 0 || play.App.Scenes.Get<UIInGame>() is not { } display)
            return;
        // beside the strike zone; while a ball is on its way, nothing takes the eye off it
        var place = display.OpenSide.Group("Coach", 0, -70);
        var way = SysMessageType.Settings_OnehandInfo + (int)SaveData.Instance.GameOperation;
        var words = place.Framed("Advice", 0, 0, 200, 44, "plate_night", 460, 44, Style.LabelLight, way);
        var coach = place.Attach(new DuelCoach { Advice = (Widget)words.Parent!, Card = display.PitcherData.Owner });
        coach.Init();
        coach.Advice.Hide();
    }

    protected override void OnFrame()
    {
        if (InGame.BallState == BallState.HittingBall)
            Owner.Destroy();
        else
            Advice.SetActive(InGame.State == IngameState.HitterView && !Card.ActiveSelf && !InGame.Mine.PitchingBall.IsFlying);
    }
}
