using System.Numerics;
using Engine;

/// <summary>
/// The coach's picture and speech bubble. In the lobby, they are in the corner that is closest to the highlighted widget. In a
/// match, they are beside the strike zone, on the side that the batter leaves free. Texts with buttons are shown in a panel at
/// the bottom, so that the field and the scores stay visible.
/// </summary>
public sealed class CoachBubble : Component
{
    /// <summary>Size of the coach's picture, including its frame.</summary>
    public const float CoachWidth = 176, CoachHeight = 198;

    /// <summary>Horizontal distance from the edge of the window to the centre of the coach, and to a bubble beside him.</summary>
    const float CoachX = 108, BesideCoach = 226;

    /// <summary>Heights above the bottom of the window: the centre of the coach, his mouth, and a bubble above him.</summary>
    const float CoachY = 116, Mouth = CoachY + 92, AboveCoach = CoachY + CoachHeight + 20;

    /// <summary>Height of a bubble beside the coach. It leaves room for a hand that points at the menu.</summary>
    const float AboveMenu = 190;

    const float Edge = 20, Gap = 24, TailOut = 9;
    const float LeastWidth = 350, MostWidth = 560, MostHeight = 250, PadX = 30, PadY = 26, TitleRoom = 8;
    const float ButtonRow = 82, ButtonGap = 26, TaskGap = 16;

    /// <summary>Size of the coach's picture in the panel.</summary>
    public const float PortraitWidth = 112, PortraitHeight = 150;
    const float BesidePortrait = 18;

    /// <summary>Horizontal distance from the centre of the window to the coach in a match. The bubble is above him.</summary>
    const float BesideZone = 410;

    /// <summary>Number of exercises in the practice match.</summary>
    const int Parts = 4;

    /// <summary>The furthest point that the hit circle can reach, measured from the centre of the window.</summary>
    const float CircleEnd = 218;

    TutorialInstruction? lesson;

    /// <summary>The coach's picture outside of the bubble.</summary>
    public required Widget Coach { get; init; }

    /// <summary>The coach's picture in the panel.</summary>
    public required Widget Portrait { get; init; }

    /// <summary>The bubble or panel, with everything in it.</summary>
    public required Widget Back { get; init; }
    public required Label Words { get; init; }

    /// <summary>
    /// A short instruction in larger letters above the text. It is the first line of texts that have more than one.
    /// </summary>
    public required Label Task { get; init; }
    public required Button Next { get; init; }
    public required Button Skip { get; init; }
    public required Widget Tail { get; init; }

    /// <summary>The number of the current exercise.</summary>
    public required Label Part { get; init; }

    public bool IsInPlay { get; set; }

    /// <param name="place">The edges of the highlighted widget.</param>
    public void Show(TutorialInstruction next, Vector4 place)
    {
        lesson = next;
        var lines = TextOf(next.Words).Split('\n', 2);
        Task.SetActive(lines.Length > 1);
        (Task.Text, Words.Text) = (lines[0], lines[^1]);
        Next.SetActive(next.Next is not null);
        Next.Caption.Show( // if the exercise can be skipped, the other button repeats it
            IsInPlay && next.Skip is not null ? SysMessageType.Practice_Again : SysMessageType.Common_Next);
        Skip.SetActive(next.Skip is not null);
        Part.Parent!.SetActive(next.Part > 0);
        Part.Text = $"{next.Part}/{Parts}";
        Follow(place);
        Back.Appear();
    }

