using Engine;

/// <summary>
/// Stands in the place of a card's button while the card is locked, and says what is missing. It lies flat: nobody takes it for a
/// button.
/// </summary>
public static class KitLockPlates
{
    extension(SceneObject card)
    {
        public Widget LockPlate(float y, float width) => card.Strip("Locked", 0, y, width, 86);

        /// <summary>For what opens with a number of trophies.</summary>
        public Widget LockPlate(float y, float width, out Image trophy, out Label missing)
        {
            var plate = card.LockPlate(y, width);
            var line = plate.Group("Line", 0, 2, width - 40, 60);
            line.Attach(new LineUp { Gap = 12 });
            trophy = line.Sprite("Trophy", "ico_trophy", 0, 0, 54, 54);
            missing = line.Label("Missing", 0, 0, 0, Style.Heavy(27, Palette.Ink));
            return plate;
        }
    }
}
