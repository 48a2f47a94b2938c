using System.Numerics;
using Engine;

/// <summary>Creates progress bars, timers, page marks and labels for amounts.</summary>
public static class GaugeWidgetExtensions
{
    public const float PageMarkDistance = 28;

    extension(SceneObject parent)
    {
        /// <param name="size">"S", "M", "L" or "XL", for a height of 18, 22, 26 or 38.</param>
        /// <param name="color">The colour. If null, the bar is mint when it is full, and sky blue otherwise.</param>
        /// <param name="height">The height, or null for the usual height of the size.</param>
        public Gauge Gauge(
            string name, float x, float y, float width, string size = "M", string? color = null, bool hasFigures = true,
            float? height = null)
        {
            var barHeight = height ?? size switch { "S" => 18, "M" => 22, "L" => 26, _ => 38 };
            var box = parent.Group(name, x, y, width, barHeight);
            var back = box.Sprite("Back", "gauge_back_" + size, 0, 0, width, barHeight);
            var textStyle = Style.Outlined(MathF.Min(barHeight * 0.7f, 22)) with { MinScale = 0.6f };
            var front = box.Sprite("Front", $"gauge_{color ?? "sky"}_{size}", -width / 2, 0, width, barHeight);
            front.Pivot = new Vector2(0, 0.5f);
            return box.Attach(new Gauge
            {
                Bar = box.Attach(new ProgressBar { Fill = front, FullWidth = width, MinWidth = barHeight }),
                Back = back,
                Front = front,
                Size = size,
                Color = color,
                AmountLabel = hasFigures ? box.Label("Figures", 0, 0, width - 16, textStyle) : null,
            });
        }

        /// <summary>Adds an amount with an icon, such as the player's gold. x is the left edge of its frame.</summary>
        public Label AmountLabel(string name, float x, float y, float width, string icon, bool hasPlus = false)
        {
            var chip = parent.Sprite(name, "chip_night", x, y, width, 44);
            chip.Pivot = new Vector2(0, 0.5f);
            chip.Sprite("Icon", icon, 8, 1, 54, 54);
            if (hasPlus)
                chip.RoundButton("Plus", width - 20, 0, "small_mint", "sign_plus", 32);
            const float left = 42;
            var right = width - (hasPlus ? 46 : 20);
            return chip.Label(
                "Amount", right, 0, right - left, Style.LabelLight with { MinScale = 0.68f }, "",
                TextAlign.Right);
        }

        /// <summary>Adds a label for the remaining time, with a clock icon. x is its centre.</summary>
        public Label Timer(string name, float x, float y, string color = "night", float maxWidth = 220)
        {
            var style = (color == "night" ? Style.Bold(19, Color.White) : Style.Outlined(19)) with { MinScale = 0.72f };
            var label = parent.FramedLabel(name, x, y, 80, 36, "timer_" + color, maxWidth - 62, 62, style);
            var frame = (Widget)label.Parent!;
            label.LocalPosition = new Vector3(12, 0, 0);
            var clock = frame.Sprite("Clock", "sign_clock", 0, 0, 24, 24);
            frame.Get<FitFrameToText>()!.Changed = () => clock.LocalPosition = new Vector3(20 - frame.Width / 2, 0, 0);
            return label;
        }

        /// <summary>Adds the marks that show which of several pages is open.</summary>
        public Image[] PageMarks(string name, float x, float y, int pages)
        {
            var box = parent.Group(name, x, y);
            return [.. Enumerable.Range(0, pages).Select(page => box.Sprite($"{page}", "page_mark"))];
        }
    }

    extension(Image[] pageMarks)
    {
        /// <summary>Highlights the mark of the open page. If there is only one page, the marks are hidden.</summary>
        public void ShowPage(int open, int pages)
        {
            for (var i = 0; i < pageMarks.Length; i++)
            {
                pageMarks[i].SetActive(i < pages && pages > 1);
                pageMarks[i].LocalPosition = new Vector3((i - (pages - 1) / 2f) * PageMarkDistance, 0, 0);
                pageMarks[i].SpriteName = i == open ? "page_mark_open" : "page_mark";
            }
        }
    }
}
