using System.Numerics;
using Engine;

/// <summary>
/// The coach's picture and speech bubble. In the lobby, they are in one of the lower corners. In a match, they are on the side of
/// the screen that the batter leaves free. During a match, texts with buttons are shown in a panel at the bottom of this side, so
/// that the field and the scores stay visible.
/// </summary>
public sealed class CoachSpeechBubble : Component
{
    /// <summary>Size of the coach's picture, including its frame.</summary>
    public const float CoachWidth = 176, CoachHeight = 198;

    /// <summary>Horizontal distance from the edge of the window to the coach's centre.</summary>
    const float CoachX = 108;

    /// <summary>Horizontal distance from the edge of the window to a speech bubble beside the coach.</summary>
    const float BesideCoach = 226;

    /// <summary>Height of the coach's centre above the bottom of the window.</summary>
    const float CoachY = 116;

    /// <summary>Height of the coach's mouth above the bottom of the window.</summary>
    const float Mouth = CoachY + 92;

    /// <summary>Height of a speech bubble above the bottom of the window, if the bubble is above the coach.</summary>
    const float AboveCoach = CoachY + CoachHeight + 20;

    /// <summary>Height of a speech bubble above the bottom of the window, if the bubble is beside the coach.</summary>
    const float AboveMenu = 190;

    const float Edge = 20, Gap = 24, TailOut = 9;
    const float MinWidth = 350, MaxWidth = 560, MaxHeight = 250, PadX = 30, PadY = 26, TitleRoom = 8;
    const float ButtonRow = 82, ButtonGap = 26, TaskGap = 16;

    public const float PortraitWidth = 112, PortraitHeight = 150;
    const float BesidePortrait = 18;

    /// <summary>Horizontal distance of the coach from the centre of the window during a match.</summary>
    const float BesideZone = 410;

    const int Parts = 4;

    /// <summary>The space that the aiming circle needs on each side of the window's centre.</summary>
    const float CircleEnd = 218;

    TutorialInstruction? instruction;

    /// <summary>The coach's picture, which isn't part of the speech bubble.</summary>
    public required Widget Coach { get; init; }

    public required Widget Portrait { get; init; }

    public required Widget Back { get; init; }
    public required Label TextLabel { get; init; }

    /// <summary>The first line of a text with several lines, in larger letters. It is a heading or a short instruction.</summary>
    public required Label TaskLabel { get; init; }
    public required Button Next { get; init; }
    public required Button Skip { get; init; }
    public required Widget Tail { get; init; }

    public required Label Part { get; init; }

    public bool IsInPlay { get; set; }

    public void Show(TutorialInstruction next, Vector4 place)
    {
        instruction = next;
        var lines = next.FullText.Split('\n', 2);
        TaskLabel.SetActive(lines.Length > 1);
        (TaskLabel.Text, TextLabel.Text) = (lines[0], lines[^1]);
        Next.SetActive(next.Next is not null);
        Next.Caption.Show(
            IsInPlay && next.Skip is not null ? SysMessageType.Practice_Again : SysMessageType.Common_Next);
        Skip.SetActive(next.Skip is not null);
        Part.Parent!.SetActive(next.Exercise > 0);
        Part.Text = $"{next.Exercise}/{Parts}";
        Follow(place);
        Back.Appear();
    }

    public void Follow(Vector4 place)
    {
        var (right, floor) = (UIManager.Instance.CUSTOM_WIDTH / 2f, -UIManager.Instance.CustomHeight / 2);
        var side = IsInPlay ? Match.MyInfo.IsRightSideFree ? 1 : -1 : SideOf(place, right);
        var isPanel = IsInPlay && (Next.IsActiveSelf || Skip.IsActiveSelf);
        Portrait.SetActive(isPanel);
        Coach.SetActive(!isPanel);
        Tail.SetActive(!isPanel);
        if (isPanel)
        {
            PlacePanel(side, right, floor);
            return;
        }
        if (IsInPlay)
        {
            PlaceBesideZone(side, right, floor);
            return;
        }
        Owner.LocalPosition = new(side * (right - CoachX), floor + CoachY, 0);

        var bottom = AboveMenu;
        var room = WidthAt(bottom, right - BesideCoach);
        var isBeside = room >= MinWidth;
        if (!isBeside)
            room = WidthAt(bottom = AboveCoach, right - Edge);
        Fit(MathF.Min(room, MaxWidth));
        var (halfWidth, halfHeight) = (Back.Width / 2, Back.Height / 2);
        Back.LocalPosition = new(-side * (halfWidth + (isBeside ? BesideCoach : Edge) - CoachX), bottom - CoachY + halfHeight, 0);
        Tail.LocalPosition = isBeside
            ? new(side * (halfWidth + TailOut), Math.Clamp(Mouth - bottom - halfHeight, 36 - halfHeight, halfHeight - 36), 0)
            : new(-side * (CoachX - Edge - halfWidth), -halfHeight - TailOut, 0);
        Tail.LocalEuler = new(0, 0, isBeside ? side * 90 : 0);

        // Returns the maximum width of a speech bubble that doesn't cover the highlighted widget. "bottom" is the height of the
        // bubble above the bottom of the window. "from" is the distance from the window's centre to the bubble's outer edge.
        float WidthAt(float bottom, float from)
        {
            var isClear = place.W <= floor + bottom || place.Y >= floor + bottom + MaxHeight;
            return from - (isClear ? Edge - right : Gap + (side > 0 ? place.Z : -place.X));
        }
    }

