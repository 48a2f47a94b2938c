/// <summary>Paths of resources that several subjects share, and the parts of which their names are made.</summary>
public static class FilePathDefines
{
    public const string EFFECT_PATH = "Effect/";
    public const string Hitter = "Character/Hitter/";
    public const string Pitcher = "Character/Pitcher/";
    public const string Bat = "Character/Equip/HitterBat/";
    public const string Goggles = "Character/Equip/HitterGoggle/";
    public const string Hat = "Character/Equip/HitterHat/";

    public const string TournamentMatch = "UI/Prefabs/LobbyUI/TournamentMatch";
    public const string TournamentMatchingPopupUI = "UI/Prefabs/LobbyUI/TournamentMatchingPopupUI";
    public const string BattleRoyaleMatching = "UI/Prefabs/BattleRoyale/BattleRoyaleMatchingPopupUI";
    public const string BattleRoyaleResultPopupUI = "UI/Prefabs/BattleRoyale/BattleRoyaleResultPopupUI";
    public const string ChallengePopupUI = "UI/Prefabs/Challenge/HomerunChallengePopupUI";
}
