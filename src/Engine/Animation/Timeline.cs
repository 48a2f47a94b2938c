using System.Numerics;

namespace Engine;

/// <summary>The script of a cutscene: how actors move and act, what the camera shows, and which events are raised.</summary>
public sealed record TimelineScript(float Length)
{
    public CutSceneAnimationCue[] Acting { get; init; } = [];
    public CutSceneMovementCue[] Moving { get; init; } = [];
    public CutSceneCameraCue[] Camera { get; init; } = [];
    public AnimationEvent[] Events { get; init; } = [];
}

/// <summary>A cue that sets an actor's animation speed and, unless <c>State</c> is empty, starts an animation state.</summary>
public sealed record CutSceneAnimationCue(float Start, string Actor, string State, float Fade = 0, float Speed = 1)
{
    /// <summary>The head bone that turns to the camera during this state, or null if the head isn't turned.</summary>
    public string? FacingBone { get; init; }
}

/// <summary>A cue that moves an actor between two times. Afterwards, the actor stays at the end position.</summary>
public sealed record CutSceneMovementCue(float Start, float End, string Actor, Vector3 From, Vector3 To, Vector3 Turn = default)
{
    public Func<float, float> Ease { get; init; } = Engine.Ease.Linear;
}

/// <summary>A camera shot. The camera looks at a point while it stands still or moves. The next shot starts with a cut.</summary>
public sealed record CutSceneCameraCue(float Start, Vector3 From, Vector3 LookAt, float FieldOfView = 28)
{
    /// <summary>The position of the camera at the end of the shot. If null, the camera stands still.</summary>
    public Vector3? To { get; init; }

    public Vector3? LookAtEnd { get; init; }
    public float? FieldOfViewEnd { get; init; }

    /// <summary>The name of an actor to look at. <see cref="LookAt"/> is then an offset from the actor's position.</summary>
    public string? Follow { get; init; }

    public Func<float, float> Ease { get; init; } = Engine.Ease.Linear;
    public Light? Light { get; init; }
}

/// <summary>Plays a cutscene with the actors from <see cref="Bind"/>.</summary>
public sealed class Timeline : Component, IAnimatedComponent
{
    readonly Dictionary<string, SceneObject> actors = [];

    public TimelineScript? Script { get; set; }
    public Camera? Camera { get; set; }
    public float Time { get; private set; }
    public bool IsPlaying { get; private set; }

    public void Bind(string actor, SceneObject sceneObject) => actors[actor] = sceneObject;

    public void Play()
    {
        Time = 0;
        IsPlaying = Script is not null;
        if (IsPlaying)
            Evaluate(-1, 0);
    }

    public void Stop()
    {
        IsPlaying = false;
        foreach (var actor in actors.Values)
            actor.GetInChildren<ModelRenderer>()?.TurnBoneTo(null);
    }

    public void Animate(float seconds)
    {
        if (!IsPlaying || Script is null)
            return;
        var before = Time;
        Time = MathF.Min(Time + seconds, Script.Length);
        Evaluate(before, Time);
        if (IsPlaying && Time >= Script.Length)
            Stop();
    }

    protected override void OnHidden() => Stop();

    void Evaluate(float before, float now)
    {
        var script = Script!;
        foreach (var cue in script.Acting)
        {
            if (cue.Start > before && cue.Start <= now)
                StartAnimation(cue);
        }

        foreach (var cue in script.Moving)
        {
            if (cue.Start <= now && before < cue.End)
                MoveActor(cue, now);
        }

        if (Camera is not null)
            MoveCamera(Camera, now);
        foreach (var clipEvent in script.Events)
        {
            if (clipEvent.Time > before && clipEvent.Time <= now)
                IAnimationEventHandler.Send(Owner, clipEvent);
        }
    }

    void StartAnimation(CutSceneAnimationCue cue)
    {
        if (!actors.TryGetValue(cue.Actor, out var actor) || actor.GetInChildren<Animator>() is not { } animator)
            return;
        animator.Speed = cue.Speed;
        if (cue.State.Length == 0)
            return;
        actor.GetInChildren<ModelRenderer>()?.TurnBoneTo(cue.FacingBone is null ? null : Camera?.Owner, cue.FacingBone ?? "");
        if (cue.Fade > 0)
        {
            animator.CrossFade(cue.State, cue.Fade);
            return;
        }
        animator.Play(cue.State);
        animator.EndFade();
    }

    void MoveActor(CutSceneMovementCue cue, float now)
    {
        if (!actors.TryGetValue(cue.Actor, out var actor))
            return;
        var share = cue.Ease(cue.End <= cue.Start ? 1 : Math.Clamp((now - cue.Start) / (cue.End - cue.Start), 0, 1));
        actor.Position = Vector3.Lerp(cue.From, cue.To, share);
        if (cue.Turn != default)
            actor.Euler = cue.Turn;
    }

    void MoveCamera(Camera camera, float now)
    {
        var cues = Script!.Camera;
        var index = cues.Length - 1;
        while (index >= 0 && cues[index].Start > now)
            index--;
        if (index < 0)
            return;
        var shot = cues[index];
        var end = index + 1 < cues.Length ? cues[index + 1].Start : Script.Length;
        var share = shot.Ease(end <= shot.Start ? 1 : Math.Clamp((now - shot.Start) / (end - shot.Start), 0, 1));
        var aim = Vector3.Lerp(shot.LookAt, shot.LookAtEnd ?? shot.LookAt, share);
        if (shot.Follow is { } name && actors.TryGetValue(name, out var followed))
            aim += followed.Position;
        camera.Owner.Position = Vector3.Lerp(shot.From, shot.To ?? shot.From, share);
        camera.Owner.LookAt(aim);
        camera.FieldOfView = float.Lerp(shot.FieldOfView, shot.FieldOfViewEnd ?? shot.FieldOfView, share);
        camera.Light = shot.Light ?? camera.Light;
    }
}
