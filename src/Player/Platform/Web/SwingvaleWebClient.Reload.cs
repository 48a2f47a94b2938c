using Swingvale;
using SwingvaleGame;

/// <summary>
/// Loads the player's data again when it may be out of date. For example, the server may have processed a request although the
/// game got no response.
/// </summary>
public sealed partial class SwingvaleWebClient
{
    readonly List<(Action Done, Action? Cancelled)> reloadCallbacks = [];

    /// <summary>Requests without a response that may have changed the player's data on the server.</summary>
    readonly List<Protocol> unconfirmed = [];

    UserDataLoadReq? reloadRequest;
    bool isOutdated;

    /// <summary>How much the player owned of each item before the reload, to find out what is new.</summary>
    IReadOnlyDictionary<(ItemKind Kind, int Id), long>? ownedBefore;

    public bool IsReloadingData => reloadRequest is not null;

    /// <summary>Whether the player's data may be out of date. This is also true while the data is being loaded again.</summary>
    public bool IsDataOutdated => IsReloadingData || isOutdated;

    /// <summary>Raised when the player's data has been loaded again, so that screens can update what they show.</summary>
    public event Action DataReloaded = static () => { };

    /// <summary>Raised with items that the player has received, but hasn't seen yet because a response was lost.</summary>
    public event Action<List<ItemData>> LateRewardsReceived = static _ => { };

    /// <summary>Loads the player's data again, in the background.</summary>
    /// <param name="done">Called when the data is up to date, or can't be loaded at the moment.</param>
    /// <param name="cancelled">Called instead of <c>done</c> if the game first returns to the title screen.</param>
    public void ReloadPlayerData(Action? done = null, Action? cancelled = null)
    {
        if (done is not null)
            reloadCallbacks.Add((done, cancelled));
        if (reloadRequest is not null)
            return; // requests are processed in order, so the pending response will include all earlier changes
        (reloadRequest, isOutdated) = (new(), false);
        if (Global.Instance.UserDataLoad) // after the first load, also reload the data that reloadRequest doesn't include
        {
            Request(new ProfileInfoGetReq { Suid = User.Suid });
            Request(new QuestUpdateInfoReq());
            Request(new AchievementsGetReq());
            Request(new FriendInviteRewardInfoReq());
            Request(new MailBoxListGetReq());
            Request(new TournamentInfoGetReq());
            Request(new BattleRoyaleInfoGetReq());
        }
        Request(reloadRequest, _ => EndReload(isLoaded: true), () => EndReload(isLoaded: false), showIndicator: false);
    }

    /// <summary>Marks the player's data as possibly out of date, so that it is soon loaded again.</summary>
    public void MarkDataOutdated() => isOutdated = true;

    /// <summary>Loads outdated data again, except during a match or while a video, a reward or a result is shown.</summary>
    void ReloadIfOutdated()
    {
        if (isOutdated && Global.Instance is { IsInMatch: false, IsShowingRewardOrResult: false })
            ReloadPlayerData();
    }

    /// <summary>
    /// Loads the player's data again before sending a request, because an earlier request got no response. If the earlier request
    /// was of the same type and the player's belongings have changed, the new request isn't sent. Otherwise, a second click on
    /// "Buy" could charge the player twice.
    /// </summary>
    void SendAfterReload(Protocol message)
    {
        var isRepeated = unconfirmed.Exists(lost => lost.GetType() == message.GetType());
        ReloadPlayerData(() =>
        {
            if (unconfirmed.Count > 0)
                GiveUpUnsent(message);
            else if (isRepeated && ownedBefore!.Except(User.CountBelongings()).Any())
                RemovePending(message)?.Fail();
            else
                web!.Request(message);
        });
    }

    void EndReload(bool isLoaded)
    {
        reloadRequest = null;
        // Data that was loaded during a match is loaded again later, because the server may still refund the entry fee.
        isOutdated |= !isLoaded || Global.Instance.IsInMatch;
        if (isLoaded)
        {
            var wasLost = unconfirmed.Exists(static change => !IsRepeatedByServer(change));
            unconfirmed.Clear();
            DataReloaded();
            if (wasLost && User.GainsSince(ownedBefore!) is { Count: > 0 } gains)
                LateRewardsReceived(gains);
        }
        var waiting = reloadCallbacks.ToArray();
        reloadCallbacks.Clear();
        foreach (var (done, _) in waiting)
            done();
    }

    /// <summary>Returns whether a request can be repeated to get the same response, so that no reward in it is lost.</summary>
    static bool IsRepeatedByServer(Protocol change) => change is LeagueRankGetReq or GlobalRankEndCheckReq;
}
