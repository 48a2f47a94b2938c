using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// The effects when an item's card turns over. Rarer items have more effects. If the item is a new batter, the batter jumps in.
/// Otherwise, the player's own batter may cheer next to the card.
/// </summary>
public sealed class RevealEffects : Component
{
    const float JumpTime = 0.42f, JumpWay = -420, JumpHeight = 260;

    public required ParticleWidget Ring { get; init; }
    public required ParticleWidget Sparks { get; init; }
    public required ParticleWidget Confetti { get; init; }

    public required Widget Stage { get; init; }

    public required BatterModelView OwnBatter { get; init; }
    public required Widget NewBatterHolder { get; init; }
    public required BatterModelView Batter { get; init; }

    /// <summary>Resets the effects. If the item is a new batter, the batter's figure is loaded in advance.</summary>
    public void Prepare(UserBatterCard? newBatter)
    {
        NewBatterHolder.Hide();
        OwnBatter.View.Show();
        Stage.SetActive(OwnBatter.Style.Length > 0);
        Batter.Show(newBatter);
    }

    protected override void OnCreated()
    {
        OwnBatter.Show(User.GetCurrentBatterCard());
        foreach (var part in (ReadOnlySpan<Widget>)[Stage, NewBatterHolder, OwnBatter.View])
            part.Hide();
    }

    /// <param name="isAlone">Whether this is the only item. The player's batter then cheers for common items, too.</param>
    public void Play(GradeType grade, bool isAlone)
    {
        Ring.Play();
        if (grade >= GradeType.Major)
            Sparks.Play();
        if (grade == GradeType.Legend)
            Confetti.Play();
        if (CardGlowColors.IsRare(grade))
            AudioManager.Instance.PlaySFX("Sound/FX/Effect_Firework_1");
        if (Batter.Style.Length > 0)
            JumpIn();
        else if (isAlone || grade >= GradeType.Major)
            OwnBatter.Play("Lobby_Victory");
    }

    void Land()
    {
        Stage.Pop(1.15f, 0.2f);
        AudioManager.Instance.PlaySFX("Sound/FX/Effect_BoxSlot");
    }

    void JumpIn()
    {
        OwnBatter.View.Hide();
        Stage.Appear();
        NewBatterHolder.Show();
        Batter.Play("Lobby_Victory");
        NewBatterHolder.Animate(JumpTime, share => NewBatterHolder.LocalPosition =
            new Vector3(JumpWay * (1 - share), JumpHeight * MathF.Sin(share * MathF.PI), 0)).OnDone(Land);
    }
}

static class RevealEffectsLayout
{
    /// <summary>Position of the batters' feet, relative to the middle of the screen's left edge.</summary>
    const float FeetX = 252, FeetY = -238;

    static readonly ParticleSettings ring = new()
    {
        Sprites = ["ring"],
        MaxParticles = 2,
        Burst = 1,
        Duration = 0.05f,
        Life = new(0.4f, 0.4f),
        Speed = Vector2.Zero,
        Size = new(300, 300),
        EndSize = 3.6f,
        FadeOutFraction = 0.9f,
    };

    static readonly ParticleSettings sparks = new()
    {
        Sprites = ["star_sun", "star_piece", "spark"],
        MaxParticles = 60,
        Burst = 44,
        Duration = 0.05f,
        Life = new(0.6f, 1.2f),
        Speed = new(400, 1100),
        Size = new(36, 84),
        Drag = 0.8f,
        EndSize = 0.2f,
        Spin = new(-180, 180),
    };

    extension(Panel screen)
    {
        /// <summary>Adds a ring of light that expands around a card.</summary>
        public ParticleWidget LightRing(string name, float x, float y) => screen.AddChild(new ParticleWidget(name, ring, x, y));

        /// <summary>Adds the effects for a card at the given position.</summary>
        public RevealEffects RevealEffects(float x, float y)
        {
            var confetti = screen.Confetti("Confetti", 0, 480);
            var group = screen.AtEdge("Newcomer", -1, 0).Group("Place", FeetX, FeetY);
            var stage = group.Sprite("Stage", "stage_tangerine", 0, 8, 330, 80);
            var fan = group.Batter("Fan");
            var jumper = group.Group("Jumper");
            var batter = jumper.Batter("Batter");
            foreach (var view in (ReadOnlySpan<BatterModelView>)[fan, batter])
                view.MoveTo(0, 0, 0.54f);
            return screen.Attach(new RevealEffects
            {
                Confetti = confetti,
                Stage = stage,
                OwnBatter = fan,
                NewBatterHolder = jumper,
                Batter = batter,
                Ring = screen.LightRing("Ring", x, y),
                Sparks = screen.AddChild(new ParticleWidget("Sparks", sparks, x, y)),
            });
        }
    }
}
