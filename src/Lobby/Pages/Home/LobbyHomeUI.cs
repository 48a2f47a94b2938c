using Engine;

/// <summary>The lobby's first page: the player's own batter, what waits to be taken, and the way into a duel.</summary>
public sealed class LobbyHomeUI : LobbyBaseUI, IResumes
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyHomeUI";
    const float WatchPeriod = 1;

    IHomePart[] parts = [];

    public required BatterView Batter { get; init; }
    public required PlayCard Card { get; init; }
    public required BallInUse Ball { get; init; }
    public required FriendTile Friends { get; init; }
    public required MissionTicket Missions { get; init; }

    /// <summary>Shows everything as it is now.</summary>
    public void Setting()
    {
        Card.Setting();
        foreach (var part in parts)
            part.Setting();
    }

    public override void ShowAnew()
    {
        Setting();
        Batter.Renew(User.GetCurrentBatterCard());
    }

    public void OnApplicationResume() => Setting();

    /// <summary>Lets boxes and stars that came since the last time arrive.</summary>
    public void CheckGetBoxAni()
    {
        foreach (var part in parts)
            part.PlayGetAni();
    }

    protected override void OnShown()
    {
        parts = [.. Owner.AllBelow<IHomePart>()];
        Batter.Show(User.GetCurrentBatterCard());
        Setting();
        StartRoutine(Watch());
    }

    /// <summary>What answers may have changed in the meantime shows without leaving the page.</summary>
    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(WatchPeriod);
            Ball.Setting();
            Friends.Setting();
            Missions.Setting();
            Card.SetRewardAble();
            Card.SetPlayEffect();
        }
    }
}
