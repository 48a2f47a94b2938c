using Engine;
using SwingvaleTable;

/// <summary>Announces ballparks and modes that have opened, one after another, on the home page: there players see it.</summary>
public sealed class ParkNews : Component
{
    readonly Queue<BaseballStadium> openStadiumQue = [];
    ContentsOpenNoticeUI? notice;

    /// <summary>Takes over what has opened, and what the last visit was too short for.</summary>
    public void Check()
    {
        User.StadiumNotice.Compare(User.Stadiums);
        foreach (var id in User.StadiumNotice.GetOpenStadium())
        {
            if (Tables.BaseballStadiumTable.Get(id) is { Enable: true } park
                && ContentsOpenNoticeUI.IsAnnounced(park) && !HasWonIn(park) && !openStadiumQue.Contains(park))
            {
                openStadiumQue.Enqueue(park);
            }
        }
        KeepUntold();
    }

    /// <summary>News that players have left before their end come again with the home page.</summary>
    protected override void OnFrame()
    {
        if (notice is not null && LobbyController.Current is not { CurrentPage: LobbyPage.Home })
            Close();
        else if (notice is null && LobbyController.ShowsHome && openStadiumQue.TryPeek(out var park))
            Open(park);
    }

    /// <summary>Whoever presses PLAY before the news are over, and wins there, has found the park already.</summary>
    static bool HasWonIn(BaseballStadium park) =>
        User.Stadiums.Exists(own => own.StadiumId == park.StadiumId && own.Trophy > 0);

    void Open(BaseballStadium park)
    {
        notice = UIManager.Instance.Create<ContentsOpenNoticeUI>(UIPanelName.Default, ContentsOpenNoticeUI.Path)!;
        notice.Setting(park, told: () => Forget(park), gone: Close);
    }

    /// <summary>Whoever has followed the news may still see them when their time is over, and they count as told twice.</summary>
    void Forget(BaseballStadium park)
    {
        if (openStadiumQue.TryPeek(out var first) && first == park)
            openStadiumQue.Dequeue();
        KeepUntold();
    }

    /// <summary>What isn't told to its end comes again with the next visit: this one may end at any moment.</summary>
    void KeepUntold()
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
