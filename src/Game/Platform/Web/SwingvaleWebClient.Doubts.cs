using Swingvale;
using SwingvaleGame;

/// <summary>
/// A request that changes something got no good answer. The servers may have done everything all the same, so the game asks
/// what the player has now.
/// </summary>
public sealed partial class SwingvaleWebClient
{
    readonly List<Action> afterLook = [];
    UserDataLoadReq? look;
    long? worthBefore;
    bool isDoubtful;

    public bool IsLookingAgain => look is not null;

    /// <summary>The player's data has come again: whatever shows it may be out of date.</summary>
    public event Action Renewed = static () => { };

    /// <summary>Asks for all that the player has, without keeping them waiting.</summary>
    /// <param name="then">Runs when the data is as the servers have it, or can't be had now.</param>
    public void LookAgain(Action? then = null)
    {
        if (then is not null)
            afterLook.Add(then);
        if (look is not null)
            return; // requests go out in a row: the answer will know of everything that was asked before
        look = new();
        if (Global.Instance.UserDataLoad) // each has something that the others don't tell
        {
            Request(new QuestUpdateInfoReq());
            Request(new AchievementsGetReq());
            Request(new FriendInviteRewardInfoReq());
            Request(new MailBoxListGetReq());
            Request(new TournamentInfoGetReq());
            Request(new BattleRoyaleInfoGetReq());
        }
        Request(look, _ => EndLook(isDoubtful: false), () => EndLook(isDoubtful: true), showIndicator: false);
    }

    /// <summary>The line is back: what couldn't be had then can be had now.</summary>
    void TryLookAgain()
    {
        if (isDoubtful)
            LookAgain();
    }

    /// <summary>A reward's answer got lost. Should the reward have come all the same, the player hears of it once.</summary>
    void LookForReward(Protocol request)
    {
        var isReward = Array.Exists(request.GetType().GetInterfaces(), static type =>
            type.IsGenericType && type.GenericTypeArguments[0].IsAssignableTo(typeof(IGrant)));
        if (isReward)
            worthBefore ??= UserData.Instance.Worth;
    }

    void TellReward()
    {
        if (worthBefore < UserData.Instance.Worth && ControllerManager.Instance.CurrentState == GameState.Lobby)
            UIManager.Instance.Tell(SysMessageType.Operation_RewardSafe);
        worthBefore = null;
    }

    void EndLook(bool isDoubtful)
    {
        (look, this.isDoubtful) = (null, isDoubtful);
        if (!isDoubtful)
        {
            Renewed();
            TellReward();
        }
        Action[] waiting = [.. afterLook];
        afterLook.Clear();
        foreach (var then in waiting)
            then();
    }
}
