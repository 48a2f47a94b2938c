using Engine;

/// <summary>Dresses a ball on the field: for its special pitch, or as the special ball that is played with.</summary>
public sealed class BallMaterial : Component
{
    const string Models = "Model/Ball/";

    Figure? figure;

    public void SetBallType(BallMaterialType type, int ballItemId)
    {
        if (App.Assets.FindModel(GetModel(type, ballItemId)) is not { } model)
            return;
        if (figure is null)
            figure = Owner.Attach(new Figure { Model = model });
        else if (figure.Model != model)
            figure.Model = model;
    }

    /// <summary>Special pitches look alike whatever is played with, and the ball that never runs out is the plain one.</summary>
    public static string GetModel(BallMaterialType type, int ballItemId) =>
        type == BallMaterialType.Normal
        && Tables.ConsumableBallBasicTable.Item(ballItemId) is { KeepType: not BallKeep.Unlimited } ball
            ? Models + ball.ConsumableBallResource
            : $"{Models}Pitch_{type}";

    protected override void OnCreated() => SetBallType(BallMaterialType.Normal, 0);
}
