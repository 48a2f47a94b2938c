using System.Numerics;
using Engine;

public static class WidgetAnimationExtensions
{
    extension(Widget widget)
    {
        /// <summary>Shows the widget enlarged and shrinks it back to its size, to highlight a change.</summary>
        public Tween Pop(float from = 1.3f, float seconds = 0.15f)
        {
            App.Current.Tweens.StopAllOf(widget);
            widget.Alpha = 1;
            widget.LocalScale = new Vector3(from);
            return widget.ScaleTo(1, seconds).With(Ease.QuadOut);
        }

        /// <summary>Shows the widget with a grow animation. The widget is invisible until the animation starts.</summary>
        public Tween Appear(float seconds = 0.22f)
        {
            const float smallest = 0.4f;
            App.Current.Tweens.StopAllOf(widget);
            widget.Show();
            widget.Alpha = 0;
            return widget.Animate(seconds, share =>
            {
                widget.Alpha = 1;
                widget.LocalScale = new Vector3(smallest + (1 - smallest) * share);
            }).With(Ease.BackOut);
        }

        /// <summary>Moves the widget to a position. Its other animations are stopped.</summary>
        public Tween SlideTo(float x, float y, float seconds)
        {
            App.Current.Tweens.StopAllOf(widget);
            return widget.MoveTo(x, y, seconds).With(Ease.QuadOut);
        }

        /// <summary>Makes the widget jump once, to draw attention to it.</summary>
        /// <param name="floor">The y position at which the widget takes off and lands.</param>
        public void Hop(float floor, float height) => widget.Animate(0.3f, share =>
            widget.LocalPosition = widget.LocalPosition with { Y = floor + height * MathF.Sin(share * MathF.PI) });

        public Tween FadeTo(float alpha, float seconds)
        {
            var from = float.NaN; // not known until the fade starts, because the opacity may change during a delay
            return widget.Animate(seconds, share =>
            {
                if (float.IsNaN(from))
                    from = widget.Alpha;
                widget.Alpha = float.Lerp(from, alpha, share);
            });
        }

        /// <summary>Shrinks the widget and hides it. For large outlined texts, this looks better than fading out.</summary>
        public Tween Shrink(float seconds = 0.15f, float delay = 0)
        {
            var from = Vector3.Zero; // not known until the animation starts, because the scale may change during the delay
            return widget.Animate(seconds, share =>
            {
                if (from == Vector3.Zero)
                    from = widget.LocalScale;
                widget.LocalScale = from * (1 - share);
            }).With(Ease.QuadIn).AfterDelay(delay).OnDone(widget.Hide);
        }

        /// <summary>Fades out the widget and then hides it. Calling <c>Appear</c> in the meantime cancels this.</summary>
        public Tween FadeOut(float seconds = 0.15f, float delay = 0) =>
            widget.FadeTo(0, seconds).AfterDelay(delay).OnDone(widget.Hide);

        /// <summary>Shows the widget for some seconds and then fades it out.</summary>
        public void ShowFor(float seconds, float appearSeconds = 0.22f)
        {
            widget.Appear(appearSeconds);
            widget.FadeOut(delay: seconds);
        }
    }
}
