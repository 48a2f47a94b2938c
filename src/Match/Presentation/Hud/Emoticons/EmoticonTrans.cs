using Engine;

/// <summary>Shows a player's emoticons in a speech bubble, and plays a voice.</summary>
public sealed class EmoticonTrans : Component
{
    const float ShowTime = 3;

    string style = "Pippa";
    Widget? bubble;
    Image? face;

    /// <summary>Whether the photo is to the left of the speech bubble. Not used if the bubble covers the photo.</summary>
    public required bool IsLeft { get; init; }

    /// <summary>Diameter of a round bubble that covers the player's photo, or 0 for a bubble beside the photo.</summary>
    public float FaceSize { get; init; }

    /// <summary>Sets whose emoticons and voice are used, and hides the current emoticon.</summary>
    /// <param name="batter">The batter's name, as used in the names of sprites.</param>
    public void InitEmoticon(string batter)
    {
        style = batter;
        Clear();
    }

    /// <summary>Hides the current emoticon, for example when the player has left.</summary>
    public void Clear() => bubble?.Hide();

    /// <param name="emoticonId">The number of the emoticon, from 0 to 3. Any other number hides the current emoticon.</param>
    public void PlayEmoticon(int emoticonId)
    {
        if (!SaveData.Instance.EmoticonUse)
            return;
        if (!Emoticons.Exists(emoticonId))
        {
            Clear();
            return;
        }
        bubble ??= Build();
        face!.SpriteName = Emoticons.GetSpriteName(emoticonId, style);
        bubble.Appear();
        AudioManager.Instance.PlaySFX(
            (BatterPosesAndVoices.Of(style).IsDeep ? SFXType.Emoticon_Man_1 : SFXType.Emoticon_Girl_1) + emoticonId);
        bubble.FadeOut(delay: ShowTime);
    }

    Widget Build()
    {
        var side = IsLeft ? 1 : -1;
        var made = Owner.Group("Bubble");
        if (FaceSize > 0)
        {
            made.Sprite("Back", "round_cream", 0, 0, FaceSize, FaceSize);
            face = made.Sprite("Face", "", 0, FaceSize * 0.03f, FaceSize * 0.82f, FaceSize * 0.82f);
            return made;
        }
        made.Sprite("Back", "tile_cream", side * 66, -40, 132, 120);
        face = made.Sprite("Face", "", side * 66, -38, 108, 108);
        return made;
    }
}
