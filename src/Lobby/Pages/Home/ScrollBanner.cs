using System.Numerics;
using Engine;

/// <summary>
/// Shows banners for the packages on sale. The banners change automatically. The player can also drag them or use the arrow
/// buttons. A click on a banner opens the packages in the shop.
/// </summary>
public sealed class ScrollBanner : Component, IHomePageElement
{
    public const int MaxBanners = 6;
    const float ChangeBannerTime = 3;

    /// <summary>Scale of the marks that show which banner is visible.</summary>
    const float MarksSize = 0.7f;

    int bannerCount, nowBanner;
    float nowChangeBannerTime;

    public required ScrollList Center { get; init; }
    public required Button[] Items { get; init; }
    public required Image[] Pages { get; init; }

    public required Widget PagesBack { get; init; }

    public required Button PreviousButton { get; init; }
    public required Button BtnNext { get; init; }

    public void Setting()
    {
        bannerCount = 0;
        foreach (var package in Shop.Packages)
        {
            if (bannerCount == MaxBanners || !package.ViewAble())
                continue;
            var path = "Texture/Banner/" + package.Info.ProductResource;
            if (App.Assets.FindPicture(path) is not { } picture)
            {
                Log.Warn($"A package has no banner, because {path} is missing.");
                continue;
            }
            var banner = Items[bannerCount++];
            banner.GetInChildren<Image>()!.Picture = picture;
            banner.GetInChildren<Label>()!.Text = package.Info.ProductName ?? "";
        }
        for (var i = 0; i < Items.Length; i++)
            Items[i].SetActive(i < bannerCount);
        Center.ContentLength = bannerCount * Center.SnapDistance;
        PagesBack.SetActive(bannerCount > 1);
        PagesBack.Width = bannerCount * GaugeWidgetExtensions.PageMarkDistance * MarksSize + 14;
        PreviousButton.SetActive(bannerCount > 1);
        BtnNext.SetActive(bannerCount > 1);
        Owner.SetActive(bannerCount > 0);
        if (bannerCount > 0)
            SetPage(Math.Min(nowBanner, bannerCount - 1), atOnce: true);
    }

    protected override void OnCreated()
    {
        PreviousButton.Clicked = () => SetPage(nowBanner - 1);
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

    /// <summary>Shows a banner. The last banner is followed by the first one.</summary>
    void SetPage(int page, bool atOnce = false)
    {
        nowChangeBannerTime = 0;
        nowBanner = (page + bannerCount) % bannerCount;
        Center.CentreOn(nowBanner, atOnce);
        Pages.ShowPage(nowBanner, bannerCount);
    }

    static void OnClickBanner() => LobbyController.Current?.GoShop(ShopItemType.Package);

    public static ScrollBanner Build(Widget parent, float x, float y)
    {
        const float width = 186, height = 118, step = 196, arrow = 32, marksY = -50;
        var banner = parent.SmallPanel("Banner", x, y, 192, 130, "night");
        var list = banner.AddChild(
            new ScrollList("List", 0, 2, width, height, isHorizontal: true, depth: 1) { SnapDistance = step });
        list.Reset();
        var front = banner.AddChild(new Panel("Front", depth: 2));
        var back = front.Sprite("PagesBack", "chip_night", 0, marksY, 0, 20);
        var pages = front.PageMarks("Pages", 0, marksY, MaxBanners);
        pages[0].Parent!.LocalScale = new Vector3(MarksSize);
        return banner.Attach(new ScrollBanner
        {
            Center = list,
            Items = [.. Enumerable.Range(0, MaxBanners).Select(index => Item(list.Content, index))],
            Pages = pages,
            PagesBack = back,
            PreviousButton = front.RoundButton("Previous", (arrow - width) / 2, marksY, "sun", "sign_back", arrow),
            BtnNext = front.RoundButton("Next", (width - arrow) / 2, marksY, "sun", "sign_next", arrow),
        });

        static Button Item(Widget list, int index)
        {
            var item = list.ClickArea($"{index}", index * step, 0, width, height);
            var contentsArea = new Vector4(0.175f, 0.04f, 0.95f, 1); // the part of the picture that shows the package's contents
            item.AddChild(new Image("Picture", "", 0, 0, width, height) { PictureBox = contentsArea, Corner = 16 });
            item.Label("Name", 0, 42, width - 20, Style.Outlined(17) with { MinScale = 0.6f });
            return item;
        }
    }
}
