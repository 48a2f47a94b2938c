using Engine;
using G.Network;
using Tamrik;

/// <summary>Tells how much there is to load before the game begins. There is no way round it.</summary>
public sealed class DownloadPopupUI : Component
{
    public const string Path = "UI/Prefabs/DownloadPopupUI";

    const long MegaByte = 1024 * 1024;

    PatcherAsyncBG.OnConfirm? confirmed;

    public required Label Title { get; init; }
    public required Label[] Contents { get; init; }
    public required Label Size { get; init; }
    public required Button BtnOkay { get; init; }

    public void Setting(long fileSize, PatcherAsyncBG.OnConfirm callback)
    {
        confirmed = callback;
        Size.Text = $"{fileSize / MegaByte}MB";
    }

    protected override void OnCreated()
    {
        Title.Text = TextManager.GetString(StringTag.Common_Notice);
        Contents[0].Text = TextManager.GetString(StringTag.DownloadAssetMessage1);
        Contents[1].Text = TextManager.GetString(StringTag.DownloadAssetMessage2);
        Contents[2].Text = TextManager.GetString(StringTag.DownloadAssetMessage3);
        BtnOkay.Caption.Text = TextManager.GetString(StringTag.Okay);
        BtnOkay.Clicked = OnClickConfirm;
    }

    void OnClickConfirm()
    {
        confirmed?.Invoke();
        Owner.Destroy();
    }
}

static class DownloadPopupLayout
{
    [Template(DownloadPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("DownloadPopupUI", 740, 360);
        frame.Close.Hide();
        frame.AddHost();
        var box = frame.Box;
        var last = box.Group("Last", 0, 0, 650, 40);
        last.Attach(new LineUp());
        frame.Root.Attach(new DownloadPopupUI
        {
            Title = frame.Title,
            Contents =
            [
                box.Label("Content0", 0, 90, 650, Style.Message), box.Label("Content1", 0, 50, 650, Style.Message),
                last.Label("Content2", 0, 0, 0, Style.Message),
            ],
            Size = last.Label("Size", 0, 0, 0, Style.Heavy(30, Palette.TangerineShade)),
            BtnOkay = box.Button("Okay", 0, frame.ButtonsY, ButtonLook.Confirm),
        });
        return frame.Root;
    }
}
