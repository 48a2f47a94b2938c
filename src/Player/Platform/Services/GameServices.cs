using Engine;

namespace Tamrik;

/// <summary>Steps towards goals that a service keeps for the player. Nothing in the game needs it yet.</summary>
public static class GameServiceAchievements
{
    /// <param name="callback">Called with whether the service has taken it, even when nobody is signed in.</param>
    public static void UnlockAchievement(string id, Action<GameServiceResult> callback) =>
        ProgressAchievement(id, int.MaxValue, callback);

    /// <param name="currentStep">The steps in all, not those that are new.</param>
    public static void ProgressAchievement(string id, int currentStep, Action<GameServiceResult> callback) =>
        GameRecords.Ask(callback, (records, player) =>
        {
            var known = records.AchievementsOf(player).FirstOrDefault(achievement => achievement.Id == id);
            return known.Id is not null
                && (currentStep <= known.Steps || records.Progress(player, id, Math.Min(currentStep, known.Goal) - known.Steps));
        });

    public static void ShowAchievementsUI() => ServiceListPopupUI.Open(
        SysMessageType.Service_Achievements,
        (records, player) => records.AchievementsOf(player).Select(each => ((string?)each.Id, $"{each.Steps}/{each.Goal}")));
}

/// <summary>Boards on which a service lists its players' scores. Nothing in the game needs it yet.</summary>
public static class GameServiceLeaderboards
{
    /// <summary>Parts of a point are cut off.</summary>
    public static void SubmitScore(string id, double score, Action<GameServiceResult> callback) =>
        GameRecords.Ask(callback, (records, player) => records.Submit(player, id, (long)score));

    /// <param name="id">None for a list of all boards, each with its best score.</param>
    public static void ShowLeaderboardUI(string? id = null) => ServiceListPopupUI.Open(
        SysMessageType.Service_Leaderboard,
        (records, _) => id is null
            ? records.Boards.Select(board => ((string?)board, $"{records.Board(board).FirstOrDefault().Score:n0}"))
            : records.Board(id).Select(each => (GameRecords.NameOf(each.PlayerId), $"{each.Score:n0}")));
}

/// <summary>Who the player is at the services, and whom they know there.</summary>
public static class GameServiceSocial
{
    public delegate void OnLoadPlayerInfo(GameServiceResult result, SocialPlayerInfo? player);

    public delegate void OnLoadFriendsList(GameServiceResult result, List<SocialPlayerInfo>? friends);

    static IGameRecords? Records => App.Current.ServiceOrNull<IGameRecords>();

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

    /// <summary>Fills in what is known of a player. A photo that is there isn't loaded again.</summary>
    public static void LoadPlayerInfo(SocialPlayerInfo player, PhotoLoad photoLoad, OnLoadPlayerInfo callback)
    {
        if (!(player.SocialType == SocialType.Facebook ? Account.IsLoggedInFacebook() : IsLoggedIn()))
        {
            callback(GameServiceResult.LoginRequired, player);
            return;
        }
        player.Name ??= long.TryParse(player.Id, out var id) ? GameRecords.NameOf(id) : null;
        if (photoLoad != PhotoLoad.None)
            player.Photo ??= GameRecords.PhotoOf(player.Id);
        callback(player.Name is null ? GameServiceResult.Failed : GameServiceResult.Succeeded, player);
    }

    /// <summary>The friends of the game's service come first, those of the network behind them.</summary>
    public static void LoadFriendsList(OnLoadFriendsList callback)
    {
        var friends = Records is { } records && IsLoggedIn()
            ? records.FriendsOf(Account.SignInServices!.Game.PlayerId).ToList()
            : null;
        if (friends is null || Account.IsLoggedInFacebook())
            LoadFBFriendsList(friends, callback);
        else
            callback(GameServiceResult.Succeeded, friends);
    }

    /// <param name="friends">Known already: those of the network come behind them.</param>
    public static void LoadFBFriendsList(List<SocialPlayerInfo>? friends, OnLoadFriendsList callback)
    {
        if (Records is { } records && Account.IsLoggedInFacebook())
        {
            callback(
                GameServiceResult.Succeeded,
                [.. friends ?? [], .. records.InvitableBy(Account.SignInServices!.Social.PlayerId)]);
        }
        else
        {
            callback(GameServiceResult.LoginRequired, friends);
        }
    }

    /// <summary>Whoever the network knows can be asked to play along.</summary>
    public static void LoadFBInvitableFriendsList(OnLoadFriendsList callback) => LoadFBFriendsList(null, callback);
}
