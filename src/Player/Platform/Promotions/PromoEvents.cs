using Engine;
using SwingvaleGame;

namespace Tamrik;

/// <summary>Shows the server's announcements, unless the player has hidden them.</summary>
public static class PromoEvents
{
    const string DoNotShowKey = "EventDoNotShowUntil";

    /// <param name="onClose">Must be called when the window is closed. True hides all announcements for this day.</param>
    public delegate void OnOpenPromoEventWindow(string imageUrl, string destUrl, Action<bool> onClose);

    static IPreferenceStore Store => App.Current.Options.Preferences;

    static DateTime Now => App.Current.Time.UtcNow.LocalDateTime;

    /// <param name="onFinished">Called after the last announcement was closed, or if there is none to show.</param>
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

    /// <summary>Hides all announcements until the next midnight, in the player's local time.</summary>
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
