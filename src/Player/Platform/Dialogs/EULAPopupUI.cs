using Engine;

namespace Tamrik;

/// <summary>
/// Shows the terms of use, which the player can read and accept one by one. The button at the bottom continues. If a required
/// document isn't accepted yet, the button also accepts all documents.
/// </summary>
public sealed class EULAPopupUI : Component
{
    public const string Path = "UI/Prefabs/EULAPopupUI";

    /// <summary>The characters that stand for a line break in titles from the server.</summary>
    const string LineBreak = @"\n";

    IReadOnlyList<EULA.Document> documents = [];
    Action<IReadOnlyList<bool>> onConfirm = static _ => { };

    public required TermsOfUseRow[] Lines { get; init; }
    public required Button ConfirmButton { get; init; }

    bool AreRequiredAccepted => documents.Zip(Lines).All(pair => !pair.First.IsRequired || pair.Second.Check.IsOn);

    public void Setting(IReadOnlyList<EULA.Document> documents, Action<IReadOnlyList<bool>> onConfirm)
    {
        (this.documents, this.onConfirm) = (documents, onConfirm);
        for (var i = 0; i < Lines.Length; i++)
        {
            Lines[i].Owner.SetActive(i < documents.Count);
            if (i >= documents.Count)
                continue;
            var document = documents[i];
            Lines[i].Title.Text = document.Title.Replace(LineBreak, "\n", StringComparison.Ordinal);
            Lines[i].DetailsButton.Clicked = () => SwingvaleDialogController.Instance.OpenEULADetailDialog(
                document.Title.Replace(LineBreak, "", StringComparison.Ordinal), document.Content);
        }
        ShowButton();
    }

    protected override void OnCreated()
    {
        foreach (var line in Lines)
            line.Check.Changed += _ => ShowButton();
        ConfirmButton.Clicked = OnClickConfirm;
        ConfirmButton.Caption.Lines = 1;
    }

    void ShowButton() =>
        ConfirmButton.Caption.Text = AreRequiredAccepted
            ? TextOf(SysMessageType.Common_Next)
            : TextManager.GetString(StringTag.EULAAgreeAll);

    void OnClickConfirm()
    {
        if (!AreRequiredAccepted)
        {
            foreach (var line in Lines)
                line.Check.IsOn = true;
        }
        ConfirmButton.SetUnavailable(true);
        Web.SetIndicator(true);
        onConfirm([.. Lines.Take(documents.Count).Select(line => line.Check.IsOn)]);
    }
}

public sealed class TermsOfUseRow : Component
{
    public required Label Title { get; init; }
    public required Button DetailsButton { get; init; }
    public required Toggle Check { get; init; }
}

static class EULAPopupLayout
{
    const float Width = 600, Height = 516, RowStep = 75, RowWidth = 510;

    [Template(EULAPopupUI.Path)]
    static SceneObject Build()
    {
        var root = new Panel("EULAPopupUI", depth: 10);
        var box = root.Group("Box", 0, -156, Width, Height);
        box.Frame("Back", 0, 0, Width, Height);
        box.Ribbon("Title", 0, Height / 2, Width - 120, SysMessageType.Service_EULA4Title);
        box.FramedLabel(
            "Promise", 0, 192, 0, 42, "ribbon_night", RowWidth - 36, 40, Style.Bold(21, Color.White),
            SysMessageType.Service_PlayForFree);
        box.Label("Content", 0, 138, RowWidth, Style.Message with { Size = 21 }, SysMessageType.Service_Eulaagreeinfo);
        root.Attach(new PopupOpenAnimation { Box = box });
        root.Attach(new EULAPopupUI
        {
            Lines = [.. Enumerable.Range(0, 3).Select(i => Row(box, i))],
            ConfirmButton = box.Button("Confirm", 0, -176, ButtonLook.Main, size: ButtonSize.L, width: 470),
        });
        return root;
    }

    static TermsOfUseRow Row(Widget box, int number)
    {
        var row = box.Group($"Line{number}", 0, 84 - number * RowStep, RowWidth, RowStep);
        if (number > 0)
            row.AddChild(new StitchedDivider("Stitches", 0, RowStep / 2, RowWidth));
        var detail = row.Button("Detail", 62, 0, ButtonLook.Plain, size: ButtonSize.S, width: 164);
        detail.LocalScale = new(0.76f);
        detail.Caption.Style = detail.Caption.Style with { Size = 26 };
        detail.Caption.Text = TextManager.GetString(StringTag.EULADetail);
        return row.Attach(new TermsOfUseRow
        {
            Title = row.Label("Title", -RowWidth / 2, 0, 246, Style.Bold(21, Palette.Ink), "", TextAlign.Left, lines: 2),
            DetailsButton = detail,
            Check = row.Switch("Check", 204, 0),
        });
    }
}
