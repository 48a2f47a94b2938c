using System.Numerics;
using Engine;

/// <summary>The base class of objects in the ballpark that a batted ball can hit.</summary>
public abstract class HittableObject : Component
{
    InGameController? inGame;

    public required Trigger Trigger { get; init; }

    protected InGameController InGame => inGame ??= App.Scenes.Get<InGameController>()
        ?? throw new InvalidOperationException($"{GetType().Name} only works in a scene with a match controller.");

    protected IMatchPresentation Stage => InGame.Stage;

    protected override void OnCreated() => Trigger.Entered = (mover, point) =>
    {
        if (mover.Owner.Get<HittingBall>() is { IsFlying: true } ball)
            OnHit(ball, point);
    };

    protected abstract void OnHit(HittingBall ball, Vector3 point);
}
