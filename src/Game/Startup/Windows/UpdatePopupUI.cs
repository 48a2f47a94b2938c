using Engine;
using Tamrik;

/// <summary>There is a newer version of the game: the player may take it, or must.</summary>
public sealed class UpdatePopupUI : Component
{
    public const string Path = "UI/Prefabs/UpdatePopupUI";

    public required Label Contents { get; init; }

    /// <summary>What is new, which may be longer than its frame.</summary>
    public required PageView UpdateContents { get; init; }

    /// <summary>Stands on its lower edge.</summary>
    public required Widget Coach { get; init; }
    public required Button BtnNext { get; init; }
    public required Button BtnUpdate { get; init; }

    /// <param name="callback">Goes on with this version.</param>
    /// <param name="isOption">The player may stay with this version.</param>
    /// <param name="versionInfo">What is new; lines are separated by "|".</param>
    public void Setting(Action callback, bool isOption, string versionInfo)
    {
        Contents.Text = TextManager.GetString(isOption ? StringTag.RequiresAnUpdate2 : StringTag.RequiresAnUpdate1);
        var news = versionInfo.Split('|', StringSplitOptions.RemoveEmptyEntries);
        UpdateContents.Show(new("", "", [.. news.Select(line => new PageBlock(PageBlockKind.Item, line))]));
        CloseUp(UpdateContents.List, UpdateContents.Frame);
        BtnNext.SetActive(isOption);
        BtnNext.Clicked = () =>
        {
            Owner.Destroy();
            callback();
        };
        if (!isOption)
            BtnUpdate.LocalPosition = BtnUpdate.LocalPosition with { X = 0 };
        BtnUpdate.Clicked = () => App.Platform.OpenAddress(Global.Instance.UpdateUrl);
    }

    /// <summary>Little news takes little room.</summary>
    void CloseUp(ScrollList list, Image frame)
    {
        var spare = MathF.Max(0, list.Height - UpdateContents.Length);
        list.Height = list.Frame.Height = list.Height - spare;
        PopupFrame.CloseUp(frame, list, spare);
        Coach.LocalPosition = Coach.LocalPosition with { Y = (Coach.Height - frame.Height) / 2 + UpdatePopupLayout.Edge };
        PopupFrame.CloseUp((Widget)frame.Parent!, frame, spare);
        list.Reset();
    }
}

static class UpdatePopupLayout
{
    /// <summary>Of the frame around the news.</summary>
    public const float Edge = 8;

    const float Width = 840, Height = 584, NewsWidth = 660, ListWidth = 540, NewsHeight = 176, CoachSize = 164;

    [Template(UpdatePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("UpdatePopupUI", Width, Height, hasClose: false);
        frame.Title.Text = TextManager.GetString(StringTag.AppUpdateTitle);
        var box = frame.Box;
        var news = box.Frame("News", 0, 8, NewsWidth + 60, 262, "white", hasSeam: false);
        news.Label(
            "Title", -NewsWidth / 2, 96, NewsWidth, Style.Note, TextManager.GetString(StringTag.Updatedcontent), TextAlign.Left);
        var list = news.AddChild(new ScrollList("List", (ListWidth - NewsWidth) / 2, -22, ListWidth, NewsHeight, depth: 12));
        var coach = news.Sprite("Coach", "", 262, 0, CoachSize, CoachSize);
        coach.SetPicture(PopupFrame.Coach);
        var next = box.Button("Next", -152, -216, ButtonLook.Plain, width: 280);
        next.Caption.Text = TextManager.GetString(StringTag.NotNow);
        var update = box.Button("Update", 152, -216, ButtonLook.Main, width: 280);
        update.Caption.Text = TextManager.GetString(StringTag.GoToUpdate);
        frame.Root.Attach(new UpdatePopupUI
        {
            Contents = box.Label("Words", 0, 200, 640, Style.Message),
            UpdateContents = news.Attach(new PageView { Frame = news, List = list, TextWidth = ListWidth - 12 }),
            Coach = coach,
            BtnNext = next,
            BtnUpdate = update,
        });
        return frame.Root;
    }
}
