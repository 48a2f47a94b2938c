using Engine;

/// <summary>
/// A thing on the home page that another subject of the game makes: a box, the quests, the calendar.
/// </summary>
public sealed class HomePlace : Component
{
    public required string Path { get; init; }

    protected override void OnCreated() => App.Scenes.GetTemplate(Path).Create(Owner).Name = Owner.Name;
}

/// <summary>What stands in a <see cref="HomePlace"/>.</summary>
public interface IHomePart
{
    /// <summary>Shows how things stand now. The page asks for it whenever they may have changed.</summary>
    void Setting();

    /// <summary>
    /// Nothing lies over the page any more: what has come since the last time may arrive before the player's eyes.
    /// </summary>
    void PlayGetAni()
    {
    }
}

public static class HomePlaces
{
    extension(SceneObject parent)
    {
        /// <param name="name">What stands here gets the place's name: boxes read their number from it.</param>
        public Widget HomePlace(string name, float x, float y, string path)
        {
            var place = parent.Group(name, x, y);
            place.Attach(new HomePlace { Path = path });
            return place;
        }
    }
}
