using Swingvale;
using SwingvaleGame;

/// <summary>
/// A request that changes something got no good answer. The servers may have done everything all the same, so the game asks
/// what the player has now.
/// </summary>
public sealed partial class SwingvaleWebClient
{
    readonly List<(Action Then, Action? Forgotten)> afterLook = [];

    /// <summary>Changes that got no answer at all: nobody knows yet whether the servers have made them.</summary>
    readonly List<Protocol> doubted = [];

    UserDataLoadReq? look;
    bool isDoubtful;

    /// <summary>Taken just before the servers' word is taken over: what the player had as far as they know.</summary>
    IReadOnlyDictionary<(ItemKind Kind, int Id), long>? known;

    public bool IsLookingAgain => look is not null;

    /// <summary>What the game shows may be out of date; it looks as soon as it can.</summary>
    public bool IsInDoubt => IsLookingAgain || isDoubtful;

    /// <summary>The player's data has come again: whatever shows it may be out of date.</summary>
    public event Action Renewed = static () => { };

    /// <summary>Gets what a lost answer should have brought, when the player has it all the same.</summary>
    public event Action<List<ItemData>> Arrived = static _ => { };

    /// <summary>Asks for all that the player has, without keeping them waiting.</summary>
    /// <param name="then">Runs when the data is as the servers have it, or can't be had now.</param>
    /// <param name="forgotten">Takes its place when the game starts over before.</param>
    public void LookAgain(Action? then = null, Action? forgotten = null)
    {
        if (then is not null)
            afterLook.Add((then, forgotten));
        if (look is not null)
            return; // requests go out in a row: the answer will know of everything that was asked before
        (look, isDoubtful) = (new(), false);
        if (Global.Instance.UserDataLoad) // each has something that the others don't tell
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

    /// <summary>The servers may still change something by themselves: the game looks with the next sign of life.</summary>
    public void LookSoon() => isDoubtful = true;

    /// <summary>
    /// The line is back: what couldn't be had then can be had now. What the player is just being shown counts from what they had
    /// before it, and would be out of step.
    /// </summary>
    void TryLookAgain()
    {
        if (isDoubtful && Global.Instance is { IsInMatch: false, IsShowingGain: false })
            LookAgain();
    }

    /// <summary>
    /// After a change of unknown outcome the next one waits until the game has looked: "buy", pressed again, would buy twice. If
    /// the first has come true, the same isn't asked once more: the player hears of it and decides again.
    /// </summary>
    void SendAfterLook(Protocol message)
    {
        var isRepeated = doubted.Exists(lost => lost.GetType() == message.GetType());
        LookAgain(() =>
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
        isDoubtful |= !isKnown || Global.Instance.IsInMatch; // the fee of a match that is only looked for can come back
        if (isKnown)
        {
            var wasLost = doubted.Exists(static change => !IsToldAgain(change));
            doubted.Clear();
            Renewed();
            if (wasLost && User.GainsSince(known!) is { Count: > 0 } gains)
                Arrived(gains);
        }
        var waiting = afterLook.ToArray();
        afterLook.Clear();
        foreach (var (then, _) in waiting)
            then();
    }

    /// <summary>The servers tell a season's end, and what it brings, until the player has seen it.</summary>
    static bool IsToldAgain(Protocol change) => change is LeagueRankGetReq or GlobalRankEndCheckReq;
}
