using Engine;

/// <summary>The looks of a ball: a special pitch's, or those of the ball item that the player bats with.</summary>
public sealed class BallLook : Component
{
    Figure? figure;

    public void Show(BallMaterialType material, int ballItemId)
    {
        var name = material == BallMaterialType.Normal ? NameOf(ballItemId) : $"Pitch_{material}";
        var model = App.Assets.FindModel("Model/Ball/" + name) ?? FigureModels.Find("Model/Ball/Ball_BasicBall");
        if (figure is null)
            figure = Owner.Attach(new Figure { Model = model });
        else if (figure.Model != model)
            figure.Model = model;
    }

    static string NameOf(int ballItemId) =>
        TableManager.Instance.ConsumableBallBasicTable.Item(ballItemId)?.ConsumableBallResource ?? "Ball_BasicBall";
}
