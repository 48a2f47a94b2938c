using System.Numerics;
using Engine;

/// <summary>The popup after a duel that has improved the player's rank in the league.</summary>
public sealed class LeagueRankingChangePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/LeagueRankingChangePopupUI";

    public const int ListMax = 5;

    const float ClimbDelay = 0.5f, ClimbTime = 0.35f;

    public required Label LeagueName { get; init; }
    public required Image LeagueTexture { get; init; }
    public required Label RemainTime { get; init; }
    public required RankingItemUI[] Rows { get; init; }

    /// <summary>The number of ranks that the player has gained, shown on their row.</summary>
    public required Label GainLabel { get; init; }

    /// <summary>Returns up to five rows of the ranking, including the player's own row.</summary>
    public static List<RankingEntry> GetVisibleRows(List<RankingEntry> league)
    {
        var own = Math.Max(0, league.FindIndex(item => item.IsOwn));
        var first = own;
        for (var playersAhead = 0; first > 0 && playersAhead < ListMax / 2;)
            playersAhead += league[--first] is PlayerRankingEntry ? 1 : 0;
        first = Math.Min(first, Math.Max(0, league.Count - ListMax));
        return league.Slice(first, Math.Min(ListMax, league.Count));
    }

    public static void Open(LeagueData data, int beforeRanking) =>
        UIManager.Instance.Create<LeagueRankingChangePopupUI>(UIPanelName.Popup, Path)!.Setting(data, beforeRanking);

    /// <param name="beforeRanking">The player's rank before the duel, or the last place if they had no rank this season.</param>
    public void Setting(LeagueData data, int beforeRanking)
    {
        this.CountDown(
            data.CurrentLeagueRemainTime,
            left => RemainTime.Show(SysMessageType.Challenge_EndsIn, Common.GetRemindTimeStr(left)),
            over: () => RemainTime.Parent!.Hide());
        var league = data.CurrentLeagueInfo!;
        if (Tables.LeagueGradeTable.Get(league.Grade) is not { } row)
            return;
        LeagueName.Show((SysMessageType)row.LeagueNameId);
        LeagueTexture.SetPicture(row.EmblemPath);
        var items = GetVisibleRows(RankingEntryFactory.OfLeague(league.Ranks ?? [], new(row, league.Ranks?.Count ?? 0)));
        var y = 178 - ((ListMax - items.Count) * RankingItemLayout.Step / 2);
        for (var i = 0; i < Rows.Length; i++)
        {
            Rows[i].Row.SetActive(i < items.Count);
            if (i >= items.Count)
                continue;
            Rows[i].Setting(items[i]);
            Rows[i].Row.LocalPosition = new Vector3(0, y - (i * RankingItemLayout.Step), 0);
        }
        var own = items.FindIndex(item => item.IsOwn);
        if (own >= 0 && league.Rank < beforeRanking)
            StartCoroutine(Climb(own, GetStartRow(items, own, beforeRanking - league.Rank), beforeRanking - league.Rank));
    }

    /// <summary>Returns the index at which the player's row starts before its animation moves it up to its new place.</summary>
    public static int GetStartRow(List<RankingEntry> items, int own, int gain)
    {
        var start = own;
        for (var passed = 0; passed < gain && start < items.Count - 1;)
            passed += items[++start] is PlayerRankingEntry ? 1 : 0;
        return start;
    }

    /// <summary>Moves the player's row up, and the rows of overtaken players down.</summary>
    IEnumerator<Wait> Climb(int own, int last, int gain)
    {
        GainLabel.Parent!.Hide();
        var places = Array.ConvertAll(Rows, row => row.Row.LocalPosition);
        Rows[own].Row.LocalPosition = places[last];
        for (var i = own + 1; i <= last; i++)
            Rows[i].Row.LocalPosition = places[i - 1];
        yield return Wait.Seconds(ClimbDelay);
        Rows[own].Row.MoveToFront();
        for (var i = own; i <= last; i++)
            Rows[i].Row.MoveTo(places[i], ClimbTime).With(Ease.QuadOut);
        yield return Wait.Seconds(ClimbTime);
        var tag = (Widget)GainLabel.Parent!;
        tag.SetParent(Rows[own].Row, keepWorldPlace: false);
        GainLabel.Text = $"+{gain:n0}";
        tag.Appear();
    }
}

static class LeagueRankingChangeLayout
{
    [Template(LeagueRankingChangePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LeagueRankingChangePopupUI", 820, 584, SysMessageType.Ranking_League);
        var emblem = frame.Box.Sprite("Emblem", "", 0, 384, 210, 180);
        emblem.MoveToBack();
        var list = frame.Box.Group("List");
        var rows = new RankingItemUI[LeagueRankingChangePopupUI.ListMax];
        for (var i = 0; i < rows.Length; i++)
        {
            var row = list.Group($"Row{i}", 0, 0, RankingItemLayout.Width, RankingItemLayout.Height);
            rows[i] = row.Attach(new RankingItemUI { Row = row, Explain = static (_, _) => { }, ShowMembers = static _ => { } });
        }
        var gain = frame.Box.FramedLabel(
            "Won", -24 - (RankingItemLayout.Width / 2), 34, 0, 40, "tag_mint", 120, 26, Style.Outlined(26));
        gain.Parent!.LocalEuler = new(0, 0, 6);
        frame.Root.Attach(new LeagueRankingChangePopupUI
        {
            LeagueName = frame.Title,
            LeagueTexture = emblem,
            RemainTime = frame.Box.Timer("Time", 0, -238, maxWidth: 300),
            Rows = rows,
            GainLabel = gain,
        });
        return frame.Root;
    }
}
