using Engine;
using SwingvaleGame;

/// <summary>The row of all ways to play.</summary>
public sealed class LobbyModeSelectUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyModeSelectUI";
    const int Challenge = 0, Duel = 1;

    public required CardCarousel Carousel { get; init; }

    /// <summary>One card for each mode that the game has.</summary>
    public required IReadOnlyList<GameModeItemUI> Items { get; init; }

    /// <summary>The challenge's reward was taken, or has come.</summary>
    public void SetChallengeReward() => Refresh();

    protected override void OnCreated()
    {
        foreach (var item in Items)
        {
            item.BtnPlay.Clicked = () => Choose(item);
            item.LockObject.GetOrAdd<Touchable>().Clicked = () => ShowLock(item);
        }
        Carousel.SetCards(Items.Select(item => (Widget)item.Owner));
    }

    protected override void OnShown()
    {
        Refresh();
        if (UserData.Instance.TourRemainTime.IsOver) // perhaps the next cups have begun meanwhile
            SwingvaleWebClient.Instance.Request(new RemainTimeGetReq(), UserData.Instance.SetRemainTimes, showIndicator: false);
        var remembered = UserData.Instance.IsChallengeReward ? Challenge : Global.Instance.GameModeIndex;
        var place = PlaceOf(remembered);
        Carousel.Open(place >= 0 ? place : PlaceOf(Duel));
    }

    void Refresh()
    {
        var kinds = ModeKind.All.Where(kind => kind.Exists()).ToArray();
        for (var i = 0; i < Items.Count; i++)
            Items[i].Setting(kinds[i]);
    }

    int PlaceOf(int mode) => Items.Index().FirstOrDefault(item => item.Item.Kind.Index == mode, (-1, null!)).Index;

    static void Choose(GameModeItemUI item)
    {
        Global.Instance.GameModeIndex = item.Kind.Index;
        item.Kind.Enter();
    }

    static void ShowLock(GameModeItemUI item)
    {
        item.LockIcon.Rattle();
        UIManager.Instance.CreateDefaultPopup(
            TableManager.Instance.SysMessageTable.GetText(item.Kind.LockText), DefaultPopupUI.ButtonType.OK);
    }
}
