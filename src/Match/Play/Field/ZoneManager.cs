using System.Numerics;
using Engine;
using Swingvale;
using PlacedObject = Swingvale.SkillObject;

/// <summary>Manages the objects in the ballpark, and tracks home runs to left, centre and right field.</summary>
public sealed class ZoneManager : Component
{
    const float CyclingResetTime = 2;

    readonly HomeRunDirectionTracker cycle = new();
    readonly List<SceneObject> onOffObjects = [];

    public SkillObjectFix? SkillObjectFix { get; set; }

    public SkillObjectRandom? SkillObjectRandom { get; set; }

    /// <summary>The targets that only exist in the challenge.</summary>
    public Dictionary<ChallengeObjectType, ChallengeTarget> Targets { get; } = [];

    /// <summary>Called when a ball has hit an object in the challenge.</summary>
    public Action<ChallengeObjectType>? ObjectHit { get; set; }

    public Vector3 LastHitPosition { get; private set; }

    /// <summary>Three values that state whether the player has hit a home run to left, centre and right field.</summary>
    public IReadOnlyList<bool> CyclingDirection => cycle.Areas;

    public int CyclingCount => cycle.Count;

    InGameController InGame => App.Scenes.Get<InGameController>()!;

    public void InitZone() => ResetCycling();

    public void ResetCycling()
    {
        cycle.Reset();
        InGame.UiInGame.CyclingDirectionUIReset();
    }

    /// <summary>Clears the marks of home runs after a delay, so that players can see that all three parts are marked.</summary>
    public void DelayResetCycling() => After(CyclingResetTime, ResetCycling);

    /// <summary>Marks where a home run went. Returns true if left, centre and right field are now all marked.</summary>
    public bool CyclingCheck(BallData ball)
    {
        ball.CyclingHR = false;
        if (!ball.IsHomeRun || !cycle.Mark(ball.PredictedHomerunArea))
            return false;

        InGame.UiInGame.CyclingDirectionUISet(ball.PredictedHomerunArea);
        if (CyclingCount == 2)
            InGame.Stage.PlayFXSound(SoundType.Voice_InGame_CyclingHR1);
        return ball.CyclingHR = cycle.IsComplete;
    }

    /// <summary>Adds an object that is only visible while a match is played.</summary>
    public void AddOnOff(SceneObject sceneObject) => onOffObjects.Add(sceneObject);

    public void OnOffObject(bool on)
    {
        foreach (var sceneObject in onOffObjects)
            sceneObject.SetActive(on);
    }

    public void MakeSkillObject(PlacedObject placed)
    {
        global::SkillObject? skillObject = placed.Type == SkillObjectType.Random ? SkillObjectRandom : SkillObjectFix;
        skillObject?.MakeSkillObject(placed);
    }

    /// <summary>Breaks an object after the server has reported a hit on it.</summary>
    /// <returns>Returns the ID of the skill that the object held, or 0.</returns>
    public int GetSkillIdNCrash(int objectId, bool isMine)
    {
        if (isMine)
            Match.AddAchievCount(AchievementType.ObjectDestroy);
        if (objectId == 0)
            return 0;
        if (SkillObjectFix?.ObjectId == objectId)
            return Crash(SkillObjectFix, isMine, HittableObjectType.FixedItem);
        if (SkillObjectRandom?.ObjectId != objectId)
            return 0;
        if (isMine)
            InGame.Stage.ShowEffect(BallparkEffect.DisplayText, SkillObjectRandom.ScufflePosition, layer: 0);
        return Crash(SkillObjectRandom, isMine, HittableObjectType.Scoreboard);
    }

    public void ReportHit(ChallengeObjectType type, Vector3 point)
    {
        LastHitPosition = point;
        if (Match.Rules.ScoringMode == ScoringMethod.Challenge)
            ObjectHit?.Invoke(type);
    }

    int Crash(global::SkillObject skillObject, bool isMine, HittableObjectType type)
    {
        skillObject.Scuffle();
        if (isMine)
            InGame.ColliderList.Add(type);
        return skillObject.SkillId;
    }
}
