using Engine;

/// <summary>The base class of components in a match. It gives access to the controller, the HUD and the stage.</summary>
public abstract class InGameMember : Component
{
    InGameController? inGame;

    public InGameController InGame => inGame
        ?? throw new InvalidOperationException($"Init must be called before {GetType().Name} is used.");

    /// <summary>Whether the component is part of a match. Figures are also shown in menus.</summary>
    protected bool IsInMatch => inGame is not null;

    protected static InGameRandom Random => Match.Random;

    protected static GameModifierTable Tuning => Tables.GameModifier;

    protected IMatchHud UiInGame => InGame.UiInGame;

    protected IMatchPresentation Stage => InGame.Stage;

    public virtual void Init() => inGame = App.Scenes.Get<InGameController>()
        ?? throw new InvalidOperationException($"{GetType().Name} only works in a scene with a match controller.");
}
