using System.Numerics;
using Engine;

/// <summary>
/// The film that players watch to get a reward, called "The long way home". A ball that was hit too far skips over the sea, flies
/// through autumn leaves, rolls down a mountain as a snowball and lands on another batter. There is no text except for the title.
/// </summary>
public sealed class RewardedVideoAnimation : Component
{
    public const float Duration = DataTableLimits.VideoSeconds;

    /// <summary>The card ID of the batter who hits the ball.</summary>
    public const int MainBatterId = 31001;

    const int FriendId = 31002;

    double startTime;

    public required Image Ground { get; init; }
    public required Image Ball { get; init; }

    /// <summary>The snowball that forms around the ball.</summary>
    public required Widget Snow { get; init; }

    /// <summary>Dents in the snowball, which make its rotation visible.</summary>
    public required Widget Dents { get; init; }
    public required Widget Sea { get; init; }
    public required Widget Slope { get; init; }
    public required BatterModelView Batter { get; init; }
    public required BatterModelView Friend { get; init; }
    public required Widget BatterShadow { get; init; }
    public required Widget FriendShadow { get; init; }

    /// <summary>The trail behind the ball. The first part is nearest to the ball.</summary>
    public required Image[] Trail { get; init; }

    public required Widget Name { get; init; }
    public required Widget SnowHeap { get; init; }
    public required Image Flash { get; init; }
    public required ParticleWidget Leaves { get; init; }
    public required ParticleWidget Flakes { get; init; }
    public required ParticleWidget Drops { get; init; }
    public required ParticleWidget Confetti { get; init; }

    public Action Ended { get; set; } = static () => { };

    public float Share => Math.Clamp((float)(App.Time.Now - startTime) / Duration, 0, 1);

    protected override void OnStarted()
    {
        startTime = App.Time.Now;
        StartCoroutine(PlayScenes());
    }

    IEnumerator<Wait> PlayScenes()
    {
        foreach (var part in new[] { Hit(), OverTheSea(), ThroughTheLeaves(), DownTheMountain(), ComeHome() })
            yield return Wait.For(StartCoroutine(part));
        Ended();
    }

    /// <summary>Scene 1, 3 seconds: the batter hits the ball much too far.</summary>
    IEnumerator<Wait> Hit()
    {
        StartScene(PicturePathExtensions.FirstPark);
        Show(Batter, BatterShadow, MainBatterId, "Stand_01", -330);
        Name.Appear();
        Batter.IsMirrored = true;
        Ball.Hide();
        yield return Wait.Seconds(0.9f);
        FlyBall(new(760, 60), new(-190, -70), 0.55f, arc: 20, from: 34, to: 64);
        yield return Wait.Seconds(0.47f);
        Batter.Play("Swing_Center_Mid");
        yield return Wait.Seconds(0.09f);
        Sound("Effect_SwingCRITICAL");
        Flash.Alpha = 1;
        Flash.FadeTo(0, 0.3f);
        ScreenShake.Begin(Owner, new(12, 10, 0), 0.3f);
        FlyBall(new(-190, -70), new(900, 620), 0.8f, arc: 60, from: 90, to: 26);
        yield return Wait.Seconds(0.55f);
        Batter.Play("Lobby_Victory");
        yield return Wait.Seconds(0.99f);
        Name.Hide();
    }

    /// <summary>Scene 2, 2.6 seconds: the ball skips over the water like a stone.</summary>
    IEnumerator<Wait> OverTheSea()
    {
        StartScene("Harbor", Sea);
        Batter.Clear();
        const float hop = 0.62f;
        var position = new Vector2(-800, 320);
        for (var i = 0; i < 4; i++)
        {
            var next = new Vector2(-420 + i * 430, -120);
            FlyBall(position, next, hop, arc: i == 0 ? 0 : 230 - i * 30, from: 66, to: 66);
            yield return Wait.Seconds(hop);
            Drops.LocalPosition = new(next, 0);
            Drops.Play();
            Sound("Effect_OBJ_Sbatter_de_Glue");
            position = next;
        }
        yield return Wait.Seconds(0.12f);
    }

    /// <summary>Scene 3, 2.4 seconds: the ball flies through the autumn leaves in a park.</summary>
    IEnumerator<Wait> ThroughTheLeaves()
    {
        StartScene("Maple");
        Leaves.Play();
        Sound("Effect_OBJ_symbol_PineValleyPark");
        FlyBall(new(-820, -160), new(0, 110), 1.1f, arc: 60, from: 60, to: 190);
        yield return Wait.Seconds(1.1f);
        FlyBall(new(0, 110), new(860, 360), 1.1f, arc: 60, from: 190, to: 60);
        yield return Wait.Seconds(1.3f);
    }

