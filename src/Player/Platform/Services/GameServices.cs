using Engine;

namespace Tamrik;

/// <summary>The player's achievements, which the game service stores.</summary>
public static class GameServiceAchievements
{
    /// <param name="callback">Called with the result, even if the player isn't signed in.</param>
    public static void UnlockAchievement(string id, Action<GameServiceResult> callback) =>
        ProgressAchievement(id, int.MaxValue, callback);

    /// <param name="currentStep">The total number of completed steps, not only the new ones.</param>
    public static void ProgressAchievement(string id, int currentStep, Action<GameServiceResult> callback) =>
        SocialPlatformClient.RunIfSignedIn(callback, (records, player) =>
        {
            var known = records.GetAchievements(player).FirstOrDefault(achievement => achievement.Id == id);
            return known.Id is not null
                && (currentStep <= known.Steps || records.AddProgress(
                    player, id, Math.Min(currentStep, known.Goal) - known.Steps));
        });

    public static void ShowAchievementsUI() => SocialPlatformListPopupUI.Open(
        SysMessageType.Service_Achievements,
        (records, player) => records.GetAchievements(player).Select(each => ((string?)each.Id, $"{each.Steps}/{each.Goal}")));
}

/// <summary>The leaderboards, which the game service stores.</summary>
public static class GameServiceLeaderboards
{
    /// <summary>Submits a score without its decimals.</summary>
    public static void SubmitScore(string id, double score, Action<GameServiceResult> callback) =>
        SocialPlatformClient.RunIfSignedIn(callback, (records, player) => records.SubmitScore(player, id, (long)score));

    /// <param name="id">The leaderboard, or null for a list of all leaderboards with their best scores.</param>
    public static void ShowLeaderboardUI(string? id = null) => SocialPlatformListPopupUI.Open(
        SysMessageType.Service_Leaderboard,
        (records, _) => id is null
            ? records.LeaderboardIds.Select(board => ((string?)board, $"{records.GetScores(board).FirstOrDefault().Score:n0}"))
            : records.GetScores(id).Select(each => (SocialPlatformClient.GetName(each.PlayerId), $"{each.Score:n0}")));
}

/// <summary>The player's own data and friends at the sign-in services.</summary>
public static class GameServiceSocial
{
    public delegate void OnLoadPlayerInfo(GameServiceResult result, SocialPlayerInfo? player);

    public delegate void OnLoadFriendsList(GameServiceResult result, List<SocialPlayerInfo>? friends);

    static ISocialPlatform? Records => App.Current.ServiceOrNull<ISocialPlatform>();

    public static bool IsLoggedIn() => Account.IsLoggedInGameService();

    public static void LoadMyInfo(PhotoLoad photoLoad, OnLoadPlayerInfo callback)
    {
        var services = Account.SignInServices;
        if (Account.IsLoggedInFacebook())
            LoadPlayerInfo(Describe(services!.Social, SocialType.Facebook), photoLoad, callback);
        else if (IsLoggedIn())
            LoadPlayerInfo(Describe(services!.Game, SocialType.GoogleGameService), photoLoad, callback);
        else
            callback(GameServiceResult.LoginRequired, null);

        static SocialPlayerInfo Describe(ISignInService service, SocialType type) =>
            new() { Id = $"{service.PlayerId}", Name = service.PlayerName, SocialType = type };
    }

    /// <summary>Adds the missing data of a player. A photo that is already loaded isn't loaded again.</summary>
    public static void LoadPlayerInfo(SocialPlayerInfo player, PhotoLoad photoLoad, OnLoadPlayerInfo callback)
    {
        if (!(player.SocialType == SocialType.Facebook ? Account.IsLoggedInFacebook() : IsLoggedIn()))
        {
            callback(GameServiceResult.LoginRequired, player);
            return;
        }
        player.Name ??= long.TryParse(player.Id, out var id) ? SocialPlatformClient.GetName(id) : null;
        if (photoLoad != PhotoLoad.None)
            player.Photo ??= SocialPlatformClient.GetPhoto(player.Id);
        callback(player.Name is null ? GameServiceResult.Failed : GameServiceResult.Succeeded, player);
    }

    /// <summary>Loads the player's friends from the game service, followed by those from the social network.</summary>
    public static void LoadFriendsList(OnLoadFriendsList callback)
    {
        var friends = Records is { } records && IsLoggedIn()
            ? records.GetFriends(Account.SignInServices!.Game.PlayerId).ToList()
            : null;
        if (friends is null || Account.IsLoggedInFacebook())
            LoadFBFriendsList(friends, callback);
        else
            callback(GameServiceResult.Succeeded, friends);
    }

    /// <summary>Loads the players of the social network who can be invited. The result begins with the given friends.</summary>
    /// <param name="friends">Friends that were already loaded, or null.</param>
    public static void LoadFBFriendsList(List<SocialPlayerInfo>? friends, OnLoadFriendsList callback)
    {
        if (Records is { } records && Account.IsLoggedInFacebook())
        {
            callback(
                GameServiceResult.Succeeded,
                [.. friends ?? [], .. records.GetInvitablePlayers(Account.SignInServices!.Social.PlayerId)]);
        }
        else
        {
            callback(GameServiceResult.LoginRequired, friends);
        }
    }

    /// <summary>Loads the players from the social network who can be invited to the game.</summary>
    public static void LoadFBInvitableFriendsList(OnLoadFriendsList callback) => LoadFBFriendsList(null, callback);
}