    public void Follow(Vector4 place)
    {
        var (right, foot) = (UIManager.Instance.CUSTOM_WIDTH / 2f, -UIManager.Instance.CustomHeight / 2);
        var side = IsInPlay ? Match.MyInfo.IsRightSideFree ? 1 : -1 : SideOf(place, right);
        var isPanel = IsInPlay && (Next.ActiveSelf || Skip.ActiveSelf);
        Portrait.SetActive(isPanel);
        Coach.SetActive(!isPanel);
        Tail.SetActive(!isPanel);
        if (isPanel)
        {
            StandAtFoot(side, right, foot);
            return;
        }
        if (IsInPlay)
        {
            StandBesideZone(side, right, foot);
            return;
        }
        Owner.LocalPosition = new(side * (right - CoachX), foot + CoachY, 0);

        var bottom = AboveMenu;
        var room = RoomAt(bottom, right - BesideCoach);
        var isBeside = room >= LeastWidth;
        if (!isBeside)
            room = RoomAt(bottom = AboveCoach, right - Edge);
        Fit(MathF.Min(room, MostWidth));
        var (half, high) = (Back.Width / 2, Back.Height / 2);
        Back.LocalPosition = new(-side * (half + (isBeside ? BesideCoach : Edge) - CoachX), bottom - CoachY + high, 0);
        Tail.LocalPosition = isBeside
            ? new(side * (half + TailOut), Math.Clamp(Mouth - bottom - high, 36 - high, high - 36), 0)
            : new(-side * (CoachX - Edge - half), -high - TailOut, 0);
        Tail.LocalEuler = new(0, 0, isBeside ? side * 90 : 0);

        // Returns the width available for a bubble. It ends at the edge of the window, or at the highlighted widget.
        float RoomAt(float bottom, float from)
        {
            var isClear = place.W <= foot + bottom || place.Y >= foot + bottom + MostHeight;
            return from - (isClear ? Edge - right : Gap + (side > 0 ? place.Z : -place.X));
        }
    }

    /// <summary>Places the panel in the bottom corner that the batter leaves free, beside the hit circle.</summary>
    void StandAtFoot(int side, float right, float foot)
    {
        Owner.LocalPosition = new(0, foot, 0);
        Fit(MathF.Min(right - Edge - CircleEnd - Gap, MostWidth));
        Back.LocalPosition = new(side * (right - Edge - Back.Width / 2), Edge + Back.Height / 2, 0);
    }

    void StandBesideZone(int side, float right, float foot)
    {
        const float from = CircleEnd + Gap;
        Owner.LocalPosition = new(side * BesideZone, foot + CoachY, 0);
        Fit(MathF.Min(right - Edge - from, MostWidth));
        var (half, high) = (Back.Width / 2, Back.Height / 2);
        var middle = MathF.Max(from + half, BesideZone);
        Back.LocalPosition = new(side * (middle - BesideZone), AboveCoach - CoachY + high, 0);
        Tail.LocalPosition = new(side * (BesideZone - middle), -high - TailOut, 0);
        Tail.LocalEuler = default;
    }

    /// <summary>
    /// Returns the side that is closest to a widget, or the opposite one if the coach would cover it. 1 is right and -1 is left.
    /// </summary>
    static int SideOf(Vector4 thing, float right)
    {
        var isRight = thing.X + thing.Z > 0;
        var covers = MathF.Max(thing.Z, -thing.X) > right - BesideCoach + Gap;
        return isRight != covers ? 1 : -1;
    }

    /// <summary>Fits the bubble to its content. Buttons are below the text. In the panel, the coach is beside both.</summary>
    void Fit(float most)
    {
        var isPanel = Portrait.ActiveSelf;
        var before = PadX + (isPanel ? PortraitWidth + BesidePortrait : 0);
        Task.Width = Words.Width = most - before - PadX;
        var words = Words.PrintedSize;
        var task = Task.ActiveSelf ? Task.PrintedSize + new Vector2(0, TaskGap) : default;
        var buttons = (Next.ActiveSelf ? 1 : 0) + (Skip.ActiveSelf ? 1 : 0);
        var row = buttons > 0 ? ButtonRow : 0;
        var head = lesson?.Part > 0 ? TitleRoom : 0;
        var inner = MathF.Max(task.Y + words.Y + row, isPanel ? PortraitHeight : 0);
        Back.Size = new(
            MathF.Max(MathF.Max(task.X, words.X), buttons * (Next.Width + ButtonGap) - ButtonGap) + before + PadX,
            inner + head + PadY * 2);
        var (right, top) = (Back.Width / 2, Back.Height / 2);
        Task.LocalPosition = new(before - right, top - PadY - head - (task.Y - TaskGap) / 2, 0);
        Words.LocalPosition = new(before - right, top - PadY - head - task.Y - words.Y / 2, 0);
        Next.LocalPosition = new(right - PadX - Next.Width / 2, PadY + Next.Height / 2 - top, 0);
        Skip.LocalPosition = Next.LocalPosition - new Vector3(Next.ActiveSelf ? Next.Width + ButtonGap : 0, 0, 0);
        Part.Parent!.LocalPosition = new(PadX + 30 - right, top, 0);
        Portrait.LocalPosition = new(PadX + PortraitWidth / 2 - right, -head / 2, 0);
    }
}
