using System.Numerics;
using Engine;

/// <summary>A tab in the navigation bar. It is raised while its page is open.</summary>
public sealed class NavigationTab : Component
{
    const float RiseTime = 0.1f, Rise = 31;

    (int Number, NotificationBadgeKind Kind) shown = (-1, NotificationBadgeKind.Claim);

    public required Button Button { get; init; }
    public required Widget Closed { get; init; }
    public required Widget Open { get; init; }

    public required Label Notice { get; init; }

    public void SetOpen(bool open)
    {
        if (open == Open.IsActiveSelf)
            return;
        Open.SetActive(open);
        Closed.SetActive(!open);
        App.Tweens.StopAllOf(Open);
        Open.LocalPosition = new Vector3(0, -Rise, 0);
        Open.MoveTo(0, 0, RiseTime).With(Ease.QuadOut).RealTime();
    }

    public void SetNotice(int number, NotificationBadgeKind kind = NotificationBadgeKind.Claim)
    {
        if ((number, kind) != shown)
            Notice.ShowBadge(number > 0 ? $"{number}" : "", kind);
        shown = (number, kind);
    }
}
