using System.Numerics;
using Engine;

/// <summary>
/// The packages on sale, one banner each. They move on their own, and can be dragged and leafed through; a click opens the
/// packages in the shop.
/// </summary>
public sealed class ScrollBanner : Component, IHomePart
{
    public const int Most = 6;
    const float ChangeBannerTime = 3;

    int bannerCount, nowBanner;
    float nowChangeBannerTime;

    public required ScrollList Center { get; init; }
    public required Button[] Items { get; init; }
    public required Image[] Pages { get; init; }
    public required Button BtnPrev { get; init; }
    public required Button BtnNext { get; init; }

    /// <summary>Nothing on sale leaves the place free.</summary>
    public void Setting()
    {
        bannerCount = 0;
        foreach (var package in Global.Instance.ShopData.Packages)
        {
            if (bannerCount < Most && package.ViewAble()
                && App.Assets.FindPicture("Texture/Banner/" + package.Info.ProductResource) is { } picture)
            {
                var banner = Items[bannerCount++];
                banner.GetBelow<Image>()!.Picture = picture;
                banner.GetBelow<Label>()!.Text = package.Info.ProductName ?? "";
            }
        }
        for (var i = 0; i < Items.Length; i++)
            Items[i].SetActive(i < bannerCount);
        Center.ContentLength = bannerCount * Center.CentringStep;
        BtnPrev.SetActive(bannerCount > 1);
        BtnNext.SetActive(bannerCount > 1);
        Owner.SetActive(bannerCount > 0);
        if (bannerCount > 0)
            SetPage(Math.Min(nowBanner, bannerCount - 1), atOnce: true);
    }

    protected override void OnCreated()
    {
        BtnPrev.Clicked = () => SetPage(nowBanner - 1);
        BtnNext.Clicked = () => SetPage(nowBanner + 1);
        Center.Centred = item =>
        {
            if (item != nowBanner)
                SetPage(item);
        };
        foreach (var item in Items)
            item.Clicked = OnClickBanner;
    }

    protected override void OnFrame()
    {
        if (bannerCount < 2)
            return;
        var isHeld = Array.Exists(Items, static item => item.Touch.IsPressed);
        nowChangeBannerTime = isHeld ? 0 : nowChangeBannerTime + App.Time.Delta;
        if (nowChangeBannerTime > ChangeBannerTime)
            SetPage(nowBanner + 1);
    }

    /// <summary>Behind the last banner comes the first one, and the other way round.</summary>
    void SetPage(int page, bool atOnce = false)
    {
        nowChangeBannerTime = 0;
        nowBanner = (page + bannerCount) % bannerCount;
        Center.CentreOn(nowBanner, atOnce);
        Pages.ShowPage(nowBanner, bannerCount);
    }

    static void OnClickBanner()
    {
        Global.Instance.GoShopItem = ShopItemType.Package;
        LobbyController.Current?.ChangePage(LobbyPage.Shop);
    }

    public static ScrollBanner Build(Widget parent, float x, float y)
    {
        const float width = 198, height = 94, step = 208, arrow = 34, marksY = -66;
        var banner = parent.Group("Banner", x, y, width, height);
        var list = banner.AddChild(
            new ScrollList("List", 0, 0, width, height, isHorizontal: true, depth: 1) { CentringStep = step });
        list.Reset();
        var pages = banner.PageMarks("Pages", 0, marksY, Most);
        pages[0].Parent!.LocalScale = new Vector3(0.8f); // six of them have to stand between the arrows
        return banner.Attach(new ScrollBanner
        {
            Center = list,
            Items = [.. Enumerable.Range(0, Most).Select(place => Item(list.Content, place))],
            Pages = pages,
            BtnPrev = banner.RoundButton("Previous", (arrow - width) / 2, marksY, "sun", "sign_back", arrow),
            BtnNext = banner.RoundButton("Next", (width - arrow) / 2, marksY, "sun", "sign_next", arrow),
        });

        static Button Item(Widget list, int place)
        {
            var item = list.PressArea($"{place}", place * step, 0, width, height);
            item.Sprite("Picture", "", 0, 0, width, height);
            item.Label("Name", 0, 33, width - 20, Style.Lined(17) with { SmallestShare = 0.6f });
            return item;
        }
    }
}
