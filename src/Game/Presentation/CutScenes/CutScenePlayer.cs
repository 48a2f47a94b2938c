using System.Numerics;
using Engine;

/// <summary>Plays the short films of a match with the batter and a ball, and gives the picture back at their end.</summary>
public sealed class CutScenePlayer : Component, IClipEvents
{
    public const string Batter = "Hitter";
    public const string Ball = "Ball";
    public const string Finish = "CutSceneFinish";
    public const string Sound = "SoundPlay";
    public const string Flash = "Flash";
    public const string Place = "DefaultHitterPosition";

    readonly Dictionary<CutSceneType, TimelineScript> scripts = [];
    Hitter? hitter;
    Action? ended;

    public required Timeline Timeline { get; init; }
    public required InGameCamera InGameCamera { get; init; }
    public required InGameEffects Effects { get; init; }
    public required InGameSoundPool Sounds { get; init; }
    public required Park Park { get; init; }

    /// <summary>Flies only in films.</summary>
    public required SceneObject CutSceneBall { get; init; }

    public bool IsPlaying => Timeline.IsPlaying;

    /// <summary>Writes a film for the batter of this match.</summary>
    public void Prepare(CutSceneType type, bool rightHanded) => scripts[type] = CutScenes.Write(type, rightHanded, Park.Description);

    public void Play(CutSceneType type, Hitter batter, Action end)
    {
        if (IsPlaying)
            CutSceneFinish();
        (hitter, ended) = (batter, end);
        InGameCamera.IsHeld = true;
        CharacterManager.Instance.CharacterLight(true);
        if (!scripts.ContainsKey(type))
            Prepare(type, batter.RightHand);
        Timeline.Script = scripts[type];
        Timeline.Camera = InGameCamera.Camera;
        Timeline.Bind(Batter, batter.Owner);
        Timeline.Bind(Ball, CutSceneBall);
        CutSceneBall.Show();
        Timeline.Play();
    }

    void IClipEvents.OnClipEvent(ClipEvent clipEvent)
    {
        switch (clipEvent.Call)
        {
            case Finish:
                CutSceneFinish();
                break;
            case Sound:
                Sounds.PlayFXSound(Enum.Parse<SoundType>(clipEvent.Text));
                break;
            case Flash:
                Effects.Show(clipEvent.Text, CutSceneBall.Position);
                break;
            case Place:
                hitter!.SetInGamePosition();
                break;
        }
    }

    void CutSceneFinish()
    {
        Timeline.Stop();
        CutSceneBall.Hide();
        InGameCamera.IsHeld = false;
        CharacterManager.Instance.CharacterLight(false);
        hitter!.Anim.Speed = 1;
        hitter.SetInGamePosition();
        hitter.ChangeState(HitterState.Stand_01);
        var end = ended;
        ended = null;
        end?.Invoke();
    }
}
