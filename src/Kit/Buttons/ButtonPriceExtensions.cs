using Engine;

public static class ButtonPriceExtensions
{
    const float IconShare = 1.4f;

    extension(Button button)
    {
        /// <summary>
        /// Adds a currency icon and a price after the caption, and returns the label for the price. If the button is too narrow,
        /// the caption, icon and price are scaled down.
        /// </summary>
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

        /// <summary>Shows a price on the button.</summary>
        /// <param name="amount">The price, or null to hide the price and its icon because there is nothing to pay.</param>
        public void ShowPrice(long? amount)
        {
            var price = button.Get<ButtonCaption>()!.Price!;
            price.Parent!.Find("Coin")!.SetActive(amount is not null);
            price.SetActive(amount is not null);
            price.Show(amount ?? 0);
        }
    }
}
