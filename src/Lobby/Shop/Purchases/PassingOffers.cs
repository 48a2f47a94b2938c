using Engine;

/// <summary>Windows that sell what the shop has today.</summary>
public static class PassingOffers
{
    static ShopData Shop => Global.Instance.ShopData;

    extension(Component window)
    {
        /// <summary>The shop shows its next offers as soon as the window with the old one has gone.</summary>
        public void LeaveWithOffers()
        {
            if (!Shop.IsOver)
                window.StartRoutine(Leave(window));
        }
    }

    static IEnumerator<Wait> Leave(Component window)
    {
        yield return Wait.Until(static () => Shop.IsOver);
        window.Owner.Destroy();
    }
}
