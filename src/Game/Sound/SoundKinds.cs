/// <summary>Effects that are loaded at the start and ready everywhere; the names are those of their files.</summary>
public enum SFXType
{
    Effect_GameMatch_Gold,
    Emoticon_Man_1,
    Emoticon_Man_2,
    Emoticon_Man_3,
    Emoticon_Man_4,
    Emoticon_Girl_1,
    Emoticon_Girl_2,
    Emoticon_Girl_3,
    Emoticon_Girl_4,
    Effect_EntranceFeeGold,
    End,
}

public enum BGMType { Main }

public enum FadeType
{
    /// <summary>Switches at once.</summary>
    None,

    /// <summary>The new track rises while the old one falls.</summary>
    Overlap,

    /// <summary>The old track falls silent, then the new one rises.</summary>
    MuteAndPlay,
}
