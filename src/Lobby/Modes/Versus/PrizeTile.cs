using Engine;

/// <summary>One thing that a match has brought: its picture, how much of it, and its name.</summary>
public sealed class PrizeTile : Component
{
    public const float Width = 172;

    const float CountTime = 1, CaptionY = -72, LoneCaptionY = -48;

    public required Image Picture { get; init; }
    public required Label Amount { get; init; }
    public required Label Caption { get; init; }

    /// <summary>What came on top. It takes the name's place, for the picture says it, too.</summary>
    public required Label Extra { get; init; }

    public void Show(string picture, SysMessageType caption)
    {
        if (picture.Contains('/'))
            Picture.SetPicture(picture);
        else
            Picture.SpriteName = picture;
        Caption.SetActive(true);
        Caption.Show(caption);
        Caption.LocalPosition = new(0, CaptionY, 0);
        Amount.Text = "";
        Extra.Hide();
        Widget.Appear();
    }

    /// <summary>For the only one in its row: the picture stands beside the words, and both are large.</summary>
    public void Widen(float width)
    {
        const float larger = 1.5f, pictureX = -104, wordsX = 62;
        Widget.Width = width;
        (Picture.LocalPosition, Picture.LocalScale) = (new(pictureX, 0, 0), new(larger));
        (Amount.LocalPosition, Amount.LocalScale) = (new(wordsX, 20, 0), new(larger));
        (Caption.LocalPosition, Caption.LocalScale) = (new(wordsX, -34, 0), new(larger));
    }

    public void Count(double to, string form = "{0:+#,0;-#,0;0}", float delay = 0) =>
        NumberCounter.Begin(Amount, 0, to, CountTime, form, delay);

    /// <summary>Words alone, which then stand nearer to the picture.</summary>
    public void ShowWords(string picture, SysMessageType words)
    {
        Show(picture, words);
        Caption.LocalPosition = new(0, LoneCaptionY, 0);
    }

    /// <summary>Nothing, where nothing was hit: nobody wants to read a zero after a loss.</summary>
    public void ShowLongestHit(InGameManager match)
    {
        if (match.Hits == 0)
            return;
        Show("q_distance", SysMessageType.Ingame_Longest);
        Count(match.LongestHit, Feet.Form);
    }

    /// <summary>The longest row of home runs; without one, how often the bat met the ball.</summary>
    public void ShowBestStreak(InGameManager match)
    {
        if (match.BestCombo > 0)
            Show("q_homerun", SysMessageType.Ingame_BestCombo);
        else if (match.Hits > 0)
            Show("q_bat", SysMessageType.Ingame_BallsHit);
        else
            return;
        Count(match.BestCombo > 0 ? match.BestCombo : match.Hits, "{0:n0}");
    }

    public void ShowExtra(SysMessageType text, params object[] values)
    {
        Caption.Hide();
        Extra.Show(text, values);
        Extra.Show();
        Extra.Pop();
    }
}
