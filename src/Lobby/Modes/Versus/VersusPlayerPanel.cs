using Engine;
using Swingvale;

/// <summary>A player on the screens before and after a match: the batter, name plate, entry fee and speech bubble.</summary>
public sealed class VersusPlayerPanel : Component
{
    /// <summary>Vertical position of the batter's feet when the batter stands on the name plate.</summary>
    const float OnPlate = VersusWidgetExtensions.PlateY + 52;

    public required bool IsOwn { get; init; }
    public required BatterModelView Batter { get; init; }
    public required PlayerNameplate Plate { get; init; }

    /// <summary>The entry fee before a duel, or the player's prize after a cup.</summary>
    public required Label EntryGold { get; init; }

    public required Widget GoldObject { get; init; }

    public required Widget Speech { get; init; }
    public required Label SpeechLabel { get; init; }
    public required Touchable SpeechTouch { get; init; }
    public required EmoticonTrans Emoticon { get; init; }

    public bool HasRequestedRematch { get; set; }

    /// <param name="streakBefore">The win streak before the duel, or <c>null</c> to show only the current streak.</param>
    public void Show(UserSlimData player, int? streakBefore = null)
    {
        HasRequestedRematch = false;
        Plate.Owner.Show();
        Plate.NickName.Text = IsOwn ? User.NickName : player.NickName;
        Plate.TrophiesLabel.Show(player.Trophy);
        Plate.HideChange();
        Plate.League.SpriteName = EmblemOf(player.CurrentLeagueGrade);
        Plate.SetStreak(streakBefore ?? player.CurrentBattleContinueWinCount, player.CurrentBattleContinueWinCount);
        Batter.Show(player.BatterCard);
        Plate.Photo.SetPhotoOrBatter(player);
        Plate.Photo.IsPale = false;
        Emoticon.InitEmoticon(Batter.Style);
    }

    /// <summary>Shows the silhouette of an unknown batter.</summary>
    public void ShowUnknown()
    {
        Batter.ShowUnknown();
        Batter.IsMirrored = IsOwn;
        MoveBatter(304, ground: 118, 0.765f, seconds: 0);
    }

    /// <summary>Hides the batter, name plate, entry fee and speech bubble.</summary>
    public void Clear()
    {
        Plate.Owner.Hide();
        GoldObject.Hide();
        Speech.Hide();
        Batter.Clear();
    }

    public void ShowGold(int amount)
    {
        EntryGold.Show(amount);
        GoldObject.Alpha = 1;
        GoldObject.Show();
    }

    /// <summary>Shows the batter standing on top of the name plate, after a victory or a defeat. The winner is larger.</summary>
    public void ShowResultPose(bool winner, float seconds)
    {
        Batter.Play(winner ? "Lobby_Victory" : "Lobby_Defeat");
        Plate.Photo.IsPale = !winner;
        Batter.IsMirrored = winner && !IsOwn; // keeps the raised bat away from the result text
        if (winner)
            MoveBatter(290, OnPlate, 0.7f, seconds);
        else
            MoveBatter(204, OnPlate, 0.62f, seconds);
    }

    /// <summary>Shows the batter standing on top of the name plate, after a draw.</summary>
    /// <param name="isOut">Whether the draw eliminates the player from a cup.</param>
    public void ShowDrawPose(float seconds, bool isOut = false)
    {
        if (isOut)
            Batter.Play("Lobby_Defeat");
        MoveBatter(230, OnPlate, 0.66f, seconds);
    }

    /// <summary>Returns to the pose before a match, for a rematch.</summary>
    public void ResetPose(float seconds)
    {
        Plate.HideChange();
        Plate.Photo.IsPale = false;
        Batter.Play("Lobby_Idle");
        ShowMatchPose(seconds);
    }

    /// <summary>Places the batter close to the viewer and behind the name plate, facing the opponent.</summary>
    public void ShowMatchPose(float seconds = 0)
    {
        Batter.IsMirrored = IsOwn;
        MoveBatter(284, ground: VersusWidgetExtensions.PlateY - 48, 0.87f, seconds);
    }

    public void Say(SysMessageType text, params object[] values)
    {
        SpeechLabel.Show(text, values);
        SpeechTouch.IsEnabled = false;
        Speech.Appear(0.12f);
    }

    public void SetSpeechAction(Action action)
    {
        SpeechTouch.IsEnabled = true;
        SpeechTouch.Clicked = () =>
        {
            AudioManager.Instance.PlaySFX(MenuSounds.Click);
            action();
        };
    }

    protected override void OnCreated()
    {
        Batter.HasBatOnLeft = true;
        ShowMatchPose();
    }

    /// <summary>Moves the batter, together with the emote and the speech bubble.</summary>
    /// <param name="fromEdge">Distance from the player's side of the window.</param>
    /// <param name="ground">Vertical position of the feet, measured from the lower edge of the window.</param>
    void MoveBatter(float fromEdge, float ground, float size, float seconds)
    {
        var x = IsOwn ? fromEdge : -fromEdge;
        Batter.MoveTo(x, ground, size, seconds);
        Emoticon.Owner.LocalPosition = Emoticon.Owner.LocalPosition with { X = x }; // keeps the emote above the player's own head
        Speech.LocalPosition = new(x, ground + BatterModelView.FigureHeight * size, 0);
    }

    static string EmblemOf(LeagueGrade grade) =>
        Tables.LeagueGradeTable.Get(grade == LeagueGrade.None ? LeagueGrade.Rookie : grade)?.EmblemSprite ?? "";
}