    /// <summary>Places the panel in the bottom corner that the batter leaves free.</summary>
    void PlacePanel(int side, float right, float floor)
    {
        Owner.LocalPosition = new(0, floor, 0);
        Fit(MathF.Min(right - Edge - CircleEnd - Gap, MaxWidth));
        Back.LocalPosition = new(side * (right - Edge - Back.Width / 2), Edge + Back.Height / 2, 0);
    }

    void PlaceBesideZone(int side, float right, float floor)
    {
        const float from = CircleEnd + Gap;
        Owner.LocalPosition = new(side * BesideZone, floor + CoachY, 0);
        Fit(MathF.Min(right - Edge - from, MaxWidth));
        var (halfWidth, halfHeight) = (Back.Width / 2, Back.Height / 2);
        var middle = MathF.Max(from + halfWidth, BesideZone);
        Back.LocalPosition = new(side * (middle - BesideZone), AboveCoach - CoachY + halfHeight, 0);
        Tail.LocalPosition = new(side * (BesideZone - middle), -halfHeight - TailOut, 0);
        Tail.LocalEuler = default;
    }

    /// <summary>Returns 1 to show the coach on the right, or -1 for the left. Usually, this is the side of the widget.</summary>
    static int SideOf(Vector4 edges, float right)
    {
        var isRight = edges.X + edges.Z > 0;
        var covers = MathF.Max(edges.Z, -edges.X) > right - BesideCoach + Gap;
        return isRight != covers ? 1 : -1;
    }

    /// <summary>Fits the speech bubble to its text and buttons.</summary>
    void Fit(float maxWidth)
    {
        var isPanel = Portrait.IsActiveSelf;
        var before = PadX + (isPanel ? PortraitWidth + BesidePortrait : 0);
        TaskLabel.Width = TextLabel.Width = maxWidth - before - PadX;
        var textSize = TextLabel.PrintedSize;
        var taskSize = TaskLabel.IsActiveSelf ? TaskLabel.PrintedSize + new Vector2(0, TaskGap) : default;
        var buttons = (Next.IsActiveSelf ? 1 : 0) + (Skip.IsActiveSelf ? 1 : 0);
        var row = buttons > 0 ? ButtonRow : 0;
        var head = instruction?.Exercise > 0 ? TitleRoom : 0;
        var inner = MathF.Max(taskSize.Y + textSize.Y + row, isPanel ? PortraitHeight : 0);
        Back.Size = new(
            MathF.Max(MathF.Max(taskSize.X, textSize.X), buttons * (Next.Width + ButtonGap) - ButtonGap) + before + PadX,
            inner + head + PadY * 2);
        var (right, top) = (Back.Width / 2, Back.Height / 2);
        TaskLabel.LocalPosition = new(before - right, top - PadY - head - (taskSize.Y - TaskGap) / 2, 0);
        TextLabel.LocalPosition = new(before - right, top - PadY - head - taskSize.Y - textSize.Y / 2, 0);
        Next.LocalPosition = new(right - PadX - Next.Width / 2, PadY + Next.Height / 2 - top, 0);
        Skip.LocalPosition = Next.LocalPosition - new Vector3(Next.IsActiveSelf ? Next.Width + ButtonGap : 0, 0, 0);
        Part.Parent!.LocalPosition = new(PadX + 30 - right, top, 0);
        Portrait.LocalPosition = new(PadX + PortraitWidth / 2 - right, -head / 2, 0);
    }
}
