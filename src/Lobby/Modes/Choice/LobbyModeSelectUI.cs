using Engine;
using SwingvaleGame;

/// <summary>The lobby page on which the player chooses a game mode.</summary>
public sealed class LobbyModeSelectUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyModeSelectUI";
    public const int Challenge = 0;
    const int Duel = 1;

    /// <summary>The chosen mode when this page was last used. Shows whether another page has changed the mode since.</summary>
    int? lastMode;

    public required CardCarousel Carousel { get; init; }

    /// <summary>The cards of all modes, in the order of <see cref="GameModeOption.All"/>.</summary>
    public required IReadOnlyList<GameModeItemUI> Items { get; init; }

    /// <summary>The index of the card to show first. Usually, this is the card of the last chosen mode.</summary>
    static int FirstCard => User.IsChallengeReward ? Challenge
        : Global.Instance.GameModeIndex is >= 0 and var stored ? stored : Duel;

    public void Refresh()
    {
        for (var i = 0; i < Items.Count; i++)
            Items[i].Setting(GameModeOption.All[i]);
    }

    public override void OnPlayerDataChanged() => Refresh();

    protected override void OnCreated()
    {
        foreach (var (index, item) in Items.Index())
        {
            item.PlayButton.Clicked = () => Choose(index);
            item.LockObject.GetOrAdd<Touchable>().Clicked = () => ShowLock(item);
        }
        Carousel.CurrentClicked = index => Items[index].Press();
        Carousel.CurrentChanged = index =>
        {
            for (var i = 0; i < Items.Count; i++)
                Items[i].SetCentred(i == index);
        };
        Carousel.SetCards(Items.Select(item => item.Widget));
    }

    protected override void OnShown()
    {
        Refresh();
        StartCoroutine(AwaitCups());
        Carousel.Open(lastMode == Global.Instance.GameModeIndex ? Carousel.Current : FirstCard);
        lastMode = Global.Instance.GameModeIndex;
    }

    /// <summary>Requests the date of the next cups when the current cups close.</summary>
    IEnumerator<Wait> AwaitCups()
    {
        var cups = new RetryBackoff(() => this.Ask(new RemainTimeGetReq(), _ => Refresh(), showIndicator: false));
        while (true)
        {
            cups.SendIf(User.TourRemainTime.IsOver);
            yield return Wait.RealSeconds(1);
        }
    }

    void Choose(int mode)
    {
        Global.Instance.GameModeIndex = mode;
        lastMode = mode;
        GameModeOption.All[mode].Enter();
    }

    static void ShowLock(GameModeItemUI item)
    {
        item.LockIcon.Rattle();
        UIManager.Instance.ShowMessage(item.Kind.LockText());
    }
}
