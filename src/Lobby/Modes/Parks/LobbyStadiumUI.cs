using System.Numerics;
using Engine;
using SwingvaleTable;

/// <summary>The row of ballparks from which duels are started.</summary>
public sealed class LobbyStadiumUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyStadiumUI";

    readonly List<StadiumItemUI> items = [];

    /// <summary>The chosen park when the row was last shown: it stands as it was left until another one is chosen.</summary>
    int choice = -1;

    public required CardCarousel Carousel { get; init; }

    static List<BaseballStadium> Parks => ParkChoice.All;

    /// <summary>Asks the servers how things stand, and shows it.</summary>
    public static void Renew()
    {
        const LobbyPage page = LobbyPage.StadiumSelect;
        PageNews.Ask(page, static () => LobbyController.Current?.GetPage<LobbyStadiumUI>(page)?.ShowAnew());
    }

    /// <summary>Fills all cards again: terms, trophies, rewards and locks may have changed.</summary>
    public override void ShowAnew()
    {
        var parks = Parks;
        for (var i = 0; i < items.Count; i++)
            items[i].Setting(parks[i]);
    }

    protected override void OnCreated()
    {
        foreach (var place in Enumerable.Range(0, Parks.Count))
        {
            var item = App.Scenes.GetTemplate(StadiumItemUI.Path).Create<StadiumItemUI>(Carousel.List.Content);
            item.BtnPlay.Clicked = () => Play(place);
            item.LockObject.GetOrAdd<Touchable>().Clicked = () => ShowLock(item);
            items.Add(item);
        }
        Carousel.Chosen = place => items[place].Press();
        Carousel.Neared = (place, nearness) => items[place].SetNearness(nearness);
        Carousel.SetCards(items.Select(item => (Widget)item.Owner));
        Carousel.Centred = ShowGround;
    }

    protected override void OnShown()
    {
        ShowAnew();
        Carousel.Open(choice == ParkChoice.Index ? Carousel.Current : ParkChoice.Index);
        choice = ParkChoice.Index;
    }

    static void ShowGround(int park) => LobbyController.Current?.BackUI.SetPark(Parks[park].StadiumResource);

    /// <summary>Looks the park up again, since the servers may have changed its terms after the card was made.</summary>
    static void Play(int place)
    {
        if (DuelEntry.Begin(Parks[place]))
            ParkChoice.Index = place;
    }

    static void ShowLock(StadiumItemUI item)
    {
        item.LockIcon.Rattle();
        UIManager.Instance.Tell(SysMessageType.Stadium_PopUpUnlockinfo);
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
