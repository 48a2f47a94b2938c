using Engine;

/// <summary>Shows the packages on sale one after the other. A click opens them in the shop.</summary>
public sealed class ScrollBanner : Component, IHomePart
{
    public const int Most = 6;
    const float ChangeBannerTime = 3, SlideTime = 0.3f;

    readonly List<string> pictures = [];
    int nowBanner;
    float shownFor;

    public required Button Button { get; init; }

    /// <summary>The banner that is shown, and the one that slides away.</summary>
    public required Image[] Pictures { get; init; }

    public required Image[] Pages { get; init; }

    /// <summary>Nothing on sale leaves the place free.</summary>
    public void Setting()
    {
        pictures.Clear();
        pictures.AddRange(Global.Instance.ShopData.Packages.Where(package => package.ViewAble())
            .Select(package => "Texture/Banner/" + package.Info.ProductResource)
            .Where(picture => App.Assets.FindPicture(picture) is not null).Take(Most));
        Owner.SetActive(pictures.Count > 0);
        if (pictures.Count > 0)
            SetPage(nowBanner, atOnce: true);
    }

    protected override void OnCreated() => Button.Clicked = () =>
    {
        Global.Instance.GoShopItem = ShopItemType.Package;
        LobbyController.Current?.ChangePage(LobbyPage.Shop);
    };

    protected override void OnFrame()
    {
        shownFor = Button.Touch.IsPressed ? 0 : shownFor + App.Time.Delta;
        if (shownFor > ChangeBannerTime && pictures.Count > 1)
            SetPage(nowBanner + 1, atOnce: false);
    }

    void SetPage(int page, bool atOnce)
    {
        shownFor = 0;
        nowBanner = page % pictures.Count;
        var (next, last) = (Pictures[0], Pictures[1]);
        last.Picture = next.Picture;
        next.SetPicture(pictures[nowBanner]);
        if (!atOnce)
        {
            next.Alpha = 0;
            next.FadeTo(1, SlideTime);
        }
        Pages.ShowPage(nowBanner, pictures.Count);
    }

    public static ScrollBanner Build(Widget parent, float x, float y)
    {
        const float width = 198, height = 94;
        var button = parent.AddChild(new Button("Banner", x, y, width, height));
        button.Attach(new ClickSound());
        var last = button.Sprite("Last", "", 0, 0, width, height);
        var next = button.Sprite("Next", "", 0, 0, width, height);
        return button.Attach(
            new ScrollBanner { Button = button, Pictures = [next, last], Pages = button.PageMarks("Pages", 0, -64, Most) });
    }
}
