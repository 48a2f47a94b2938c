using System.Numerics;
using Engine;
using SwingvaleTable;

/// <summary>The lobby page on which the player chooses the ballpark for a duel.</summary>
public sealed class LobbyStadiumUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyStadiumUI";

    readonly List<StadiumItemUI> items = [];

    /// <summary>The index of the ballpark that was selected when this page was last shown.</summary>
    int lastPark = -1;

    public required CardCarousel Carousel { get; init; }

    static List<BaseballStadium> Parks => ParkSelection.All;

    /// <summary>Requests the current state of all ballparks from the server and shows it.</summary>
    public static void Renew()
    {
        const LobbyPage page = LobbyPage.StadiumSelect;
        GameModePageLoader.Load(page, static () => LobbyController.Current?.GetPage<LobbyStadiumUI>(page)?.OnPlayerDataChanged());
    }

    public override void OnPlayerDataChanged()
    {
        var parks = Parks;
        for (var i = 0; i < items.Count; i++)
            items[i].Setting(parks[i]);
    }

    protected override void OnCreated()
    {
        foreach (var index in Enumerable.Range(0, Parks.Count))
        {
            var item = App.Scenes.GetTemplate(StadiumItemUI.Path).Create<StadiumItemUI>(Carousel.List.Content);
            item.PlayButton.Clicked = () => Play(index);
            item.LockObject.GetOrAdd<Touchable>().Clicked = () => ShowLock(item);
            items.Add(item);
        }
        Carousel.CurrentClicked = index => items[index].Press();
        Carousel.NearnessChanged = (index, nearness) => items[index].SetNearness(nearness);
        Carousel.SetCards(items.Select(item => item.Widget));
        Carousel.CurrentChanged = ShowBackground;
    }

    protected override void OnShown()
    {
        OnPlayerDataChanged();
        Carousel.Open(lastPark == ParkSelection.Index ? Carousel.Current : ParkSelection.Index);
        lastPark = ParkSelection.Index;
    }

    static void ShowBackground(int park) => LobbyController.Current?.BackUI.SetPark(Parks[park].StadiumResource);

    /// <summary>Starts a duel in a ballpark, and remembers the ballpark as the last chosen one.</summary>
    static void Play(int index)
    {
        if (DuelLauncher.Begin(Parks[index]))
            ParkSelection.Index = index;
    }

    static void ShowLock(StadiumItemUI item)
    {
        item.LockIcon.Rattle();
        UIManager.Instance.ShowMessage(SysMessageType.Stadium_PopUpUnlockinfo);
    }
}

static class LobbyStadiumLayout
{
    [Template(LobbyStadiumUI.Path)]
    static SceneObject Build()
    {
        var page = new Panel("LobbyStadiumUI");
        page.Attach(new LobbyStadiumUI
        {
            Carousel = page.Carousel("Parks", 10, new(StadiumItemLayout.Width, StadiumItemLayout.Height), 536, size: 0.97f),
        });
        return page;
    }
}