    /// <summary>Scene 4, 2.8 seconds: the ball rolls down a mountain and becomes a snowball.</summary>
    IEnumerator<Wait> DownTheMountain()
    {
        StartScene("Snowcap", Slope);
        Flakes.Play();
        Snow.Show();
        Sound("Effect_Snowball"); // gets louder until the snowball lands in the next scene
        var rolled = Snow.Animate(2.5f, share =>
        {
            var size = 0.5f + 3.3f * share * share;
            Snow.LocalScale = new(size);
            Snow.LocalPosition = new(-760 + 1500 * share, 200 - 420 * share + 50 * size, 0);
            Dents.LocalEuler = new(0, 0, -900 * share);
            Ball.Size = new(MathF.Max(0, 60 - 160 * share));
            Ball.LocalPosition = Snow.LocalPosition;
        });
        rolled.With(Ease.QuadIn);
        yield return Wait.Seconds(2.8f);
    }

    /// <summary>Scene 5, 4.2 seconds: the snowball lands on another batter.</summary>
    IEnumerator<Wait> ComeHome()
    {
        StartScene(PicturePathExtensions.FirstPark);
        Snow.Hide();
        Ball.Hide();
        Show(Friend, FriendShadow, FriendId, "Lobby_Idle", 120);
        yield return Wait.Seconds(1);
        Snow.Show();
        Snow.LocalScale = new(3.8f);
        Snow.MoveTo(new Vector3(120, 900, 0), 0);
        Snow.Animate(0.5f, share => Snow.LocalPosition = new(120, 760 - 820 * share, 0)).With(Ease.QuadIn);
        yield return Wait.Seconds(0.5f);
        Snow.Hide();
        SnowHeap.Show();
        SnowHeap.Pop(1.3f, 0.2f);
        Sound("Effect_OBJ_CommonBall");
        Flash.Alpha = 1;
        Flash.FadeTo(0, 0.4f);
        Flakes.Play();
        ScreenShake.Begin(Owner, new(18, 18, 0), 0.4f);
        Friend.Play("Lobby_Defeat");
        yield return Wait.Seconds(0.9f);
        Show(Batter, BatterShadow, MainBatterId, "Lobby_Victory", -350);
        Batter.IsMirrored = false;
        Confetti.Play();
        Sound("Voice_InGame_AudiencePerfect");
        yield return Wait.Seconds(1.8f);
    }

    /// <summary>Starts a scene in another ballpark.</summary>
    /// <param name="scenery">The widget in front of the ballpark's picture, such as <see cref="Sea"/>, or null.</param>
    void StartScene(string park, Widget? scenery = null)
    {
        Sea.SetActive(scenery == Sea);
        Slope.SetActive(scenery == Slope);
        Ground.SetPicture(PicturePathExtensions.GetBackdrop(park));
        Ground.LocalScale = new(1.06f);
        Ground.ScaleTo(1.14f, 4);
        Ball.Show();
        Snow.Hide();
        SnowHeap.Hide();
        BatterShadow.Hide();
        FriendShadow.Hide();
        HideTrail();
    }

    static void Show(BatterModelView view, Widget shadow, int batter, string clip, float x)
    {
        shadow.Show();
        shadow.LocalPosition = shadow.LocalPosition with { X = x };
        view.Show(User.SetDefaultEquip(new(batter, level: 1, count: 1)), clip);
        view.MoveTo(x, -360, 0.72f);
    }

    void FlyBall(Vector2 start, Vector2 end, float seconds, float arc, float from, float to)
    {
        const float gap = 0.01f;
        Ball.Show();
        App.Tweens.StopAllOf(Ball);
        Ball.Animate(seconds, share =>
        {
            var size = float.Lerp(from, to, share);
            Ball.LocalPosition = PlaceAt(share);
            Ball.Size = new(size, size);
            Ball.LocalEuler = new(0, 0, -720 * share);
            for (var i = 0; i < Trail.Length; i++)
            {
                var before = share - (i + 1) * gap;
                Trail[i].SetActive(before > 0);
                Trail[i].LocalPosition = PlaceAt(before);
                Trail[i].Size = new(size * (1 - (i + 1f) / (Trail.Length + 1)));
            }
        }).OnDone(HideTrail);

        Vector3 PlaceAt(float share) =>
            new(Vector2.Lerp(start, end, share) + new Vector2(0, arc * MathF.Sin(share * MathF.PI)), 0);
    }

    void HideTrail()
    {
        foreach (var part in Trail)
            part.Hide();
    }

    static void Sound(string name) => AudioManager.Instance.PlaySFX("Sound/FX/InGame/" + name);
}
