using Engine;
using G.Network;
using Tamrik;

/// <summary>The popup that asks the player to confirm a download that is required to play.</summary>
public sealed class DownloadPopupUI : Component
{
    public const string Path = "UI/Prefabs/DownloadPopupUI";

    const long MegaByte = 1024 * 1024;

    PatcherAsyncBG.OnConfirm? confirmed;

    public required Label Title { get; init; }
    public required Label[] Contents { get; init; }
    public required Label Size { get; init; }
    public required Button OkButton { get; init; }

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
        OkButton.Caption.Text = TextManager.GetString(StringTag.Okay);
        OkButton.Clicked = OnClickConfirm;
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
        frame.AddHost("Hopper_Carry");
        var box = frame.Box;
        var textStyle = Style.Text with { Size = 23 };
        var last = box.Group("Last", 0, -2, 650, 40);
        last.Attach(new HorizontalStack());
        frame.Root.Attach(new DownloadPopupUI
        {
            Title = frame.Title,
            Contents =
            [
                box.Label("Content0", 0, 88, 650, Style.Bold(30, Palette.OpponentShade)),
                box.Label("Content1", 0, 34, 650, textStyle),
                last.Label("Content2", 0, 0, 0, textStyle),
            ],
            Size = last.Label("Size", 0, 0, 0, Style.Bold(23, Palette.Ink)),
            OkButton = box.Button("Okay", 0, frame.ButtonsY, ButtonLook.Confirm),
        });
        return frame.Root;
    }
}
