/*
 * Builds a ballpark as one tree of scene objects. The meshes go in first, each under an object
 * named after its mesh, because the stands, the centre field and the landmark are then looked up
 * by those names. One ParkAnimationClock is shared by moving parts, path followers and grandstand
 * spectators, so they keep the same time. SpectatorSeating.ScoreboardSide decides which board mesh
 * is left out and where the working scoreboard stands.
 */
using System.Numerics;
using Engine;

/// <summary>Builds a ballpark from its model and description, including the hitboxes of poles, landmark and scoreboard.</summary>
static class BallparkSceneBuilder
{
    const float PoleRadius = 0.35f;

    /// <summary>Half the width and half the depth of the landmark's hitbox, in metres.</summary>
    const float LandmarkWidth = 6, LandmarkDepth = 4;

    /// <summary>Distance from the landmark's centre up to the top of its hitbox, in metres.</summary>
    const float LandmarkRise = 14;

    [Scene("Park/{park}")]
    static SceneObject Build(string park)
    {
        var loaded = ParkData.Load(App.Current.Assets, park);
        // The with expression changes the light on a copy, so the description that Load returned
        // keeps its own.
        var description = loaded with { Light = loaded.Light.WithSunBehindBatter(-SpectatorSeating.ScoreboardSide) };
        var root = new SceneObject(park);
        var clock = root.Attach(new ParkAnimationClock());
        AddModel(root, park, description, clock);
        AddPeople(root, park);
        root.Attach(new Park
        {
            Description = description,
            Clock = clock,
            ScoreboardStars = AddScoreboard(root, description, SpectatorSeating.ScoreboardSide),
            StandSpectators = [.. description.Crowds.Select(crowd => CreateSpectators(root, crowd, clock))],
            WallSpectators = root.Attach(new CenterFieldSpectators
            {
                Groups = [.. root.Children.Where(static part => part.Name.StartsWith("CrowdCentre", StringComparison.Ordinal))],
                Seats = root.Find("StandCentre")!,
            }),
        });
        AddPole(root, description, "PoleLeft");
        AddPole(root, description, "PoleRight");
        AddLandmark(root, description);
        AddFloodlights(root, description);
        return root;
    }

    static void AddModel(SceneObject root, string name, ParkData description, ParkAnimationClock clock)
    {
        var otherBoard = BoardName(-SpectatorSeating.ScoreboardSide);
        foreach (var mesh in CharacterModelLoader.Find("Model/Park/" + name).Meshes)
        {
            if (mesh.Name == otherBoard)
                continue;
            // A mesh with travellers gets one part per course, for example three parts of the same
            // name for three courses. The continue below then leaves out a still copy.
            var followers = Array.FindAll(description.Travellers, traveller => traveller.Mesh == mesh.Name);
            foreach (var course in followers)
                AddPart(root, mesh).Attach(new PathFollower { Course = course, Clock = clock });
            if (followers.Length > 0)
                continue;
            var part = AddPart(root, mesh);
            // Only the first movement listed for a mesh is used.
            if (Array.Find(description.Moving, movement => movement.Mesh == mesh.Name) is { } moving)
                part.Attach(new ParkPartAnimation { Movement = moving, Clock = clock });
        }
    }

    /// <summary>Adds the detailed meshes of the spectators, and the seats in centre field.</summary>
    static void AddPeople(SceneObject root, string park)
    {
        // Meshes of the same name share one object, so that a lookup by name yields the whole
        // group and it can be hidden or moved as one.
        foreach (var group in CharacterModelLoader.Find($"Model/Park/{park}People").Meshes.GroupBy(mesh => mesh.Name))
        {
            var people = root.AddChild(new SceneObject(group.Key));
            foreach (var mesh in group)
                people.Attach(new MeshRenderer { Mesh = mesh, Shading = MeshShading.Baked });
        }
    }

    static SceneObject AddPart(SceneObject root, Mesh mesh)
    {
        var part = root.AddChild(new SceneObject(mesh.Name));
        part.Attach(new MeshRenderer { Mesh = mesh, Shading = MeshShading.Baked });
        return part;
    }

    /// <summary>
    /// The names in Far, Near and Fans must match objects already under the root. Fans may be null,
    /// which gives no hopping groups. The order of Near matters, because Shy counts from its start:
    /// with five groups and a Shy of 2, groups 0 and 1 duck and the other three reach for the ball.
    /// </summary>
    static GrandstandSpectators CreateSpectators(SceneObject root, ParkCrowd crowd, ParkAnimationClock clock) =>
        root.Attach(new GrandstandSpectators
        {
            Clock = clock,
            DistantBlocks = [.. crowd.Far.Select(block => root.Find(block)!)],
            HoppingGroups = [.. (crowd.Fans ?? []).Select(group => root.Find(group)!)],
            NearbyGroups = [.. crowd.Near.Select(group => root.Find(group)!)],
            DuckingGroups = crowd.Shy,
            Middle = ParkData.ToVector(crowd.Middle),
        });

    static void AddPole(SceneObject root, ParkData description, string anchor)
    {
        // The anchor marks the foot of the pole, so the centre is raised by half the height. A
        // height of 20 gives a centre 10 above the anchor. The box has no width or depth, so the
        // thickness comes from PoleRadius alone.
        var half = description.GetNumber("PoleHeight") / 2;
        var pole = root.AddChild(
            new SceneObject(anchor) { LocalPosition = description.GetPosition(anchor) + new Vector3(0, half, 0) });
        pole.Attach(new HittingCollider
        {
            Trigger = pole.Attach(new Trigger { Radius = PoleRadius, HalfSize = new Vector3(0, half, 0) }),
            Type = HittableObjectType.Pole,
        });
    }

