using Engine;

public static class OfferExpiryExtensions
{
    extension(Component window)
    {
        /// <summary>Closes the popup when the current offers expire, so that the shop can show new ones.</summary>
        public void CloseWhenOffersExpire()
        {
            if (!Shop.MustReload)
                window.StartCoroutine(CloseWhenOver(window));
        }
    }

    static IEnumerator<Wait> CloseWhenOver(Component window)
    {
        yield return Wait.Until(static () => Shop.MustReload);
        window.Owner.Destroy();
    }
}
