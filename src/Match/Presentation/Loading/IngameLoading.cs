using Engine;
using Swingvale;

/// <summary>Loads a match in small parts, so that the loading screen keeps moving.</summary>
public sealed class IngameLoading(MatchSceneBuilder scene) : LoadingBase
{
    const float LoadingEndTime = 25;

    readonly List<Action> steps = [];

    static CharacterManager Characters => CharacterManager.Instance;

    InGameController Controller => scene.Controller;

    public override void Init()
    {
        ChoosePark();
        UnloadOtherParks();
        LoadingManager.Instance.ShowMatch();
        steps.Add(scene.MakePark);
        steps.Add(scene.MakeCamera);
        steps.Add(scene.ShowPark);
        steps.Add(scene.MakeSounds);
        AddFigures(); // must come before the effects, so that dust is drawn over the figures' shadows
        steps.Add(scene.MakeEffects);
        steps.Add(scene.MakeStage);
        steps.Add(scene.MakeHud);
        if (Match.Rules.ScoringMode == ScoringMethod.Objects)
            steps.Add(scene.MakeMissionObjects);
        if (Match.Rules.ScoringMode == ScoringMethod.Challenge)
            steps.Add(scene.MakeChallengeTargets);
        if (Match.Rules.HasCutScenes)
            AddCutScenes();
        steps.Add(static () => Characters.CharacterLight(false));
        MaxLoadingCount = steps.Count + 1 + (Match.Rules.IsOnline ? 1 : 0);
    }

    public override IEnumerator<Wait> Load(Action count)
    {
        App.Current.Platform.ReserveMemory();
        yield return Wait.For(scene.StartCoroutine(AssetPreloader.Run(
            App.Current.Assets, Match.SelectBaseballStadium!.StadiumResource, ModelsOfMatch())));
        scene.IsCovered = true;
        foreach (var step in steps)
        {
            step();
            count();
            yield return Wait.Frame;
            yield return Wait.Frame;
        }
        yield return Wait.For(scene.Effects.StartWarmup()); // draws the effects once, so that the first use causes no delay
        count();
        if (Match.Rules.IsOnline && Controller.State != IngameState.GameExit) // the match may have been cancelled during loading
        {
            LoadingManager.Instance.SetUserWait();
            yield return Wait.For(scene.StartCoroutine(Controller.WaitForAllPlayers(LoadingEndTime)));
            count();
        }
    }

    public override void OnScreenClosed() => scene.IsCovered = false;

    static List<string> ModelsOfMatch() =>
    [
        $"Model/Park/{Match.SelectBaseballStadium!.StadiumResource}",
        $"Model/Park/{Match.SelectBaseballStadium.StadiumResource}People",
        $"Model/Pitcher/{Match.SelectPitcher!.PitcherResource}",
        .. Match.UserInfos.Prepend(Match.MyInfo).Select(player => player.Batter?.Card.BatterResource).OfType<string>()
            .Select(batter => $"Model/Batter/{batter}"),
    ];

    /// <summary>Unloads the models of all other ballparks, because these models are large.</summary>
    static void UnloadOtherParks()
    {
        const string parks = "Model/Park/";
        var park = parks + Match.SelectBaseballStadium!.StadiumResource;
        App.Current.Assets.RemoveFromCache(
            path => path.StartsWith(parks, StringComparison.OrdinalIgnoreCase)
                // Keep the current ballpark and its spectators. The names of both models start with the ballpark's name.
                && !path.StartsWith(park, StringComparison.OrdinalIgnoreCase));
    }

    static void ChoosePark()
    {
        if (Match.Rules.ParkType is { } kind)
            Match.SelectBaseballStadiumId = Tables.BaseballStadiumTable.GetStadiumType(kind)[0].StadiumId;
        if (Match.Rules.ScoringMode == ScoringMethod.Mission && Match.SelectOpeningmission is { } mission)
            Match.SelectBaseballStadiumId = mission.StadiumId;
        if (Match.Rules.ScoringMode == ScoringMethod.Challenge)
            Match.SetChallengePitcher();
        else if (Match.Rules.HasRandomPitcher)
            Match.SetSelectPitcherId();
    }

    void AddFigures()
    {
        steps.Add(MakeOwnBatter);
        steps.Add(MakeOwnSide);
        for (var i = 0; i < Match.UserInfos.Length; i++)
        {
            var seat = i;
            if (Match.UserInfos[seat].UserSlimData is null)
                continue;
            steps.Add(() => MakeOpponentBatter(seat));
            steps.Add(() => MakeOpponentSide(seat));
        }
    }

    static void MakeOwnBatter() => PrepareHitter(
        Characters.MakeMyHitter(), Match.MyInfo,
        Match.Rules.HasFixedBatter ? CharacterManager.Challenge : CharacterManager.InGame);

    void MakeOwnSide() => Controller.Mine = new(
        Characters.MyHitter!, Characters.MakeMyPitcher(Match.SelectPitcher!)!,
        scene.MakePitchingBall("MyPitchingBall", LayerNumber.MyBall));

    static void MakeOpponentBatter(int seat) =>
        PrepareHitter(Characters.MakeUserHitter(seat), Match.UserInfos[seat], CharacterManager.InGame);

    void MakeOpponentSide(int seat) => Controller.Opponents[seat] = new(
        Characters.UserHitters[seat]!, Characters.MakeUserPitcher(seat)!,
        scene.MakePitchingBall($"OpponentPitchingBall{seat}", LayerNumber.Opponent(seat)));

    static void PrepareHitter(Hitter? hitter, PVPUserInfo player, string movements)
    {
        if (hitter is null || player.Batter is not { } batter)
            throw new InvalidOperationException($"The batter of player {player.PlayerId} is missing.");
        hitter.SetInGamePosition();
        CharacterManager.SetAnimator(hitter, batter.Card, movements);
    }

    void AddCutScenes()
    {
        var isLowQuality = SaveData.Instance.Graphic == GraphicsOption.Low;
        foreach (var type in Enum.GetValues<CutSceneType>())
        {
            if (!isLowQuality || type is not (CutSceneType.Press1 or CutSceneType.Press2))
                steps.Add(() => scene.CutScenePlayer.Prepare(type, Characters.MyHitter!.RightHand));
        }
    }
}