    /// <summary>Adds the glow of the floodlights, if the ballpark has any.</summary>
    static void AddFloodlights(SceneObject root, ParkData description)
    {
        foreach (var name in description.Anchors.Keys)
        {
            if (name.StartsWith("Floodlight", StringComparison.Ordinal))
            {
                root.AddChild(new SceneObject(name) { LocalPosition = description.GetPosition(name) })
                    .Attach(new FloodlightGlow());
            }
        }
    }

    /// <summary>Adds the landmark's hitbox. It starts at the ground, because home runs may bounce before they hit it.</summary>
    static void AddLandmark(SceneObject root, ParkData description)
    {
        var middle = description.GetPosition("Landmark");
        // Serves as both the height of the centre and half the height of the box, which therefore
        // reaches from 0 to LandmarkRise above the anchor. An anchor at height 10 gives 12, and a
        // box from 0 to 24.
        var half = (middle.Y + LandmarkRise) / 2;
        var target = root.AddChild(new SceneObject("LandmarkTarget") { LocalPosition = middle with { Y = half } });
        // Created before the hitbox, whose callback captures it. Break ignores further hits until
        // the pieces are back.
        var landmark = root.Attach(
            new BallparkLandmark { Pieces = [.. description.Landmark.Pieces.Select(piece => Find(root, piece))] });
        // The description must spell the sound exactly like a SoundType member, because Enum.Parse
        // throws on an unknown name.
        target.Attach(new HittingCollider
        {
            Trigger = target.Attach(new Trigger { HalfSize = new Vector3(LandmarkWidth, half, LandmarkDepth) }),
            Type = HittableObjectType.Symbol,
            Sound = Enum.Parse<SoundType>(description.Landmark.Sound),
            HitCallback = _ => landmark.Break(),
        });
    }

    /// <summary>
    /// The animation is null for a piece that AddModel gave no movement, and BallparkLandmark then
    /// has nothing to pause.
    /// </summary>
    static BreakableLandmarkPart Find(SceneObject root, BreakableLandmarkPartData piece)
    {
        var part = root.Find(piece.Mesh)!;
        return new(
            part, part.Get<ParkPartAnimation>(), ParkData.ToVector(piece.Centre), ParkData.ToVector(piece.Throw));
    }

    /// <summary>
    /// Gives the name of both the board's mesh and its anchor. AddModel passes the opposite side to
    /// find the mesh to skip, and AddScoreboard the real one.
    /// </summary>
    static string BoardName(int side) => side > 0 ? "ScoreboardRight" : "ScoreboardLeft";

    static HomeRunScoreboardEffect AddScoreboard(SceneObject root, ParkData description, int side)
    {
        // This anchor holds a width and a height, not a position. The hitbox is 1 deep, from -0.5
        // to 0.5, so the lamps and the picture at -0.6 lie just outside it.
        var size = description.Anchors["ScoreboardSize"];
        var half = new Vector3(size[0].GetSingle() / 2, size[1].GetSingle() / 2, 0.5f);
        var board = root.AddChild(new SceneObject("Scoreboard")
        {
            LocalPosition = description.GetPosition(BoardName(side)),
            LocalEuler = new Vector3(0, description.GetNumber("ScoreboardTurn") * side, 0),
        });
        AddLamps(board, new Vector2(half.X, half.Y));
        var picture = board.AddChild(new SceneObject("Picture") { LocalPosition = new Vector3(0, 0, -0.6f) });
        // Both sides derive from the height, so the picture is square however wide the board is. A
        // half height of 5 gives 8 by 8.
        var visual = picture.Attach(new ScoreboardPicture
        {
            Size = new Vector2(half.Y, half.Y) * 1.6f,
            BoardHalfSize = new Vector2(half.X, half.Y),
        });
        board.Attach(new SkillObjectRandom
        {
            Trigger = board.Attach(new Trigger { HalfSize = half }),
            Anim = board.Attach(new Animator { Controller = ScoreboardAnimations.Controller }),
            ShowPictures = visual.Show,
        });
        var show = board.AddChild(new SceneObject("Show") { LocalPosition = new Vector3(0, 0, -0.5f) });
        return show.Attach(new HomeRunScoreboardEffect { HalfSize = new Vector2(half.X, half.Y) });
    }

    /// <summary>Adds the lamps around the scoreboard. Every second lamp blinks.</summary>
    static void AddLamps(SceneObject board, Vector2 half)
    {
        var lamps = board.AddChild(new SceneObject("Lamps") { LocalPosition = new Vector3(0, 0, -0.6f) });
        lamps.AddChild(new SceneObject("Steady"))
            .Attach(new ScoreboardLamps { HalfSize = half, First = 0, Color = Palette.Cream });
        // The blinking lamps have their own object, so that OnOffObject can work on them without
        // touching the steady ones.
        var twinkling = lamps.AddChild(new SceneObject("Twinkling"));
        twinkling.Attach(new ScoreboardLamps { HalfSize = half, First = 1, Color = Palette.Sun });
        lamps.Attach(new OnOffObject { Root = twinkling, LoopTime = 0.7f, WaitTime = 0.5f });
    }
}
