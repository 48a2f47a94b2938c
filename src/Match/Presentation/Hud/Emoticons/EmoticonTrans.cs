using Engine;

/// <summary>Where a player's emoticons appear: a bubble with the face of the player's batter, and a voice.</summary>
public sealed class EmoticonTrans : Component
{
    const float ShowTime = 3;

    string style = "Pippa";
    Widget? bubble;
    Image? face;

    /// <summary>The bubble lies right of a player who stands on the left.</summary>
    public required bool IsLeft { get; init; }

    /// <summary>Above 0 it is round, this wide, and stands right here: over the player's picture, or above their head.</summary>
    public float FaceSize { get; init; }

    /// <param name="batter">The batter's name, as pictures carry it.</param>
    public void InitEmoticon(string batter)
    {
        style = batter;
        Clear();
    }

    /// <summary>Whoever showed it has gone.</summary>
    public void Clear() => bubble?.Hide();

    /// <param name="emoticonId">0 to 3; any other number ends the one that is shown.</param>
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
        face!.SpriteName = Emoticons.SpriteOf(emoticonId, style);
        bubble.Appear();
        AudioManager.Instance.PlaySFX(
            (Manners.Of(style).IsDeep ? SFXType.Emoticon_Man_1 : SFXType.Emoticon_Girl_1) + emoticonId);
        bubble.Vanish(delay: ShowTime);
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
