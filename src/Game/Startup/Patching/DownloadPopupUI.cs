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
        var frame = new PopupFrame("DownloadPopupUI", 740, 410);
        frame.Close.Hide();
        frame.AddHost();
        var box = frame.Box;
        frame.Root.Attach(new DownloadPopupUI
        {
            Title = frame.Title,
            Contents = [.. Enumerable.Range(0, 3).Select(i => box.Label($"Content{i}", 0, 108 - i * 40, 650, Style.Message))],
            Size = box.Label("Size", 0, -34, 300, Style.Head),
            BtnOkay = box.Button("Okay", 0, -130, ButtonLook.Confirm),
        });
        return frame.Root;
    }
}
