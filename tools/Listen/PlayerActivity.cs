using Engine;

/// <summary>Names the player's activity, such as a duel, to sort the recorded sound.</summary>
static class PlayerActivity
{
    public static string GetCurrent(App app)
    {
        if (app.Scenes.Get<BoxOpenEffectUI>() is not null)
            return "box";
        return ControllerManager.Instance.CurrentState switch
        {
            GameState.InGame => OfMatch(Match.GameMode),
            GameState.Lobby => OfScreen(app.Scenes) ?? "lobby",
            _ => "title",
        };
    }

    static string OfMatch(GameMode mode) => mode switch
    {
        GameMode.PVP => "duel",
        GameMode.BattleRoyale => "royale",
        GameMode.Tournament => "cup",
        GameMode.Challenge => "challenge",
        _ => "lessons",
    };

    /// <summary>
    /// Returns the kind of match that the current lobby screen prepares or shows the result of, or null for other screens.
    /// </summary>
    static string? OfScreen(SceneRunner scenes) =>
        scenes.Get<LobbyBattlePopupUI>() is not null ? "duel"
        : scenes.Get<BattleRoyaleMatchingPopupUI>() is not null || scenes.Get<BattleRoyaleResultPopupUI>() is not null ? "royale"
        : scenes.Get<TournamentMatch>() is not null || scenes.Get<TournamentMatchingPopupUI>() is not null ? "cup"
        : scenes.Get<ChallengePopupUI>() is not null ? "challenge"
        : null;
}
