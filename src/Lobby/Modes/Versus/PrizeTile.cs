using Engine;

/// <summary>A tile that shows one reward or record of a match, with its picture, amount and name.</summary>
public sealed class PrizeTile : Component
{
    public const float Width = 172;

    const float CountTime = 1, CaptionY = -72, LoneCaptionY = -48;

    public required Image Picture { get; init; }
    public required Label Amount { get; init; }
    public required Label CaptionLabel { get; init; }

    /// <summary>An additional reward, shown instead of the tile's name.</summary>
    public required Label ExtraLabel { get; init; }

    public void Show(string picture, SysMessageType caption)
    {
        if (picture.Contains('/'))
            Picture.SetPicture(picture);
        else
            Picture.SpriteName = picture;
        CaptionLabel.SetActive(true);
        CaptionLabel.Show(caption);
        CaptionLabel.LocalPosition = new(0, CaptionY, 0);
        Amount.Text = "";
        ExtraLabel.Hide();
        Widget.Appear();
    }

    /// <summary>Enlarges the tile and moves its picture next to the text, for rows that consist of a single tile.</summary>
    public void Widen(float width)
    {
        const float larger = 1.5f, pictureX = -104, textX = 62;
        Widget.Width = width;
        (Picture.LocalPosition, Picture.LocalScale) = (new(pictureX, 0, 0), new(larger));
        (Amount.LocalPosition, Amount.LocalScale) = (new(textX, 20, 0), new(larger));
        (CaptionLabel.LocalPosition, CaptionLabel.LocalScale) = (new(textX, -34, 0), new(larger));
    }

    public void Count(double to, string form = "{0:+#,0;-#,0;0}", float delay = 0) =>
        NumberCounter.Begin(Amount, 0, to, CountTime, form, delay);

    /// <summary>Shows a text without an amount.</summary>
    public void ShowText(string picture, SysMessageType text)
    {
        Show(picture, text);
        CaptionLabel.LocalPosition = new(0, LoneCaptionY, 0);
    }

    /// <summary>Shows the player's longest hit. Does nothing if the player had no hit.</summary>
    public void ShowLongestHit(InGameManager match)
    {
        if (match.FairBallCount == 0)
            return;
        Show("q_distance", SysMessageType.Ingame_Longest);
        Count(match.LongestHit, DistanceFormatter.Format);
    }

    /// <summary>Shows the longest home run streak, or else the number of hits. Does nothing if the player had no hit.</summary>
    public void ShowBestStreak(InGameManager match)
    {
        if (match.BestCombo > 0)
            Show("q_homerun", SysMessageType.Ingame_BestCombo);
        else if (match.FairBallCount > 0)
            Show("q_bat", SysMessageType.Ingame_BallsHit);
        else
            return;
        Count(match.BestCombo > 0 ? match.BestCombo : match.FairBallCount, "{0:n0}");
    }

    public void ShowExtra(SysMessageType text, params object[] values)
    {
        CaptionLabel.Hide();
        ExtraLabel.Show(text, values);
        ExtraLabel.Show();
        ExtraLabel.Pop();
    }
}
