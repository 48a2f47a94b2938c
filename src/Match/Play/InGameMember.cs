using Engine;

/// <summary>Takes part in play: knows the match, its controller, and where things are shown.</summary>
public abstract class InGameMember : Component
{
    InGameController? inGame;

    public InGameController InGame => inGame
        ?? throw new InvalidOperationException($"{GetType().Name} is used before its Init.");

    /// <summary>False for figures that stand outside a match.</summary>
    protected bool IsInMatch => inGame is not null;

    protected static InGameRandom Random => Match.Random;

    protected static GameModifierTable Tuning => Tables.GameModifier;

    protected IInGameDisplay UiInGame => InGame.UiInGame;

    protected IInGameStage Stage => InGame.Stage;

    public virtual void Init() => inGame = App.Scenes.Get<InGameController>()
        ?? throw new InvalidOperationException($"{GetType().Name} needs the controller of a match in the scene.");
}
