/*
 * Prepares the shared player, then opens a profile window as the scene starts: the player's own
 * for "own" and "picture", otherwise one with made-up figures, where each state except "other"
 * shows the newcomer.
 */
using Engine;
using Swingvale;

/// <summary>Profiles: "own", "other", "newcomer", and the choice of a "picture".</summary>
static class ProfileScene
{
    [Scene("Browser/Profile/{state}")]
    static SceneObject Build(string state)
    {
        SocialStage.Prepare();
        return SocialStage.Scene("Profile", () =>
        {
            if (state is "own" or "picture")
            {
                ProfilePopupUI.OpenOwn();
                if (state == "picture")
                    UIManager.Instance.Create<PhotoChangePopupUI>(UIPanelName.Popup, PhotoChangePopupUI.Path)!.Setting(null);
                return;
            }
            var profile = state == "other"
                ? SocialStage.Profile("Wren", LeagueGrade.World3, 9120, previousRank: 2)
                : SocialStage.Profile("Tobi", LeagueGrade.Rookie, 0, previousRank: 0);
            // Profile needs the name of an existing batter to look up its ids, so a different
            // nickname can only be set afterwards. Twelve wide letters strain the layout.
            profile.Nickname = state == "other" ? "WWWWWWWWWWWW" : "Tobi";
            UIManager.Instance.Create<ProfilePopupUI>(UIPanelName.Popup, ProfilePopupUI.Path)!.Setting(profile, isOwn: false);
        });
    }
}
