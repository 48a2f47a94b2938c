/*
 * Turns the sentence on a skill's card into facts that a test can check: which simulated effect
 * the skill improves, for which hits, and whether it acts at random. Two tables of phrases hold
 * the vocabulary, and all matching goes through Has. GetCondition looks up its phrases once and
 * returns a function that the caller then applies to each simulated hit.
 */
using System.Text.RegularExpressions;

/// <summary>
/// The values serve as indexes into the numbers that HitSimulator.Play returns, so their order must
/// agree with the order of those numbers.
/// </summary>
enum DescribedSkillEffect { Circle, Speed, Points, Gauge, SavedPoints, SavedCombo, End }

/// <summary>Finds the effect and the condition of a skill in its description. Each new phrase needs an entry.</summary>
static class SkillDescriptionParser
{
    /// <summary>Phrases in descriptions with the effect that they describe. The first phrase that matches is used.</summary>
    static readonly (string Words, DescribedSkillEffect Gain)[] gains =
    [
        ("hit circle grows", DescribedSkillEffect.Circle),
        ("fill the boost gauge faster", DescribedSkillEffect.Gauge),
        ("points that others take", DescribedSkillEffect.SavedPoints),
        ("does not break your combo", DescribedSkillEffect.SavedCombo),
        ("worth more", DescribedSkillEffect.Points),
        ("count for more", DescribedSkillEffect.Points),
        ("slow your hits less", DescribedSkillEffect.Speed),
        ("flies faster", DescribedSkillEffect.Speed),
        ("fly faster", DescribedSkillEffect.Speed),
        ("harder", DescribedSkillEffect.Speed),
    ];

    /// <summary>Phrases in descriptions and their conditions. If a description has several, one of them must be met.</summary>
    static readonly (string Words, Func<SimulatedHit, bool> IsTrue)[] conditions =
    [
        ("fastballs", Throws(PitchingBallType.BallType_S_FourSeamFastball, PitchingBallType.BallType_S_TwoSeamFastball)),
        ("changeups", Throws(PitchingBallType.BallType_S_CircleChange)),
        ("curves", Throws(PitchingBallType.BallType_S_CurveBall)),
        ("sliders", Throws(PitchingBallType.BallType_S_Slider)),
        ("forkballs", Throws(PitchingBallType.BallType_S_ForkBall)),
        ("high balls", static ball => ball.Cell <= 3),
        ("middle row", static ball => ball.Cell is >= 4 and <= 6),
        ("low balls", static ball => ball.Cell >= 7),
        ("left field", static ball => FieldAreaFinder.GetArea(ball.Direction) == PredictedHomerunArea.Left),
        ("right field", static ball => FieldAreaFinder.GetArea(ball.Direction) == PredictedHomerunArea.Right),
        ("stay in the park", static ball => !ball.IsHomerun),
        ("critical home runs", static ball => ball is { IsHomerun: true, Spot: HitSpot.CRITICAL }),
        ("home runs in a row", static ball => ball.IsInARow),
        ("combos", static ball => ball.IsInARow),
        ("home runs to every field", static ball => ball.IsHomerun),
        ("home run cycles", static ball => ball.IsCycle),
        ("called shots", static ball => ball.IsCalled),
        ("good hits", static ball => BoosterPointCalculator.IsGood(ball.Spot)),
        ("far behind", static ball => ball.IsBehind),
        ("strong pitchers", static ball => ball.PitcherPower >= 1),
        ("heckling", After("Heckle")),
        ("jitters", After("Jitters")),
        ("ink", After("Ink")),
        ("glue", After("Glue")),
        ("ice", After("Ice")),
        ("mix-ups", After("Chaos")),
        ("jinxes", After("Curse")),
        ("daze", After("Stun")),
        ("steel", After("SteelBall")),
        ("tennis and", After("TennisBall")),
        ("ping-pong", After("PingPong")),
        ("ninja", After("NinjaBall")),
        ("phantom", After("PhantomBall")),
        ("firefly", After("FireflyBall")),
        ("lightning", After("LightningBall")),
    ];

    /// <summary>Returns the skill's effect, or null if the description contains no known phrase.</summary>
    public static DescribedSkillEffect? GetBenefit(string sentence)
    {
        // Table order decides, not the place in the sentence: a text with both "worth more" and
        // "harder" gives Points. If nothing matches, Array.Find returns a default tuple, whose
        // Words is null.
        var entry = Array.Find(gains, entry => Has(sentence, entry.Words));
        return entry.Words is null ? null : entry.Gain;
    }

    public static Func<SimulatedHit, bool> GetCondition(string sentence)
    {
        // The list is built here, so the returned function runs no regular expressions. Without a
        // known phrase, it is true for every hit. "sliders" together with "low balls" accepts a
        // slider at Cell 2 and also a curve at Cell 8.
        var named = conditions.Where(entry => Has(sentence, entry.Words)).ToList();
        return ball => named.Count == 0 || named.Exists(entry => entry.IsTrue(ball));
    }

    public static bool IsRandom(string sentence) => Has(sentence, "may") || Has(sentence, "now and then");

    /// <summary>
    /// Word boundaries keep "ice" from matching inside "twice" and "ink" inside "think". The phrase
    /// enters the pattern unescaped, so characters such as ? or . in a new phrase would act as
    /// regular expression syntax.
    /// </summary>
    static bool Has(string sentence, string text) => Regex.IsMatch(sentence, $@"\b{text}\b", RegexOptions.IgnoreCase);

    static Func<SimulatedHit, bool> Throws(params PitchingBallType[] pitches) => ball => pitches.Contains(ball.Pitch);

    /// <summary>
    /// Recognizes the opponent's skill by its icon, so After("Ink") needs the icon Sk_Ink. Without
    /// an opponent's skill, or without a table row for it, the result is false.
    /// </summary>
    static Func<SimulatedHit, bool> After(string skillName) => ball => ball.OpponentSkill is { } sent
        && GameFiles.Tables.SkillBasicTable.Item(sent.SkillBasicId)?.SkillIcon == $"Sk_{skillName}";
}
