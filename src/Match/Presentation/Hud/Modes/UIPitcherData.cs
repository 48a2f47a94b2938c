using System.Numerics;
using Engine;

/// <summary>The pitcher's card, shown during the countdown at the start of a match.</summary>
public sealed class UIPitcherData : InGameMember
{
    const float SlideTime = 0.25f, SlideDistance = 1000;

    /// <summary>Distance by which the card is moved to the centre, so that it doesn't cover the opponent's picture.</summary>
    const float Inwards = 74;

    static readonly string[] grades = ["Normal", "Normal", "Minor", "Major", "Allstar", "Legend"];

    public required Image PitcherTexture { get; init; }
    public required Image ClassTexture { get; init; }
    public required Image NameSprite { get; init; }
    public required Label PowerLabel { get; init; }
    public required Label PoseLabel { get; init; }
    public required Label TalkLabel { get; init; }

    /// <summary>The mark of a pitcher who throws weaker balls because of one of the batter's skills.</summary>
    public required Image FriendlyPitcherOn { get; init; }

    public required Image[] PitcherDifficulties { get; init; }

    public void PlayPitcherCard(float seconds)
    {
        if (Match.SelectPitcher is not { } pitcher)
            return;
        var isFriend = InGame.FindPlayerObjects(Match.MyInfo.PlayerId)?.Hitter.Skills.Bonus.FriendlyPitcherRate > 0;
        Owner.Show();
        PowerLabel.Text = $"{pitcher.BallSpeed} MPH";
        PoseLabel.Show((SysMessageType)pitcher.PoseNameId);
        TalkLabel.Show(isFriend ? SysMessageType.Ingame_P_FriendlyPitcherTolk : (SysMessageType)pitcher.PitcherSpeakId);
        FriendlyPitcherOn.SetActive(isFriend);
        NameSprite.SpriteName = pitcher.PitcherResource;
        PitcherTexture.SetPicture("Texture/OpponentView/" + pitcher.PitcherResource);
        ClassTexture.SetPicture("Texture/OpponentView/P_BG_" + grades[Math.Clamp(pitcher.GradeType, 0, grades.Length - 1)]);
        for (var i = 0; i < PitcherDifficulties.Length; i++)
            PitcherDifficulties[i].SpriteName = i < Match.PitcherDifficulty ? "star_sun_M" : "star_missing_M";

        App.Tweens.StopAllOf(Owner);
        var side = MathF.Sign(Owner.Parent!.LocalPosition.X); // slides in from the side that the batter leaves free
        var (home, distance) = (-side * Inwards, side * SlideDistance);
        Owner.LocalPosition = new Vector3(distance, Owner.LocalPosition.Y, 0);
        Owner.MoveTo(home, Owner.LocalPosition.Y, SlideTime).With(Ease.BackOut);
        Owner.Animate(SlideTime, share => Owner.LocalPosition = Owner.LocalPosition with { X = home + (distance * share) })
            .With(Ease.QuadIn)
            .AfterDelay(seconds - SlideTime).OnDone(Owner.Hide);
    }
}
