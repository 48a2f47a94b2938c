using Engine;

/// <summary>The model of a pitched or batted ball. It depends on the pitch type and on the ball item in use.</summary>
public sealed class BallMaterial : Component
{
    const string Models = "Model/Ball/";

    ModelRenderer? figure;

    public void SetBallType(BallMaterialType type, int ballItemId)
    {
        if (App.Assets.FindModel(GetModel(type, ballItemId)) is not { } model)
            return;
        if (figure is null)
            figure = Owner.Attach(new ModelRenderer { Model = model });
        else if (figure.Model != model)
            figure.Model = model;
    }

    /// <summary>Returns the path of a ball's model. Ball items only change the model of normal pitches.</summary>
    public static string GetModel(BallMaterialType type, int ballItemId) =>
        type == BallMaterialType.Normal
        && Tables.ConsumableBallBasicTable.Item(ballItemId) is { KeepType: not BallSupplyType.Unlimited } ball
            ? Models + ball.ConsumableBallResource
            : $"{Models}Pitch_{type}";

    protected override void OnCreated() => SetBallType(BallMaterialType.Normal, 0);
}
