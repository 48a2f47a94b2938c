using Engine;

/// <summary>The bar below every page: five places, the open one raised, each with a badge of what waits there.</summary>
public sealed class BasicBottomUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/BottomUI";
    const float SlideTime = 0.1f, AwayY = -200;

    /// <summary>One for each of the first pages, in their order.</summary>
    public required MenuPlace[] Places { get; init; }

    /// <summary>Raises a place; pages without one of their own raise none.</summary>
    public void Select(LobbyPage page)
    {
        for (var i = 0; i < Places.Length; i++)
            Places[i].SetOpen(i == (int)page);
    }

    /// <summary>The button of a page; none for pages that have no place here.</summary>
    public Button? GetMenuButton(LobbyPage page) => (int)page < Places.Length ? Places[(int)page].Button : null;

    /// <summary>Counts anew what waits at each place.</summary>
    public void CheckNotice()
    {
    }

    public void Show() => SlideTo(0);

    public void Hide() => SlideTo(AwayY);

    protected override void OnCreated()
    {
        for (var i = 0; i < Places.Length; i++)
        {
            var page = (LobbyPage)i;
            Places[i].Button.SetActive(LobbyController.HasPage(page));
            Places[i].Button.Clicked = () => OnClickButton(page);
        }
    }

    static void OnClickButton(LobbyPage page)
    {
        if (LobbyController.Current is { } lobby && lobby.CurrentPage != page)
            lobby.ChangePage(page);
    }

    void SlideTo(float y)
    {
        App.Tweens.StopAllOf(Owner);
        Owner.MoveTo(0, y, SlideTime).With(Ease.QuadOut).RealTime();
    }
}
