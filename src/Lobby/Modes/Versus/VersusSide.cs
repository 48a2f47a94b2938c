using Engine;
using Swingvale;

/// <summary>One player on the screens around a match: the figure, the plate, the stake, and what they say.</summary>
public sealed class VersusSide : Component
{
    /// <summary>Where feet stand on the plate's upper edge.</summary>
    const float OnPlate = KitVersus.PlateY + 52;

    public required bool IsOwn { get; init; }
    public required BatterView Batter { get; init; }
    public required PlayerPlate Plate { get; init; }

    /// <summary>The entrance fee, and later the prize.</summary>
    public required Label EntryGold { get; init; }

    /// <summary>Holds it, with its coin.</summary>
    public required Widget GoldObject { get; init; }

    public required Widget Speech { get; init; }
    public required Label SpeechLabel { get; init; }
    public required Touchable SpeechTouch { get; init; }
    public required EmoticonTrans Emoticon { get; init; }

    /// <summary>After a match: this player wants another one.</summary>
    public bool WantsMore { get; set; }

    /// <summary>Somebody has come: plate and figure show them.</summary>
    /// <param name="streakBefore">Wins in a row before the match that has ended; none when there was none.</param>
    public void Show(UserSlimData player, int? streakBefore = null)
    {
        WantsMore = false;
        Plate.Owner.Show();
        Plate.NickName.Text = IsOwn ? User.NickName : player.NickName;
        Plate.Trophies.Show(player.Trophy);
        Plate.HideChange();
        Plate.League.SpriteName = EmblemOf(player.CurrentLeagueGrade);
        Plate.SetStreak(streakBefore ?? player.CurrentBattleContinueWinCount, player.CurrentBattleContinueWinCount);
        Batter.Show(player.BatterCard);
        Plate.Photo.SettingOrFace(player);
        Plate.Photo.IsPale = false;
        Emoticon.InitEmoticon(Batter.Style);
    }

    /// <summary>Somebody may come: their shape stands a step back, so that the panel of the search hides little of it.</summary>
    public void ShowUnknown()
    {
        Batter.ShowUnknown();
        Batter.IsMirrored = IsOwn;
        Step(304, ground: 118, 0.765f, seconds: 0);
    }

    /// <summary>Nobody is there, or they have left.</summary>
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

    /// <summary>The match is over. All stand on their plates, the winner tall.</summary>
    public void StandAs(bool winner, float seconds)
    {
        Batter.Play(winner ? "Lobby_Victory" : "Lobby_Defeat");
        Plate.Photo.IsPale = !winner;
        Batter.IsMirrored = winner && !IsOwn; // the raised bat stays away from the words
        if (winner)
            Step(290, OnPlate, 0.7f, seconds);
        else
            Step(204, OnPlate, 0.62f, seconds);
    }

    /// <summary>Nobody has won.</summary>
    /// <param name="isOut">In a cup, both have lost their place.</param>
    public void StandAsEqual(float seconds, bool isOut = false)
    {
        if (isOut)
            Batter.Play("Lobby_Defeat");
        Step(230, OnPlate, 0.66f, seconds);
    }

    /// <summary>Face to face again.</summary>
    public void StandAgain(float seconds)
    {
        Plate.HideChange();
        Plate.Photo.IsPale = false;
        Batter.Play("Lobby_Idle");
        StandForMatch(seconds);
    }

    /// <summary>Near and large behind the plate, turned to the other player.</summary>
    public void StandForMatch(float seconds = 0)
    {
        Batter.IsMirrored = IsOwn;
        Step(284, ground: KitVersus.PlateY - 48, 0.87f, seconds); // both feet behind the plate
    }

    public void Say(SysMessageType words, params object[] values)
    {
        SpeechLabel.Show(words, values);
        SpeechTouch.Enabled = false;
        Speech.Appear(0.12f);
    }

    /// <summary>A click on what they have just said leads where it points.</summary>
    public void LetWordsLead(Action there)
    {
        SpeechTouch.Enabled = true;
        SpeechTouch.Clicked = () =>
        {
            AudioManager.Instance.PlaySFX(MenuSounds.Click);
            there();
        };
    }

    protected override void OnCreated()
    {
        Batter.HasBatOnLeft = true;
        StandForMatch();
    }

    /// <param name="ground">Where the feet are, above the window's lower edge.</param>
    void Step(float fromEdge, float ground, float size, float seconds)
    {
        var x = IsOwn ? fromEdge : -fromEdge;
        Batter.MoveTo(x, ground, size, seconds);
        Emoticon.Owner.LocalPosition = Emoticon.Owner.LocalPosition with { X = x }; // above their own head, nobody else's
        Speech.LocalPosition = new(x, ground + BatterView.Tall * size, 0);
    }

    static string EmblemOf(LeagueGrade grade) =>
        Tables.LeagueGradeTable.Get(grade == LeagueGrade.None ? LeagueGrade.Rookie : grade)?.EmblemSprite ?? "";
}
