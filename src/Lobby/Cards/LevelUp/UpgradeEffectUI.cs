/*
 * Plays the animation after an upgrade and waits for a click to close. Setting stores the start
 * time and launches four coroutines: one empties the gauge and raises the level, one moves the
 * card aside, one shows the grade and one lists the stats. They don't wait for each other but
 * follow times counted from the shared start. A click during the animation sets isSkipping, which
 * ends these waits early; once the hint is visible, a click destroys the screen.
 */
using Engine;

/// <summary>The screen that shows a card's new level after an upgrade.</summary>
public sealed class UpgradeEffectUI : Component, IPopupWithOwnMusic
{
    public const string Path = "UI/Prefabs/LobbyUI/UpgradeEffectUI";
    /// <summary>
    /// In seconds from the start: the gauge empties until 0.5, the card moves from 0.75 to 1, the
    /// grade appears at 0.9, and rows follow from 1 on, 0.3 apart. With four rows, the hint appears
    /// at 1 + 4 * 0.3 = 2.2.
    /// </summary>
    const float GaugeTime = 0.5f, MoveAt = 0.75f, MoveTime = 0.25f, GradeAt = 0.9f, RowsAt = 1, RowPause = 0.3f, CardX = -400;

    /// <summary>Time in seconds for which clicks are ignored after a click has skipped the animation.</summary>
    const float MinReadTime = 0.4f;

    const string Sounds = "Sound/FX/Effect_";

    /// <summary>
    /// Up to three rows get more height and a larger scale, so that a short list still fills the
    /// panel: three rows give (3 * 128 + 48) * 1.16, about 501, close to the 540 of six normal
    /// rows.
    /// </summary>
    const float FewRowsSize = 1.16f;
    const int FewRows = 3;
    const float RowHeight = 82, FewRowsHeight = 128;
    const float TitleGap = 70, ClickHintGap = 52;

    /// <summary>
    /// Stays true once set, so a single click skips all the waits that are still to come.
    /// </summary>
    bool isSkipping;

    /// <summary>
    /// Must be set before the coroutines start, since WaitUntil measures from it.
    /// </summary>
    double start;

    public required RewardBackground Ground { get; init; }
    public required Touchable Touch { get; init; }

    public required Widget CardGroup { get; init; }
    public required UserCardItemBigUI CardUI { get; init; }
    public required Label CardLevel { get; init; }
    public required Gauge CardNum { get; init; }

    public required Widget LevelMax { get; init; }
    public required Label Grade { get; init; }
    public required ParticleWidget Ring { get; init; }
    public required ParticleWidget Stars { get; init; }
    public required ParticleWidget Confetti { get; init; }

    public required Widget Panel { get; init; }
    public required Widget Back { get; init; }

    public required Widget Title { get; init; }

    /// <summary>The widget that contains the rows with the stats.</summary>
    public required Widget Rows { get; init; }
    public required UpgradeEffectAbilityUI[] Abilities { get; init; }

    /// <summary>The "click to continue" text. A click closes the screen only while this text is visible.</summary>
    public required Label TabLabel { get; init; }

    public static void Open(UserCardData card) =>
        UIManager.Instance.Create<UpgradeEffectUI>(UIPanelName.Popup, Path, withBack: false)!.Setting(card);

    /// <param name="card">A copy of the card at its new level.</param>
    public void Setting(UserCardData card)
    {
        start = App.Time.Now;
        CardUI.Setting(card);
        // The card has its new level already, so the old one is shown until the gauge is empty:
        // for a card at level 5, first 4 and then 5.
        CardLevel.Show(SysMessageType.Common_Level, card.Level - 1);
        Grade.ShowGrade((int)card.Grade);
        Ground.ChangeColors(CardGlowColors.Of(card.Grade), seconds: 0);
        if (CardGlowColors.IsRare(card.Grade))
            Confetti.Play();
        AudioManager.Instance.PlaySFX(Sounds + "CardLevelUp");
        StartCoroutine(ProgressAni(card));
        StartCoroutine(MoveCard());
        StartCoroutine(ShowGrade());
        StartCoroutine(ShowRows(card));
    }

    protected override void OnCreated()
    {
        Touch.Clicked = OnTabToContinue;
        // The coroutines show these parts later. For the grade, the frame around the label is
        // hidden, so that no empty frame remains.
        foreach (var part in (ReadOnlySpan<Widget>)[Panel, TabLabel, LevelMax, (Widget)Grade.Parent!])
            part.Hide();
        // Setting shows a row again when it gets a stat, so unused rows stay hidden.
        foreach (var row in Abilities)
            row.Owner.Hide();
    }

    protected override void OnStarted()
    {
        Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_CardLevelUp");
    }

