using Swingvale;
using SwingvaleGame;

/// <summary>
/// Handles requests that change something but didn't get a valid response. The server may have processed them all the same, so
/// the game loads the player's data again.
/// </summary>
public sealed partial class SwingvaleWebClient
{
    readonly List<(Action Then, Action? Forgotten)> afterLook = [];

    /// <summary>Requests that got no response at all, so that it isn't known whether the server has processed them.</summary>
    readonly List<Protocol> doubted = [];

    UserDataLoadReq? look;
    bool isDoubtful;

    /// <summary>What the player owned according to the old data, counted just before the new data is applied.</summary>
    IReadOnlyDictionary<(ItemKind Kind, int Id), long>? known;

    public bool IsReloadingData => look is not null;

    /// <summary>Whether the player's data may be out of date. It is loaded again as soon as possible.</summary>
    public bool IsDataOutdated => IsReloadingData || isDoubtful;

    /// <summary>Raised when the player's data has been loaded again, so that screens can update what they show.</summary>
    public event Action DataReloaded = static () => { };

    /// <summary>Raised with items that the player has received although the response with them was lost.</summary>
    public event Action<List<ItemData>> LateRewardsReceived = static _ => { };

    /// <summary>Loads the player's data again, in the background.</summary>
    /// <param name="then">Called when the data is up to date, or can't be loaded at the moment.</param>
    /// <param name="forgotten">
    /// Called instead of <paramref name="then"/> if the game restarts from the title screen before that.
    /// </param>
    public void ReloadPlayerData(Action? then = null, Action? forgotten = null)
    {
        if (then is not null)
            afterLook.Add((then, forgotten));
        if (look is not null)
            return; // requests are processed in order, so the pending response will include all earlier changes
        (look, isDoubtful) = (new(), false);
        if (Global.Instance.UserDataLoad) // each response has data that the others lack
        {
            Request(new ProfileInfoGetReq { Suid = User.Suid });
            Request(new QuestUpdateInfoReq());
            Request(new AchievementsGetReq());
            Request(new FriendInviteRewardInfoReq());
            Request(new MailBoxListGetReq());
            Request(new TournamentInfoGetReq());
            Request(new BattleRoyaleInfoGetReq());
        }
        Request(look, _ => EndLook(isKnown: true), () => EndLook(isKnown: false), showIndicator: false);
    }

    /// <summary>Marks the player's data as possibly out of date. It is loaded again after the next keep-alive response.</summary>
    public void MarkDataOutdated() => isDoubtful = true;

    /// <summary>
    /// Loads the player's data again if it may be out of date, but not during a match or while a reward is shown. Rewards
    /// are displayed relative to the old data.
    /// </summary>
    void TryLookAgain()
    {
        if (isDoubtful && Global.Instance is { IsInMatch: false, IsShowingReward: false })
            ReloadPlayerData();
    }

    /// <summary>
    /// Sends a request once the result of the lost requests is known. Otherwise, a second click on "Buy" could charge the player
    /// twice. If a lost request of the same type was successful after all, the new one is dropped.
    /// </summary>
    void SendAfterLook(Protocol message)
    {
        var isRepeated = doubted.Exists(lost => lost.GetType() == message.GetType());
        ReloadPlayerData(() =>
        {
            if (doubted.Count > 0)
                GiveUpUnsent(message);
            else if (isRepeated && known!.Except(User.CountBelongings()).Any())
                TakeOut(message)?.Fail();
            else
                web!.Request(message);
        });
    }

    void EndLook(bool isKnown)
    {
        look = null;
        isDoubtful |= !isKnown || Global.Instance.IsInMatch; // an entry fee may still be refunded
        if (isKnown)
        {
            var wasLost = doubted.Exists(static change => !IsToldAgain(change));
            doubted.Clear();
            DataReloaded();
            if (wasLost && User.GainsSince(known!) is { Count: > 0 } gains)
                LateRewardsReceived(gains);
        }
        var waiting = afterLook.ToArray();
        afterLook.Clear();
        foreach (var (then, _) in waiting)
            then();
    }

    /// <summary>
    /// Returns whether the server repeats the response until the player has seen it. This is the case at the end of a season.
    /// </summary>
    static bool IsToldAgain(Protocol change) => change is LeagueRankGetReq or GlobalRankEndCheckReq;
}
