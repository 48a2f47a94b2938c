using Engine;
using SwingvaleGame;

namespace Tamrik;

/// <summary>
/// Shows what the servers have to announce, one picture after the other, unless the player has had enough for today. Nothing
/// in the game needs it yet.
/// </summary>
public static class PromoEvents
{
    const string DoNotShowKey = "EventDoNotShowUntil";

    /// <param name="onClose">Takes whether the player wants no more of it today.</param>
    public delegate void OnOpenPromoEventWindow(string imageUrl, string destUrl, Action<bool> onClose);

    static IPreferenceStore Store => App.Current.Surroundings.Preferences;

    static DateTime Now => App.Current.Time.UtcNow.LocalDateTime;

    /// <param name="onFinished">Runs once, when nothing is left to show.</param>
    public static void CheckPromoEvents(OnOpenPromoEventWindow onOpenWindow, Action onFinished)
    {
        if (Now < GetDoNotShowUntil())
        {
            onFinished();
            return;
        }
        WebClient.GetInstance().RequestEventsList((_, events) => ShowEvents(events ?? [], 0, onOpenWindow, onFinished));
    }

    public static DateTime GetDoNotShowUntil() => DateTime.FromBinary(Store.GetLong(DoNotShowKey));

    /// <summary>Nothing more is shown before the player's next midnight.</summary>
    public static void ResetDoNotShowUntil()
    {
        Store.Set(DoNotShowKey, Now.Date.AddDays(1).ToBinary());
        Store.Flush();
    }

    static void ShowEvents(List<EventItem> events, int index, OnOpenPromoEventWindow onOpenWindow, Action onFinished)
    {
        if (index >= events.Count)
        {
            onFinished();
            return;
        }
        onOpenWindow(events[index].Image ?? "", events[index].Uri ?? "", doNotShowAgainToday =>
        {
            if (doNotShowAgainToday)
                ResetDoNotShowUntil();
            ShowEvents(events, doNotShowAgainToday ? events.Count : index + 1, onOpenWindow, onFinished);
        });
    }
}
