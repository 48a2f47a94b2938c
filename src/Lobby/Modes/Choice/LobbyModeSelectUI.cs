using Engine;
using SwingvaleGame;

/// <summary>The row of all ways to play.</summary>
public sealed class LobbyModeSelectUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyModeSelectUI";
    public const int Challenge = 0;
    const int Duel = 1;

    /// <summary>The row stands as the player has left it, unless another mode was chosen elsewhere since.</summary>
    int? lastMode;

    public required CardCarousel Carousel { get; init; }

    /// <summary>One card for each mode, in their order.</summary>
    public required IReadOnlyList<GameModeItemUI> Items { get; init; }

    /// <summary>A reward that waits comes first, then what was played last.</summary>
    static int FirstCard => User.IsChallengeReward ? Challenge
        : Global.Instance.GameModeIndex is >= 0 and var stored ? stored : Duel;

    /// <summary>Shows each way to play as it is now.</summary>
    public void Refresh()
    {
        for (var i = 0; i < Items.Count; i++)
            Items[i].Setting(ModeKind.All[i]);
    }

    public override void ShowAnew() => Refresh();

    protected override void OnCreated()
    {
        foreach (var (place, item) in Items.Index())
        {
            item.BtnPlay.Clicked = () => Choose(place);
            item.LockObject.GetOrAdd<Touchable>().Clicked = () => ShowLock(item);
        }
        Carousel.Chosen = place => Items[place].Press();
        Carousel.Centred = place =>
        {
            for (var i = 0; i < Items.Count; i++)
                Items[i].SetCentred(i == place);
        };
        Carousel.SetCards(Items.Select(item => (Widget)item.Owner));
    }

    protected override void OnShown()
    {
        Refresh();
        StartRoutine(AwaitCups());
        Carousel.Open(lastMode == Global.Instance.GameModeIndex ? Carousel.Current : FirstCard);
        lastMode = Global.Instance.GameModeIndex;
    }

    /// <summary>They close for a night, and open on their own.</summary>
    IEnumerator<Wait> AwaitCups()
    {
        var cups = new PatientQuestion(() => this.Ask(new RemainTimeGetReq(), _ => Refresh(), showIndicator: false));
        while (true)
        {
            cups.Ask(User.TourRemainTime.IsOver);
            yield return Wait.RealSeconds(1);
        }
    }

    void Choose(int mode)
    {
        Global.Instance.GameModeIndex = mode;
        lastMode = mode;
        ModeKind.All[mode].Enter();
    }

    static void ShowLock(GameModeItemUI item)
    {
        item.LockIcon.Rattle();
        UIManager.Instance.Tell(item.Kind.LockText());
    }
}
