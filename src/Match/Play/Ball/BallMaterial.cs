/*
 * Chooses a ball's model from its type and item, and shows it with one renderer that later calls
 * reuse. HittingBall.Launch calls SetBallType for each hit.
 */
using Engine;

/// <summary>The 3D model of a pitched or batted ball.</summary>
public sealed class BallMaterial : Component
{
    const string Models = "Model/Ball/";

    ModelRenderer? figure;

    public void SetBallType(BallMaterialType type, int ballItemId)
    {
        // If no model is found, the ball keeps its current one. A normal ball without a limited
        // item uses "Model/Ball/Pitch_Normal".
        if (App.Assets.FindModel(GetModel(type, ballItemId)) is not { } model)
            return;
        if (figure is null)
            figure = Owner.Attach(new ModelRenderer { Model = model });
        else if (figure.Model != model)
            figure.Model = model;
    }

    /// <summary>Returns the path of a ball's 3D model.</summary>
    public static string GetModel(BallMaterialType type, int ballItemId) =>
        type == BallMaterialType.Normal
        && Tables.ConsumableBallBasicTable.Item(ballItemId) is { KeepType: not BallAvailability.Unlimited } ball
            ? Models + ball.ConsumableBallResource
            : $"{Models}Pitch_{type}";

    protected override void OnCreated() => SetBallType(BallMaterialType.Normal, 0);
}
