using Engine;

public static class GraphicsQualityExtensions
{
    extension(Common)
    {
        /// <summary>Applies a graphics quality. None keeps the current one.</summary>
        public static void SettingQuality(GraphicsOption option)
        {
            var quality = App.Current.Service<GraphicsQuality>();
            quality.Set(option);
            App.Current.Platform.WorldScale = quality.RenderScale;
            App.Current.Platform.HasSmoothEdges = quality.HasSmoothEdges(App.Current.Platform.HasGraphicsCard);
            App.Current.Platform.HasShadows = quality.Option != GraphicsOption.Low;
        }
    }
}
