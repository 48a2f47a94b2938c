using Engine;

/// <summary>The lobby's home page, with the player's batter, the available rewards and a panel for starting a duel.</summary>
public sealed class LobbyHomeUI : LobbyBaseUI, IResumeHandler
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyHomeUI";
    const float WatchPeriod = 1;

    IHomePageElement[] parts = [];

    public required BatterModelView Batter { get; init; }
    public required DuelStartPanel Card { get; init; }
    public required SelectedBallButton Ball { get; init; }
    public required FriendRewardTile Friends { get; init; }
    public required MissionButton Missions { get; init; }

    /// <summary>Updates everything on the page except the batter.</summary>
    public void Setting()
    {
        Card.Setting();
        foreach (var part in parts)
            part.Setting();
    }

    public override void OnPlayerDataChanged()
    {
        Setting();
        Batter.Refresh(User.GetCurrentBatterCard());
    }

    public void OnApplicationResume() => Setting();

    public void CheckGetBoxAni()
    {
        foreach (var part in parts)
            part.PlayGetAni();
    }

    protected override void OnShown()
    {
        parts = [.. Owner.GetAllInChildren<IHomePageElement>()];
        Batter.Show(User.GetCurrentBatterCard());
        Setting();
        StartCoroutine(Watch());
    }

    /// <summary>Updates some parts of the page once a second, because responses from the servers can change their data.</summary>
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
