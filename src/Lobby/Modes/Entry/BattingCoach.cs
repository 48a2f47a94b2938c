using Engine;

/// <summary>Says how to bat, until a newcomer has hit the first ball.</summary>
public sealed class BattingCoach : InGameMember
{
    SysMessageType shown;

    public required Label Advice { get; init; }

    /// <summary>The pitcher's card, which stands in the same place before the first pitch.</summary>
    public required SceneObject Card { get; init; }

    /// <summary>Comes to players who have never hit a home run in a match, also when they have left some before.</summary>
    public static void Join(InGameController play)
    {
        if (User.ProfileData.BestHitDistance > 0 || play.App.Scenes.Get<UIInGame>() is not { } display)
            return;
        // Beside the strike zone, between "play ball" and the name of a royale's rival. While a ball is on its way, nothing
        // takes the eye off it.
        var place = display.OpenSide.Group("Coach", 0, -92);
        var words = place.Framed("Advice", 0, 0, 200, 76, "plate_night", 400, 44, Style.LabelLight);
        words.Lines = 2;
        words.Parent!.Hide();
        place.Attach(new BattingCoach { Advice = words, Card = display.PitcherData.Owner }).Init();
    }

    protected override void OnFrame()
    {
        if (InGame.BallState == BallState.HittingBall)
            Owner.Destroy();
        else
            ShowAdvice(InGame.State == IngameState.HitterView && !Card.ActiveSelf && !InGame.Mine.PitchingBall.IsFlying);
    }

    void ShowAdvice(bool isShown)
    {
        Advice.Parent!.SetActive(isShown);
        var way = InGame.Operation.Way;
        var words = way == OperationType.TouchDrag
            ? InGame.Operation.Words.SwingAside
            : OperationTypePopupLayout.Describe(way).Note;
        if (words != shown)
            Advice.Show(shown = words);
    }
}
