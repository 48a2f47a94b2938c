using Engine;

public static class ButtonPriceExtensions
{
    const float IconShare = 1.4f;

    extension(Button button)
    {
        /// <summary>Adds a currency icon and an amount after the caption. The line is scaled down if it is too wide.</summary>
        /// <returns>The label of the amount.</returns>
        public Label AddPrice(string icon, float gap = 18)
        {
            var caption = button.Caption;
            var row = button.Content.Group("Row", 0, 0, button.Width - button.Height * 0.5f, button.Height);
            row.Attach(new HorizontalStack { Gap = gap });
            caption.Lines = 1;
            button.Touch.IsCostly = true;
            row.AddChild(caption);
            var size = caption.Style.Size * IconShare;
            row.Sprite("Coin", icon, 0, 0, size, size);
            return button.Get<ButtonCaption>()!.Price = row.Label("Price", 0, 0, 0, caption.Style);
        }

        /// <param name="amount">The price, or null to hide it because it has already been paid.</param>
        public void ShowPrice(long? amount)
        {
            var price = button.Get<ButtonCaption>()!.Price!;
            price.Parent!.Find("Coin")!.SetActive(amount is not null);
            price.SetActive(amount is not null);
            price.Show(amount ?? 0);
        }
    }
}
