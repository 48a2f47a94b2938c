using System.Numerics;
using Engine;

namespace Tamrik;

/// <summary>Shows a section of a page in a scrollable list.</summary>
public sealed class WebPageView : Component
{
    const float Above = 10, ItemIndent = 44, AboveSmallPrint = 26;

    /// <summary>Horizontal position of the text beside the character's picture.</summary>
    const float BesideHost = 154;

    /// <summary>Horizontal position of the text beside the list of sections.</summary>
    const float BesideSubjects = -20;

    static readonly TextStyle heading = Style.HeadDark;
    static readonly TextStyle subheading = Style.Bold(26, Palette.OpponentShade);
    static readonly TextStyle motto = subheading with { Size = 30 };
    static readonly TextStyle bodyText = new(21, Palette.Ink) { LineHeight = 1.6f, FillsLines = true };
    static readonly TextStyle largeText = bodyText with { Size = 25, LineHeight = 1.4f, FillsLines = false };
    static readonly TextStyle smallPrint = bodyText with { Size = 18, LineHeight = 1.5f, Color = Palette.Night };

    float nextY;
    bool isWide;

    public required Image Frame { get; init; }
    public required ScrollList List { get; init; }

    /// <summary>The picture of the character beside the text, on pages without a list of sections.</summary>
    public CoachPortrait? Host { get; init; }

    /// <summary>Fades out the last visible line while the page continues below it.</summary>
    public ScrollEdgeFade? BottomFade { get; init; }

    public float TextWidth { get; init; } = 664;

    public float Gap { get; init; } = 28;

    public float Length => List.ContentLength;

    public Action<string> LinkClicked { get; set; } = static _ => { };

    public void SetWide(bool isWide)
    {
        this.isWide = isWide;
        var width = isWide ? 1076 : 772;
        Frame.Width = width;
        Frame.LocalPosition = Frame.LocalPosition with { X = isWide ? 0 : 174 };
        Host?.Owner.SetActive(isWide);
        foreach (var part in new Widget?[] { List, BottomFade })
            part?.LocalPosition = part.LocalPosition with { X = isWide ? BesideHost : BesideSubjects };
    }

    public void SetHeight(float height)
    {
        const float margin = 60;
        Frame.Height = height;
        List.Height = List.Frame.Height = height - margin;
        BottomFade?.LocalPosition = BottomFade.LocalPosition with { Y = (margin - height + BottomFade.Height) / 2 };
        Host?.SetHeight(height - 34);
        List.Reset();
    }

    public void Clear()
    {
        foreach (var block in List.Content.Children.ToArray())
            block.DestroyImmediate();
        nextY = Above;
        List.ContentLength = 0;
        List.Reset();
    }

    public void Show(WebPageSection section)
    {
        Clear();
        foreach (var block in section.Blocks)
            Add(block);
        List.ContentLength = nextY;
    }

    void Add(WebPageElement block)
    {
        switch (block.Kind)
        {
            case WebPageElementKind.Heading: Write(block.Text, heading); break;
            case WebPageElementKind.Subheading: Write(block.Text, isWide ? motto : subheading); break;
            case WebPageElementKind.Paragraph: Write(block.Text, isWide ? largeText : bodyText); break;
            case WebPageElementKind.SmallPrint:
                nextY += AboveSmallPrint;
                Write(block.Text, smallPrint);
                break;
            case WebPageElementKind.Item when block.Target.Length > 0: AddWithIcon(block); break;
            case WebPageElementKind.Item:
                List.Content.Sprite("Ball", "knob_ball", 18 - TextWidth / 2, -nextY - 11, 28, 28);
                Write(block.Text, bodyText, ItemIndent);
                break;
            case WebPageElementKind.Link: AddLink(block); break;
            case WebPageElementKind.Picture when block.Text == "host": Host?.Coach.SetPicture(block.Target); break;
            case WebPageElementKind.Picture: AddPicture(block); break;
        }
    }

    void AddWithIcon(WebPageElement block)
    {
        const float size = 84, indent = size + 26, gap = 18;
        var icon = List.Content.Sprite("Icon", block.Target, size / 2 - TextWidth / 2, 0, size, size);
        var top = nextY;
        var label = Write(block.Text, largeText, indent);
        var height = MathF.Max(size, label.Height);
        icon.LocalPosition = icon.LocalPosition with { Y = -top - height / 2 };
        label.LocalPosition = label.LocalPosition with { Y = -top - (height - label.Height) / 2 };
        nextY = top + height + gap;
    }

    /// <summary>Adds a picture of a ballpark. Some pages show players or the strike zone in front of it.</summary>
    void AddPicture(WebPageElement block)
    {
        const float wholePark = 264, lawn = 180;
        var isSwing = block.Text == "swing";
        var height = isSwing ? lawn : wholePark;
        var window = List.Content.CroppedPicture("Picture", 0, -nextY - height / 2, TextWidth, height);
        window.Show(block.Target);
        if (isSwing)
        {
            window.Owner.Sprite("Zone", "strike_zone", 0, 0, 148, 163);
            window.Owner.Sprite("Circle", "hit_circle", 20, -12, 94, 94);
            window.Owner.Sprite("Mark", "ball_point", 20, -12, 52, 52);
        }
        else if (block.Text == "players")
        {
            AddPlayers(window, "Left", -190);
            AddPlayers(window, "Right", 190);
        }
        nextY += height + Gap;
    }

    static void AddPlayers(CroppedPicture window, string side, float x)
    {
        const float size = 250;
        var players = window.Owner.Sprite(side, "", x, window.GetFigureY(size), size, size);
        players.SetPicture("Texture/Title/Players" + side);
        players.PictureBox = new(0, 0.24f, 1, 0.83f);
        window.Outline.MoveToFront();
    }

    Label Write(string text, TextStyle style, float indent = 0)
    {
        var label = List.Content.Label(
            "Words", indent - TextWidth / 2, -nextY, TextWidth - indent, style, text, TextAlign.Left, lines: 100);
        label.Pivot = new Vector2(0, 1);
        label.Height = label.PrintedSize.Y;
        nextY += label.Height + Gap;
        return label;
    }

    void AddLink(WebPageElement block)
    {
        const float width = 320;
        var x = isWide ? 0 : (width - TextWidth) / 2;
        var button = List.Content.Button("Link", x, 0, ButtonLook.Plain, size: ButtonSize.S, width: width);
        button.LocalPosition = button.LocalPosition with { Y = -nextY - button.Height / 2 };
        button.Caption.Text = block.Text;
        button.Clicked = () => LinkClicked(block.Target);
        nextY += button.Height + Gap;
    }
}
