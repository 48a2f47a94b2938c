using Engine;

namespace Tamrik;

/// <summary>A popup with an announcement and a link. With a switch, players can hide all announcements for the day.</summary>
public sealed class PromoEventPopupUI : Component
{
    public const string Path = "UI/Prefabs/PromoEventPopupUI";

    public required Button EventButton { get; init; }
    public required Image Picture { get; init; }
    public required Toggle HideTodayToggle { get; init; }

    public static void Open(string imageUrl, string destUrl, Action<bool> onClose) =>
        UIManager.Instance.Create<PromoEventPopupUI>(UIPanelName.Popup, Path)!.Setting(imageUrl, destUrl, onClose);

    /// <param name="imageUrl">The path of a picture in the game, or a web address.</param>
    public void Setting(string imageUrl, string destUrl, Action<bool> onClose)
    {
        if (App.Assets.FindPicture(imageUrl) is { } own)
            Picture.Picture = own;
        else
            _ = Load(imageUrl);
        EventButton.Clicked = () => App.Platform.OpenAddress(destUrl);
        Owner.Get<PopupBase>()!.SetDestroyCallback(() => onClose(HideTodayToggle.IsOn));
    }

    async Task Load(string url)
    {
        var app = App;
        var loaded = await app.Service<WebPictureCache>().Load(url).ConfigureAwait(false);
        app.Post(() =>
        {
            if (!IsDestroyed)
                Picture.Picture = loaded;
        });
    }
}

static class PromoEventPopupLayout
{
    const float Width = 900, Height = 640, PictureWidth = 800, PictureHeight = 460;

    [Template(PromoEventPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PromoEventPopupUI", Width, Height, SysMessageType.Common_Notice);
        var box = frame.Box;
        var button = box.TileButton("EventImage", 0, 24, PictureWidth + 16, PictureHeight + 16, "tile_cream");
        box.Label("Words", 90, -258, 500, Style.Label, TextManager.GetString(StringTag.DoNotShowToday), TextAlign.Right);
        frame.Root.Attach(new PromoEventPopupUI
        {
            EventButton = button,
            Picture = button.Content.Sprite("Picture", "", 0, 2, PictureWidth, PictureHeight),
            HideTodayToggle = box.Switch("Today", 164, -258),
        });
        return frame.Root;
    }
}
