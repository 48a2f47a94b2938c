using Engine;
using SwingvaleTable;

/// <summary>Announces ballparks and modes that have opened, one after another, on the home page: there players see it.</summary>
public sealed class ParkNews : Component
{
    readonly Queue<BaseballStadium> openStadiumQue = [];
    ContentsOpenNoticeUI? notice;

    /// <summary>Takes over what has opened since the last visit.</summary>
    public void Check()
    {
        var news = User.StadiumNotice;
        foreach (var id in news.GetOpenStadium())
        {
            if (Tables.BaseballStadiumTable.Get(id) is { Enable: true } park
                && ContentsOpenNoticeUI.IsAnnounced(park))
            {
                openStadiumQue.Enqueue(park);
            }
        }
        news.Reset();
    }

    /// <summary>News that players have left before their end come again with the home page.</summary>
    protected override void OnFrame()
    {
        if (notice is not null && LobbyController.Current is not { CurrentPage: LobbyPage.Home })
            Close();
        else if (notice is null && LobbyController.ShowsHome && openStadiumQue.TryPeek(out var park))
            Open(park);
    }

    void Open(BaseballStadium park)
    {
        notice = UIManager.Instance.Create<ContentsOpenNoticeUI>(UIPanelName.Default, ContentsOpenNoticeUI.Path)!;
        notice.Setting(park, ended: () =>
        {
            openStadiumQue.Dequeue();
            Close();
        });
    }

    void Close()
    {
        notice?.Owner.Destroy();
        notice = null;
    }
}
