/// <summary>The effects in the folder "Sound/FX/Pool", by the names of their files.</summary>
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
}
