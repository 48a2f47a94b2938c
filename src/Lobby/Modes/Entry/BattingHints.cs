using Engine;

/// <summary>Advice on how to bat, for players without a home run. Hidden once the player has hit a ball.</summary>
public sealed class BattingHints : InGameMember
{
    SysMessageType shownText;

    public required Label AdviceLabel { get; init; }

    /// <summary>The card with the pitcher's data. The batting advice is hidden while this card is shown.</summary>
    public required SceneObject Card { get; init; }

    /// <summary>Adds advice on how to bat to a match if the player's profile has no home run yet.</summary>
    public static void Join(InGameController play)
    {
        if (User.ProfileData.BestHitDistance > 0 || play.App.Scenes.Get<UIInGame>() is not { } display)
            return;
        var group = display.OpenSide.Group("Coach", 0, -92);
        var text = group.FramedLabel("Advice", 0, 0, 200, 76, "plate_night", 400, 44, Style.LabelLight);
        text.Lines = 2;
        text.Parent!.Hide();
        group.Attach(new BattingHints { AdviceLabel = text, Card = display.PitcherData.Owner }).Init();
    }

    protected override void OnFrame()
    {
        if (InGame.BallState == BallState.HittingBall)
            Owner.Destroy();
        else
            ShowAdvice(InGame.State == IngameState.HitterView && !Card.IsActiveSelf && !InGame.Mine.PitchingBall.IsFlying);
    }

    void ShowAdvice(bool isShown)
    {
        AdviceLabel.Parent!.SetActive(isShown);
        var operation = InGame.Operation.ControlScheme;
        var text = operation == OperationType.TouchDrag
            ? InGame.Operation.Instructions.SwingAside
            : ControlModePopupLayout.Describe(operation).Note;
        if (text != shownText)
            AdviceLabel.Show(shownText = text);
    }
}
