using Engine;
using SwingvaleTable;

/// <summary>Announces newly opened ballparks and game modes, one after another, while the home page is shown.</summary>
public sealed class UnlockAnnouncements : Component
{
    readonly Queue<BaseballStadium> openStadiumQue = [];
    ContentsOpenNoticeUI? notice;

    /// <summary>Adds newly opened ballparks to the queue, together with those whose announcement is still missing.</summary>
    public void Check()
    {
        User.StadiumNotice.FindNewStadiums(User.Stadiums);
        foreach (var id in User.StadiumNotice.GetOpenStadium())
        {
            if (Tables.BaseballStadiumTable.Get(id) is { Enable: true } park
                && ContentsOpenNoticeUI.IsAnnounced(park) && !HasTrophiesFrom(park) && !openStadiumQue.Contains(park))
            {
                openStadiumQue.Enqueue(park);
            }
        }
        SaveQueue();
    }

    /// <summary>
    /// Shows the next announcement, or closes the current one if the player leaves the home page. An interrupted announcement is
    /// shown again when the player returns.
    /// </summary>
    protected override void OnFrame()
    {
        if (notice is not null && LobbyController.Current is not { CurrentPage: LobbyPage.Home })
            Close();
        else if (notice is null && LobbyController.IsHomeVisible && openStadiumQue.TryPeek(out var park))
            Open(park);
    }

    /// <summary>Returns whether the player has won trophies in a ballpark, and therefore knows it already.</summary>
    static bool HasTrophiesFrom(BaseballStadium park) =>
        User.Stadiums.Exists(own => own.StadiumId == park.StadiumId && own.Trophy > 0);

    void Open(BaseballStadium park)
    {
        notice = UIManager.Instance.Create<ContentsOpenNoticeUI>(UIPanelName.Default, ContentsOpenNoticeUI.Path)!;
        notice.Setting(park, told: () => RemoveFromQueue(park), gone: Close);
    }

    /// <summary>Removes an announced ballpark from the queue.</summary>
    void RemoveFromQueue(BaseballStadium park)
    {
        if (openStadiumQue.TryPeek(out var first) && first == park)
            openStadiumQue.Dequeue();
        SaveQueue();
    }

    /// <summary>Saves the queue, because the player can leave the lobby before all ballparks have been announced.</summary>
    void SaveQueue()
    {
        User.StadiumNotice.Reset();
        if (openStadiumQue.Count > 0)
            User.StadiumNotice.AddOpenStadiums(openStadiumQue.Select(static park => park.StadiumId));
    }

    void Close()
    {
        notice?.Owner.Destroy();
        notice = null;
    }
}