    protected override void OnDestroyed()
    {
        // The lobby may be gone already when the screen is destroyed, and then there is no music
        // or notice to restore.
        if (LobbyController.Current is not { IsDestroyed: false } lobby)
            return;
        LobbyController.PlayLobbyBGM();
        lobby.BottomUI.CheckCardNotice();
        lobby.BottomUI.CheckHomeNotice();
    }

    void OnTabToContinue()
    {
        if (TabLabel.IsActiveSelf)
            Owner.Destroy();
        else
            isSkipping = true;
    }

    /// <summary>Removes the spent cards from the progress bar, and then shows the new level.</summary>
    IEnumerator<Wait> ProgressAni(UserCardData card)
    {
        var spent = card.GetLevelUpCardNumPre();
        // Doesn't check isSkipping, so the gauge takes its half second even after a click. If no
        // cards were spent, the new level appears at once.
        for (var passed = 0f; passed < GaugeTime && spent > 0; passed += App.Time.Delta)
        {
            var left = 1 - passed / GaugeTime;
            // Counts from the old number of cards down to the present one. With 3 cards left and
            // 10 spent, the text halfway is 3 + 5 = 8 of 10.
            CardNum.Set(card.Count + (int)(spent * left), spent);
            // Comes after Set, so that the bar follows the time and runs empty even if cards are
            // left over: in the same example it is half full.
            CardNum.Fill(left, animated: false);
            yield return Wait.Frame;
        }
        CardLevel.Show(SysMessageType.Common_Level, card.Level);
        CardLevel.Style = CardLevel.Style with { Color = Palette.Sun };
        CardLevel.Pop();
        CardUI.Widget.Pop(1.12f, 0.25f);
        Ring.Play();
        Stars.Play();
        // Zero means that there is no further level, so the label takes the place of the gauge.
        var neededCopies = card.NextLevelCards;
        CardNum.Owner.SetActive(neededCopies > 0);
        LevelMax.SetActive(neededCopies == 0);
        CardNum.Set(card.Count, neededCopies, animated: true);
    }

    IEnumerator<Wait> MoveCard()
    {
        yield return WaitUntil(MoveAt);
        CardGroup.MoveTo(CardX, CardGroup.LocalPosition.Y, MoveTime).With(Ease.QuadOut);
        Ground.MoveTo(CardX, 60, MoveTime);
    }

    IEnumerator<Wait> ShowGrade()
    {
        yield return WaitUntil(GradeAt);
        ((Widget)Grade.Parent!).Appear();
    }

    IEnumerator<Wait> ShowRows(UserCardData card)
    {
        yield return WaitUntil(RowsAt);
        var before = CardStatFactory.Of(card, card.Level - 1);
        // The order of the stats is kept, and those beyond the number of rows are dropped.
        var stats = CardStatFactory.Of(card).Where(static stat => stat is { IsFixed: false, IsEmpty: false })
            .Take(Abilities.Length).ToList();
        // Shows a skill's effect before its probability, because players find the effect more interesting.
        if (card is UserSkillCard)
            stats.Reverse(0, Math.Min(2, stats.Count));
        var (size, rowHeight) = stats.Count <= FewRows ? (FewRowsSize, FewRowsHeight) : (1, RowHeight);
        Back.Height = stats.Count * rowHeight + 48;
        // Place puts row i at -i * rowHeight, so this shift centres the list: three rows of 128
        // end up at 128, 0 and -128.
        Rows.LocalPosition = new(0, (stats.Count - 1) * rowHeight / 2, 0);
        Title.LocalPosition = new(0, Back.Height / 2 + TitleGap, 0);
        Panel.LocalScale = new(size);
        // Relies on the new height of Back. With three rows, the text is 216 * 1.16 + 52, about
        // 303, below the panel's centre.
        TabLabel.LocalPosition = Panel.LocalPosition - new System.Numerics.Vector3(0, Back.Height / 2 * size + ClickHintGap, 0);
        Panel.Show();
        for (var i = 0; i < stats.Count; i++)
        {
            Abilities[i].Place(i, rowHeight);
            // Matches by title, because positions can differ after filtering and swapping. A stat
            // without a match counts as new and shows no old value.
            Abilities[i].Setting(stats[i], before.Find(old => old.Title == stats[i].Title));
            AudioManager.Instance.PlaySFX(Sounds + "CardLevelUpAbility");
            // Waits for a time since the start and not for a pause, so delays don't add up. After
            // a skip, the remaining rows follow without these pauses.
            yield return WaitUntil(RowsAt + (i + 1) * RowPause);
        }
        // Clicks in this time only set isSkipping again, so hasty tapping doesn't close the screen
        // before the stats can be read.
        if (isSkipping)
            yield return Wait.Seconds(MinReadTime);
        TabLabel.Show();
    }

    /// <summary>Waits until the animation has run for the given time, or the player skips the animation.</summary>
    Wait WaitUntil(float seconds) => Wait.Until(() => isSkipping || App.Time.Now - start >= seconds);
}
