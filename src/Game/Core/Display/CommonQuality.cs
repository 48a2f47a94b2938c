using Engine;

public static class CommonQuality
{
    extension(Common)
    {
        /// <summary>Draws as finely as the player chose. None leaves it as it is.</summary>
        public static void SettingQuality(GraphicsOption option) => App.Current.Service<GraphicsQuality>().Set(option);
    }
}
