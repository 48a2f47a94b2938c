sealed class PitchStatistics
{
    readonly int[] spots = new int[(int)HitSpot.Miss + 1];
    int pitches;
    int fair;
    int homeruns;
    int fouls;
    int streak;
    float distance;
    long points;

    public static string Header => $"{"home runs",10}{"hits",7}{"fouls",7}{"misses",7}"
        + $"   {"critical",8}{"perfect",8}{"great",7}{"good",6}   {"metres",6}{"points",7}";

    public float Homeruns => Share(homeruns);

    public void Miss()
    {
        pitches++;
        spots[(int)HitSpot.Miss]++;
        streak = 0;
    }

    public void Hit(HitSpot spot, BallData ball, BatterSkills skills, GameModifierTable tuning)
    {
        pitches++;
        spots[(int)spot]++;
        streak = ball.IsHomeRun ? streak + 1 : 0;
        if (ball.IsFoul)
        {
            fouls++;
            return;
        }
        fair++;
        homeruns += ball.IsHomeRun ? 1 : 0;
        distance += ball.GetHittingDistance();
        points += BallPoints.OfMatch(ball, spot, streak, [], null, skills.Bonus, tuning).GetTotal(skills.Turn.BerserkerPointUP);
    }

    public override string ToString() =>
        $"{Share(homeruns),9:0.0}%{Share(fair - homeruns),6:0.0}%{Share(fouls),6:0.0}%{Share(HitSpot.Miss),6:0.0}%   "
        + $"{Share(HitSpot.CRITICAL),7:0.0}%{Share(HitSpot.PERFECT),7:0.0}%"
        + $"{Share(HitSpot.GREAT),6:0.0}%{Share(HitSpot.GOOD),5:0.0}%"
        + $"   {distance / Math.Max(1, fair),6:0}{(float)points / pitches,7:0}";

    float Share(HitSpot spot) => Share(spots[(int)spot]);

    float Share(int count) => 100f * count / pitches;
}
