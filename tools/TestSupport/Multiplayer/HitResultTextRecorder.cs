using Engine;

/// <summary>Records what one player's screen says about each player's balls, such as "Home run".</summary>
sealed class HitResultTextRecorder
{
    readonly Dictionary<long, List<string>> read = [];
    readonly Dictionary<Label, string> shown = [];

    public IReadOnlyList<string> Of(long player) => read.GetValueOrDefault(player) ?? [];

    /// <summary>Records new texts on the match display.</summary>
    public void Update(UIInGame display)
    {
        Update(Match.MyInfo.PlayerId, display.HitJudge.RatingLabel);
        Update(Match.MyInfo.PlayerId, display.BallScore.Banner);
        if (display.TopGauge is TopGaugeBattleRoyal royale)
        {
            foreach (var gauge in royale.OpponentGauges)
                Update(gauge.PlayerId, gauge.Result);
        }
        else
        {
            Update(Match.OpponentInfo.PlayerId, display.OpponentView.Result);
        }
    }

    /// <summary>Returns whether a player's own screen also showed the texts that were recorded here about their balls.</summary>
    public bool AgreesWith(HitResultTextRecorder own, long player)
    {
        var (theirs, at) = (own.Of(player), 0);
        foreach (var word in Of(player).SkipLast(1)) // the end of the match may hide the last text on the player's own screen
        {
            while (at < theirs.Count && theirs[at] != word)
                at++;
            if (at++ >= theirs.Count)
                return false;
        }
        return true;
    }

    void Update(long player, Label label)
    {
        var text = label.IsActiveSelf && label.Parent!.IsActiveSelf ? label.Text : ""; // keeps texts that a cutscene hides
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
