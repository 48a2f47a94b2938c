/// <summary>Effects that many screens use. The names are those of the sound files.</summary>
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
