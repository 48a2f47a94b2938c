/*
 * Finds the CPU cost of the HUD by subtraction: the same match is stepped with the display shown
 * and busy, then with it hidden, and the mean frame times are subtracted. Both runs use the same
 * match and frame count, so the cost of the match itself largely cancels out.
 */
using System.Diagnostics;
using Swingvale;

static class HudBenchmarks
{
    const float Frame = 1f / 60;
    const int Frames = 600;

    /// <summary>Returns the time that the HUD of a duel adds to a frame, with everything visible and moving.</summary>
    [Benchmark("hud-cpu", "ms")]
    static double DisplayTime()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.App.Run(seconds: 5);
        match.Controller.Owner.Hide(); // hides the rest of the match, so that only the HUD is measured

        MeanFrame(match, display); // ignores the first measurement, which is slower
        var withDisplay = MeanFrame(match, display);
        display.Owner.Hide();
        // Passing null also skips the calls that refill the HUD, so their cost is part of the
        // returned difference.
        return withDisplay - MeanFrame(match, null);
    }

    static double MeanFrame(HeadlessMatch match, UIInGame? display)
    {
        var start = Stopwatch.GetTimestamp();
        for (var frame = 0; frame < Frames; frame++)
        {
            // Restarts the effects every 2 seconds of game time: frames 0, 120, 240, 360 and 480
            // give rounds 0 to 4.
            if (frame % 120 == 0 && display is not null)
                ShowEverything(match, display, frame / 120);
            match.App.Step(Frame);
        }
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
    }

    static void ShowEverything(HeadlessMatch match, UIInGame display, int round)
    {
        // The scores cross between rounds, so the lead changes too: 4500 to 5300 in round 1, 5000
        // to 4800 in round 2.
        match.Match.MyInfo.Score = 4000 + (500 * round);
        match.Match.OpponentInfo.Score = 5800 - (500 * round);
        display.ResetGauge();
        display.SetCombo(2 + round, wasSaved: true);
        display.TimingGaugeShow(new() { TimingGauge = 10 * round });
        display.MoveBooster(10 * round, 20 * round, withBonus: true);
        display.ShowBallScore(HitResultBannerType.Homerun, 1500, new() { PredictedHR = 300, CyclingHR = 300 });
        display.PlayHitJudge(HitSpot.PERFECT, MissedHomeRunReason.None);
        display.PlayEnemyScreen(match.Match.OpponentInfo.PlayerId, EnemyScreenType.Homerun);
        display.PlayEmoticon(match.Match.MyInfo.PlayerId, 1);
        display.PlayEmoticon(match.Match.OpponentInfo.PlayerId, 2);
        for (var line = 0; line < 4; line++)
            display.SetScoreText(SysMessageType.Ingame_Distance, 128);
    }
}
