using Engine;
using SwingvaleTable;

/// <summary>Announces ballparks and modes that have opened, one after another, even while pages change.</summary>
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
        if (notice is null)
            ShowNext();
    }

    void ShowNext()
    {
        if (!openStadiumQue.TryDequeue(out var park))
        {
            notice?.Owner.Destroy();
            notice = null;
            return;
        }
        notice ??= UIManager.Instance.Create<ContentsOpenNoticeUI>(UIPanelName.Default, ContentsOpenNoticeUI.Path)!;
        notice.Setting(park, ended: ShowNext);
    }
}
