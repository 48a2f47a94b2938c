using System.Numerics;
using Engine;

/// <summary>The few ways in which things of the screens come, answer and go.</summary>
public static class Moves
{
    extension(Widget widget)
    {
        /// <summary>Jumps out and settles: a number that grew, a mark that came.</summary>
        public Tween Pop(float from = 1.3f, float seconds = 0.15f)
        {
            App.Current.Tweens.StopAllOf(widget);
            widget.Alpha = 1;
            widget.LocalScale = new Vector3(from);
            return widget.ScaleTo(1, seconds).With(Ease.QuadOut);
        }

        /// <summary>Grows out of nothing, a little too far, and settles. It stays unseen until its time has come.</summary>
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

        /// <summary>Glides there from where it is, whatever it was about to do.</summary>
        public Tween SlideTo(float x, float y, float seconds)
        {
            App.Current.Tweens.StopAllOf(widget);
            return widget.MoveTo(x, y, seconds).With(Ease.QuadOut);
        }

        /// <summary>Jumps up and lands again, to be noticed.</summary>
        /// <param name="floor">The y on which it stands.</param>
        public void Hop(float floor, float height) => widget.Animate(0.3f, share =>
            widget.LocalPosition = widget.LocalPosition with { Y = floor + height * MathF.Sin(share * MathF.PI) });

        public Tween FadeTo(float alpha, float seconds)
        {
            var from = float.NaN; // it may change until the fading begins
            return widget.Animate(seconds, share =>
            {
                if (float.IsNaN(from))
                    from = widget.Alpha;
                widget.Alpha = float.Lerp(from, alpha, share);
            });
        }

        /// <summary>Shrinks away and hides. Large words with an ink line would turn muddy as they fade.</summary>
        public Tween Shrink(float seconds = 0.15f, float delay = 0)
        {
            var from = Vector3.Zero; // it may change until the shrinking begins
            return widget.Animate(seconds, share =>
            {
                if (from == Vector3.Zero)
                    from = widget.LocalScale;
                widget.LocalScale = from * (1 - share);
            }).With(Ease.QuadIn).AfterDelay(delay).OnDone(widget.Hide);
        }

        /// <summary>Fades and hides, unless it appears again in the meantime.</summary>
        public Tween Vanish(float seconds = 0.15f, float delay = 0) =>
            widget.FadeTo(0, seconds).AfterDelay(delay).OnDone(widget.Hide);

        /// <summary>Comes, stays to be read, and fades.</summary>
        public void ShowFor(float seconds, float coming = 0.22f)
        {
            widget.Appear(coming);
            widget.Vanish(delay: seconds);
        }
    }
}
