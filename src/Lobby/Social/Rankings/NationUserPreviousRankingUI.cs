using Engine;
using SwingvaleGame;

/// <summary>The popup with the last season's best players from the country that the player had at that time.</summary>
public sealed class NationUserPreviousRankingUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PreviousMembersPopupUI";

    public required RankingList List { get; init; }

    /// <param name="place">The country's rank.</param>
    public static void Open(NationalUserPreviousRankGetRes answer, int place) =>
        UIManager.Instance.Create<NationUserPreviousRankingUI>(UIPanelName.Popup, Path)!.Setting(answer, place);

    void Setting(NationalUserPreviousRankGetRes answer, int place)
    {
        var team = answer.TopRanks ?? [];
        var country = team.FirstOrDefault()?.Country ?? "";
        List.SetCountry(country, place);
        List.Show(
            team.ConvertAll(
                RankingEntry (player) => RankingEntryFactory.Of(player, isNationalTeam: true) with { Country = country }),
            isNew: true);
    }
}

static class NationUserPreviousRankingLayout
{
    [Template(NationUserPreviousRankingUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PreviousMembersPopupUI", 860, 690, SysMessageType.Ranking_LastSeason);
        frame.Root.Attach(new NationUserPreviousRankingUI
        {
            List = frame.Box.RankingList("List", 0, -22, 606, hasFrame: false),
        });
        return frame.Root;
    }
}
