using System.Numerics;
using Engine;

/// <summary>
/// The coach with his bubble. In the lobby it points at what he speaks of. In play it stands at the strike zone's open side.
/// </summary>
public sealed class LessonSpeech : Component
{
    public const float Height = 122;
    const float Wide = 760, Narrow = 600, Slim = 480, WordsX = 142, AfterWords = 30, ButtonStep = 190;
    const float Edge = 24, Room = 52, TailOut = 9;

    /// <summary>The coach looks out of the top of his bubble.</summary>
    const float HeadRoom = 50;

    /// <summary>From the bubble's middle to a button below it.</summary>
    const float BelowBubble = 98;

    /// <summary>Whatever has its middle in this strip belongs to the menu.</summary>
    const float FootOfWindow = 100;

    /// <summary>
    /// Where he speaks of nothing on the page, the bubble covers the menu's open tab whole, so that no halves of letters show.
    /// </summary>
    const float OverMenu = 74, HeightOverMenu = 142;

    /// <summary>Between the menu and the bubble, for the hand.</summary>
    const float HandRoom = 84;

    /// <summary>From the middle of the screen to a bubble beside the strike zone, and that bubble's height.</summary>
    const float BesideZone = 164, ZoneY = -76;

    /// <summary>The circle alone is narrower; what it has to go to lies at its left.</summary>
    const float BesideCircle = 98;

    /// <summary>They are read while one looks at the field.</summary>
    static readonly TextStyle wordsInPlay = Style.Message with { Size = 25, LineHeight = 1.35f, SmallestShare = 0.7f };

    /// <summary>As many things are to be learned in play.</summary>
    const int Parts = 4;

    Lesson? lesson;

    public required Widget Back { get; init; }
    public required Widget Coach { get; init; }
    public required Label Words { get; init; }
    public required Button Next { get; init; }
    public required Button Skip { get; init; }
    public required Widget Tail { get; init; }

    /// <summary>In play: how far one has come. It hangs at the bubble's lower edge.</summary>
    public required Label Part { get; init; }

    public bool IsInPlay { get; set; }

    /// <summary>The side that the batter leaves free.</summary>
    static int OpenSide => Match.MyInfo.IsRightOpen ? 1 : -1;

    /// <param name="place">Of what the lesson is about.</param>
    public void Show(Lesson next, Vector4 place)
    {
        lesson = next;
        var isTry = IsInPlay && (next.Next is null || next.Skip is not null); // the timing gauge beside the bubble stays in sight
        var buttons = (next.Next is null ? 0 : 1) + (next.Skip is null || isTry ? 0 : 1);
        if (IsInPlay)
            Words.Style = wordsInPlay;
        Words.Show(next.Words);
        Words.Width = Slim - WordsX - AfterWords;
        var isSlim = !IsInPlay && Words.Fits; // so there is room for it beside more things
        Back.Width = !isTry && buttons > 0 ? Wide : isSlim ? Slim : Narrow;
        Words.Width = Back.Width - WordsX - buttons * ButtonStep - AfterWords;
        if (IsInPlay)
            Back.Width -= MathF.Max(Words.Width - Words.PrintedSize.X, 0); // no larger than it need be: the field is behind it
        var left = -Back.Width / 2;
        Words.LocalPosition = new(left + WordsX, 0, 0);
        Back.Height = !IsInPlay && next.Thing is null ? HeightOverMenu : Height;
        Coach.LocalPosition = new(left + 74, 18 + (Height - Back.Height) / 2, 0); // at its lower edge
        Next.SetActive(next.Next is not null);
        Next.Caption.Show(isTry ? SysMessageType.Practice_Again : SysMessageType.Common_Next); // whoever may skip it chooses
        Skip.SetActive(next.Skip is not null);
        Next.LocalPosition = new(-left - 108, 0, 0);
        Skip.LocalPosition = isTry
            ? new(-left - 108, -BelowBubble, 0)
            : new(-left - 108 - (next.Next is null ? 0 : ButtonStep), 0, 0);
        Part.Parent!.SetActive(next.Part > 0);
        Part.Parent.LocalPosition = new(left + WordsX + 31, -(Height / 2) - 10, 0); // clear of words and talents
        Part.Text = $"{next.Part}/{Parts}";
        Follow(place);
        Widget.Appear();
    }

    public void Follow(Vector4 place)
    {
        var (halfWidth, halfHeight) = (UIManager.Instance.CUSTOM_WIDTH / 2f - Edge, UIManager.Instance.CustomHeight / 2 - Edge);
        var (width, half) = (Back.Width, Back.Width / 2);
        var open = OpenSide;
        var beside = lesson?.Goal is not null && open > 0 ? BesideCircle : BesideZone;
        var isAtZone = IsInPlay && lesson?.Thing is null && beside + width <= halfWidth;
        var middle = new Vector2((place.X + place.Z) / 2, (place.Y + place.W) / 2);
        Tail.SetActive(!IsInPlay && lesson?.Thing is not null);
        if (isAtZone)
            Put(open * (beside + half), ZoneY);
        else if (IsInPlay)
            Put(open * (halfWidth - half), -halfHeight + Height / 2); // on the ground, below all that he may speak of
        else if (lesson?.Thing is null)
            Owner.LocalPosition = new(0, OverMenu - UIManager.Instance.CustomHeight / 2, 0);
        else if (middle.Y < FootOfWindow - halfHeight)
            PointUpright(place.W + HandRoom + Height / 2, -1); // beside it, the bubble would hide the rest of the menu
        else if (place.X - Room - width >= -halfWidth)
            PointAside(place.X - Room - half, 1);
        else if (place.Z + Room + width <= halfWidth)
            PointAside(place.Z + Room + half, -1);
        else if (place.W + Room + Height + HeadRoom <= halfHeight)
            PointUpright(place.W + Room + Height / 2, -1);
        else
            PointUpright(place.Y - Room - HeadRoom - Height / 2, 1);

        // The tail stays at what it points at, even when the bubble can't.
        void PointAside(float x, int side)
        {
            Put(x, middle.Y);
            var y = Math.Clamp(middle.Y - Owner.LocalPosition.Y, -Height / 2 + 40, Height / 2 - 40);
            Tail.LocalPosition = new(side * (half + TailOut), y, 0);
            Tail.LocalEuler = new(0, 0, side * 90);
        }

        void PointUpright(float y, int side)
        {
            Put(middle.X, y);
            var x = Math.Clamp(middle.X - Owner.LocalPosition.X, -half + 60, half - 60);
            Tail.LocalPosition = new(x, side * (Height / 2 + TailOut), 0);
            Tail.LocalEuler = new(0, 0, side < 0 ? 0 : 180);
        }

        void Put(float x, float y) => Owner.LocalPosition = new(
            Math.Clamp(x, -halfWidth + half, halfWidth - half),
            Math.Clamp(y, -halfHeight + Height / 2, halfHeight - Height / 2 - HeadRoom), 0);
    }
}
