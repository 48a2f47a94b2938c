using Engine;
using Tamrik;

/// <summary>The popup about a new version of the game. The update can be optional or required.</summary>
public sealed class UpdatePopupUI : Component
{
    public const string Path = "UI/Prefabs/UpdatePopupUI";

    public required PopupFrame Frame { get; init; }
    public required Label Contents { get; init; }

    /// <summary>The list of changes. Long lists can be scrolled.</summary>
    public required WebPageView UpdateContents { get; init; }

    /// <summary>A picture of the coach, as high as the texts and buttons beside it.</summary>
    public required CoachPortrait Coach { get; init; }
    public required Button BtnNext { get; init; }
    public required Button BtnUpdate { get; init; }

    /// <param name="callback">Called when the player continues with the current version.</param>
    /// <param name="isOption">Whether the player can continue with the current version.</param>
    /// <param name="versionInfo">The changes, with lines separated by "|".</param>
    public void Setting(Action callback, bool isOption, string versionInfo)
    {
        Contents.Text = TextManager.GetString(isOption ? StringTag.RequiresAnUpdate2 : StringTag.RequiresAnUpdate1);
        var changes = versionInfo.Split('|', StringSplitOptions.RemoveEmptyEntries);
        UpdateContents.Show(new("", "", [.. changes.Select(line => new WebPageElement(WebPageElementKind.Item, line))]));
        ShrinkToFit(UpdateContents.List, UpdateContents.Frame);
        Coach.Owner.LocalPosition = Coach.Owner.LocalPosition with { Y = UpdatePopupLayout.ParkY };
        Coach.SetHeight(Frame.Box.Height - UpdatePopupLayout.AroundPark);
        BtnNext.SetActive(isOption);
        BtnNext.Clicked = () =>
        {
            Owner.Destroy();
            callback();
        };
        if (!isOption)
            BtnUpdate.LocalPosition = BtnUpdate.LocalPosition with { X = UpdatePopupLayout.Column };
        BtnUpdate.Clicked = () => App.Platform.OpenAddress(Global.Instance.UpdateUrl);
    }

    void ShrinkToFit(ScrollList list, Image news)
    {
        var spare = MathF.Max(0, list.Height - UpdateContents.Length);
        list.Height = list.Frame.Height = list.Height - spare;
        PopupFrame.ReduceHeight(news, list, spare);
        Frame.ReduceHeight(news, spare);
        list.Reset();
    }
}

static class UpdatePopupLayout
{
    /// <summary>X position of the centre of the texts and buttons beside the picture of the coach.</summary>
    public const float Column = 146;

    /// <summary>Total space above and below the picture of the coach.</summary>
    public const float AroundPark = 108;

    /// <summary>Y position of the picture of the coach.</summary>
    public const float ParkY = -14;

    const float Width = 1000, Height = 556, NewsWidth = 600, NewsHeight = 176;

    [Template(UpdatePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("UpdatePopupUI", Width, Height, hasClose: false);
        frame.Title.Text = TextManager.GetString(StringTag.AppUpdateTitle);
        var box = frame.Box;
        var news = box.Frame("News", Column, 12, NewsWidth, 258, "white", hasSeam: false);
        const float textWidth = NewsWidth - 56;
        news.Label(
            "Title", -textWidth / 2, 94, textWidth, Style.Note, TextManager.GetString(StringTag.Updatedcontent), TextAlign.Left);
        var list = news.AddChild(new ScrollList("List", 0, -22, textWidth, NewsHeight, depth: 12));
        var next = box.Button("Next", Column - 152, -192, ButtonLook.Plain, width: 280);
        next.Caption.Text = TextManager.GetString(StringTag.NotNow);
        var update = box.Button("Update", Column + 152, -192, ButtonLook.Main, width: 280);
        update.Caption.Text = TextManager.GetString(StringTag.GoToUpdate);
        frame.Root.Attach(new UpdatePopupUI
        {
            Frame = frame,
            Contents = box.Label(
                "Words", Column, 186, NewsWidth + 20, Style.Message with { Size = 22, LineHeight = 1.3f }, lines: 2),
            UpdateContents = news.Attach(new WebPageView { Frame = news, List = list, TextWidth = textWidth, Gap = 24 }),
            Coach = box.CoachInPark(-322, ParkY, 272, Height - AroundPark, coachSize: 270),
            BtnNext = next,
            BtnUpdate = update,
        });
        return frame.Root;
    }
}
