using Engine;

/// <summary>A placeholder on the home page. Its content is loaded from a template.</summary>
public sealed class HomePageWidgetLoader : Component
{
    public required string Path { get; init; }

    protected override void OnCreated() => App.Scenes.GetTemplate(Path).Create(Owner).Name = Owner.Name;
}

/// <summary>A part of the home page, such as a reward box or the quests.</summary>
public interface IHomePageElement
{
    /// <summary>Updates the displayed data. Called whenever the data may have changed.</summary>
    void Setting();

    /// <summary>Plays the animations of new gains. Called when nothing covers the home page.</summary>
    void PlayGetAni()
    {
    }
}

public static class HomePageWidgetExtensions
{
    extension(SceneObject parent)
    {
        /// <param name="name">The name of the placeholder and of its content.</param>
        public Widget HomePlaceholder(string name, float x, float y, string path)
        {
            var placeholder = parent.Group(name, x, y);
            placeholder.Attach(new HomePageWidgetLoader { Path = path });
            return placeholder;
        }
    }
}
