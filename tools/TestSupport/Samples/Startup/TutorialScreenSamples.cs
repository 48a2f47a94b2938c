/*
 * Sets up sample screens for the instructions of the tutorial. Each sample first opens a backdrop,
 * such as the home screen, a popup or a match HUD, and then passes one TutorialInstruction to
 * Show, which opens the tutorial screen. The backdrop has to come first, because most instructions
 * highlight a widget that is looked up in it. Samples on a match HUD also tell the tutorial screen
 * that it is in play.
 */
using System.Numerics;
using Engine;

static class TutorialScreenSamples
{
    [SampleScreen("Tutorial/text with a next button")]
    static void Read()
    {
        RewardBoxScreenSamples.OpenHome();
        Show(new(SysMessageType.Tutorial00_06) { Next = Nothing });
    }

    [SampleScreen("Tutorial/highlighted button")]
    static void Do()
    {
        RewardBoxScreenSamples.ShowLocked();
        Show(TutorialInstruction.Press(
            SysMessageType.Tutorial00_20, UIManager.Instance.GetPopupComponent<RewardBoxInfoPopupUI>()!.MainButton));
    }

    [SampleScreen("Tutorial/highlighted button, low in a popup")]
    static void Use()
    {
        // Needs a player with at least one unlocked card that isn't in use, as First throws if
        // there is none.
        var batter = User.BatterCards.First(static card => !card.Lock && !card.GetUsing(User.GetCurrentBatterCard()));
        LobbyCardInfoPopupUI.Open(batter);
        Show(TutorialInstruction.Press(
            SysMessageType.Tutorial00_05, UIManager.Instance.GetPopupComponent<LobbyCardInfoPopupUI>()!.SelectedCard.BtnUsing));
    }

    [SampleScreen("Tutorial/highlighted button, bottom bar")]
    static void AtTheFoot()
    {
        RewardBoxScreenSamples.OpenHome();
        var bar = App.Current.Scenes.ScreenRoot.GetInChildren<BasicBottomUI>()!;
        Show(TutorialInstruction.Press(SysMessageType.Tutorial00_03, bar.GetMenuButton(LobbyPage.Card)!));
    }

    [SampleScreen("Tutorial/offer of another pitch")]
    static void Choose()
    {
        var toy = HangToy(ShowPlay());
        Show(
            new(SysMessageType.Tutorial00_OneMore) { Highlighted = toy, IsRound = true, Next = Nothing, Skip = Nothing },
            isInPlay: true);
    }

    [SampleScreen("Tutorial/after several mistakes")]
    static void Fail()
    {
        var display = ShowPlay();
        display.Center.Sprite("Circle", "hit_circle", -40, -90).Sprite("Bat", "hit_bat").Color = Palette.Tangerine;
        SysMessageType[] mistakes =
        [
            SysMessageType.Tutorial00_HitAgain, SysMessageType.Tutorial00_Beside, SysMessageType.Tutorial00_Late,
            SysMessageType.Tutorial00_Early,
        ];
        // Takes the mistake whose text is longest in the current language, so the sample shows the
        // message that needs the most room.
        Show(new(mistakes.MaxBy(static text => TextOf(text).Length)) { Exercise = 3, Skip = Nothing }, isInPlay: true);
    }

    [SampleScreen("Tutorial/three parts of the field")]
    static void ShowFields()
    {
        // The map is part of the top gauge, which ShowPlay makes fully transparent unless
        // hasScores is set.
        var display = ShowPlay(hasScores: true);
        var map = display.TopGauge.CyclingDirectionUI!;
        map.Set(PredictedHomerunArea.Left);
        var plate = TutorialPracticeMatch.ShowLarge((Widget)map.Owner, display.TopGauge.TimeUI!);
        Show(new(SysMessageType.Tutorial00_Fields) { Highlighted = plate, Next = Nothing }, isInPlay: true);
    }

    /// <summary>Shows the HUD of a match with only a few elements, as in the exercises of the tutorial.</summary>
    static UIInGame ShowPlay(bool hasScores = false)
    {
        var display = MatchHudSamples.Show(GameMode.Tutorial);
        ((Widget)display.TopGauge.Owner).Alpha = hasScores ? 1 : 0;
        // These three are hidden in either case, while the gauge above only changes its opacity.
        display.SkillIcons.Owner.Hide();
        display.Booster.Owner.Hide();
        display.OpponentView.Owner.Hide();
        return display;
    }

    /// <summary>
    /// Puts a target object into the scene and returns a HUD group of the same size over it,
    /// because an instruction can only highlight a widget.
    /// </summary>
    static Widget HangToy(UIInGame display)
    {
        var place = SkillObjectHitbox.BalloonTarget.Center;
        var toy = MatchLogicFactory.Build().GetInChildren<SkillObjectFix>()!;
        foreach (var (i, ball) in toy.Mains.Index())
            ball.SetActive(i == 1);
        // Without a parent, the local position is also the world position, which the projection
        // below relies on.
        toy.Main.SetParent(null);
        toy.Main.LocalPosition = place;
        App.Current.Scenes.Enter(toy.Main);
        // Projects the left and right edges of the ring to get its width on the screen. If they
        // land at x 50 and 110, the group is 60 wide and 60 high.
        var half = new Vector3(TutorialPracticeMatch.SkillObjectRing / 2, 0, 0);
        var width = ImpactPoint.OnScreen(place + half).X - ImpactPoint.OnScreen(place - half).X;
        var mark = display.Center.Group("Toy", 0, 0, width, width);
        mark.LocalPosition = ImpactPoint.OnScreen(place);
        return mark;
    }

    static void Show(TutorialInstruction instruction, bool isInPlay = false) =>
        TutorialScreen.Open(isInPlay).ShowInstruction(instruction);

    static void Nothing()
    {
    }
}
