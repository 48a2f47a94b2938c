using Engine;

/// <summary>What somebody reads of all players' balls: the word for the swing, and what became of it.</summary>
sealed class BallWords
{
    readonly Dictionary<long, List<string>> read = [];
    readonly Dictionary<Label, string> shown = [];

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<string> Of(long player) => read.GetValueOrDefault(player) ?? [];

    /// <summary>Reads what is new on the screen.</summary>
    public void Look(UIInGame display)
    {
        Look(Match.MyInfo.PlayerId, display.HitJudge.Word);
        Look(Match.MyInfo.PlayerId, display.BallScore.Banner);
        if (display.TopGauge is TopGaugeBattleRoyal royale)
        {
            foreach (var gauge in royale.OpponentGauges)
                Look(gauge.PlayerId, gauge.Result);
        }
        else
        {
            Look(Match.OpponentInfo.PlayerId, display.OpponentView.Result);
        }
    }

    /// <summary>
    /// Whether they have read of a player's balls what that player has read. Other news may cover a word, and the match's end the
    /// player's own last one.
    /// </summary>
    public bool AgreesWith(BallWords own, long player)
    {
        var (theirs, at) = (own.Of(player), 0);
        foreach (var word in Of(player).SkipLast(1))
        {
            while (at < theirs.Count && theirs[at] != word)
                at++;
            if (at++ >= theirs.Count)
                return false;
        }
        return true;
    }

    void Look(long player, Label label)
    {
        var text = label.ActiveSelf && label.Parent!.ActiveSelf ? label.Text : ""; // a film hides all of the display
        if (text == shown.GetValueOrDefault(label, ""))
            return;
        shown[label] = text;
        if (text.Length == 0)
            return;
        if (!read.TryGetValue(player, out var words))
            read.Add(player, words = []);
        words.Add(text);
    }
}
