using System.Numerics;
using Engine;

/// <summary>Coins that fly in an arc from one place to another, one after the other.</summary>
public sealed class CoinFlight : Component
{
    const int Coins = 12, Pictures = 8;
    const float FlyTime = 0.62f, Interval = 0.045f, Height = 190, Spread = 46;

    /// <param name="arrived">Told when the first coin is there.</param>
    public void Fly(Widget from, Widget to, Action arrived)
    {
        for (var i = 0; i < Coins; i++)
            Throw(i, from.Position, to.Position, i == 0 ? arrived : null);
    }

    void Throw(int number, Vector3 from, Vector3 to, Action? arrived)
    {
        var coin = ((Widget)Owner).Sprite("Coin", "coin_spin0", 0, 0, 50, 50);
        coin.Hide();
        var wide = (App.Random.NextSingle() - 0.5f) * 2 * Spread * ScreenSpace.WorldScale;
        var high = Height * (0.75f + 0.5f * App.Random.NextSingle()) * ScreenSpace.WorldScale;
        var turn = App.Random.Next(Pictures);
        After(number * Interval, () =>
        {
            coin.Show();
            coin.Animate(FlyTime, share =>
            {
                var arc = 4 * share * (1 - share);
                coin.Position = Vector3.Lerp(from, to, share) + new Vector3(wide, high, 0) * arc;
                coin.LocalScale = new Vector3(0.7f + 0.5f * arc);
                coin.SpriteName = Names[(turn + (int)(share * 2 * Pictures)) % Pictures];
            }).With(Ease.SineIn).OnDone(() =>
            {
                coin.Destroy();
                arrived?.Invoke();
            });
        });
    }

    static readonly string[] Names = [.. Enumerable.Range(0, Pictures).Select(picture => $"coin_spin{picture}")];
}
