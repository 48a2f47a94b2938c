using Engine;
using Swingvale;

/// <summary>The base class of the panels at the top of the HUD, with time, players and scores.</summary>
public abstract class TopGaugeBase : InGameMember
{
    const float WarningTime = 10, BeepTime = 1;
    float nextBeep;
    bool isRunning;
    double movesUntil;

    /// <summary>The clock of a match against opponents, or null in other matches. The challenge has its own clock.</summary>
    public CountdownLabel? TimeUI { get; init; }

    public CyclingDirectionUI? CyclingDirectionUI { get; init; }

    public Combo? Combo { get; init; }

    /// <summary>The speech bubbles for the players' emoticons, starting with the local player.</summary>
    public EmoticonTrans[] EmoticonTrans { get; init; } = [];

    public override void Init()
    {
        base.Init();
        isRunning = false;
        TimeUI?.Show(Match.PvpTime, isWarning: false);
        CyclingDirectionUI?.ResetMarks();
    }

    public bool IsMoving => App.Time.Now < movesUntil;

    public abstract void SetScore();

    /// <summary>Updates the displayed scores. Some subclasses animate the change.</summary>
    public virtual void ResetGauge() => SetScore();

    public virtual void GameStart()
    {
        isRunning = Match.Rules.IsOnline; // only online matches end by this clock
        nextBeep = WarningTime;
    }

    public virtual void GameEnd()
    {
        isRunning = false;
        TimeUI?.Show(Match.RemainTime, isWarning: false);
    }

    protected void MoveFor(float seconds) => movesUntil = App.Time.Now + seconds;

    /// <summary>The widget to which stars fly when a player has won points.</summary>
    public virtual Widget PointsTarget => Widget;

    public void ShakePointsTarget() => PointsTarget.Shake(new(20, 20, 0), 0.5f);

    /// <summary>Returns the picture of a player. Stars and skill icons fly from one player's picture to another.</summary>
    public virtual SceneObject GetPlayerPicture(long playerId) => Owner;

    /// <summary>Returns whether the panel shows that a player has no points left.</summary>
    public virtual bool IsEliminated(long playerId) => false;

    public virtual void PlayEnemyScreen(long playerId, EnemyScreenType type) { }

    public virtual void PlayEnemyScreen(long playerId, HitSpot spot) { }

    /// <summary>Returns the index of a player's speech bubble for emoticons, or -1 for an unknown player.</summary>
    public virtual int GetEmoticonTransIndex(long playerId) => playerId == Match.MyInfo.PlayerId ? 0 : -1;

    public void PlayEmoticon(long playerId, int emoticonId)
    {
        var index = GetEmoticonTransIndex(playerId);
        if (index >= 0 && index < EmoticonTrans.Length)
            EmoticonTrans[index].PlayEmoticon(emoticonId);
    }

    protected override void OnFrame()
    {
        if (!isRunning || TimeUI is null)
            return;
        var left = Match.RemainTime;
        var seconds = (float)left.TotalSeconds;
        TimeUI.Show(left, isWarning: seconds < WarningTime);
        if (seconds >= nextBeep || seconds <= 0)
            return;
        nextBeep = MathF.Min(nextBeep, seconds) - BeepTime;
        TimeUI.Pulse();
        Stage.PlayFXSound(SoundType.Effect_InGame_GameOverCount);
    }
}

/// <summary>Shows the remaining time in minutes, seconds and hundredths.</summary>
public sealed class CountdownLabel : Component
{
    static readonly TextStyle calm = Style.Bold(28, Palette.Ink) with { Spacing = 0.02f };
    static readonly TextStyle warning = Style.Outlined(28) with { Spacing = 0.02f };

    public required Label Label { get; init; }
    public required Image Back { get; init; }

    public void Show(TimeSpan left, bool isWarning)
    {
        Span<char> text = stackalloc char[16];
        if (text.TryWrite($"{(int)left.TotalMinutes}:{left.Seconds:00}.{left.Milliseconds / 10:00}", out var length))
            Label.SetText(text[..length]);
        Label.Style = isWarning ? warning : calm;
        Back.SpriteName = isWarning ? "tile_coral" : "tile_cream";
    }

    public void Pulse() => Widget.Pop(1.18f, 0.25f);
}
