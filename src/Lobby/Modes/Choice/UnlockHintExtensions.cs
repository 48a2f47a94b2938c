using Engine;

/// <summary>Creates the labels that explain how to unlock a locked card.</summary>
public static class UnlockHintExtensions
{
    extension(SceneObject card)
    {
        public Widget LockPlate(float y, float width) => card.RowBackground("Locked", 0, y, width, 86);

        /// <summary>Creates a panel for the number of trophies that the player still needs to unlock the card.</summary>
        public Widget LockPlate(float y, float width, out Image trophy, out Label missing)
        {
            var plate = card.LockPlate(y, width);
            var line = plate.Group("Line", 0, 2, width - 40, 60);
            line.Attach(new HorizontalStack { Gap = 12 });
            trophy = line.Sprite("Trophy", "ico_trophy", 0, 0, 54, 54);
            missing = line.Label("Missing", 0, 0, 0, Style.Bold(27, Palette.Ink));
            return plate;
        }
    }
}
