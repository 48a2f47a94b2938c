using System.Numerics;
using Engine;

/// <summary>Bars, and the small night chips for money and time.</summary>
public static class KitGauges
{
    /// <summary>From one page's mark to the next.</summary>
    public const float PageStep = 28;

    extension(SceneObject parent)
    {
        /// <param name="size">"S", "M", "L" or "XL": 18, 22, 26 or 38 high.</param>
        /// <param name="color">None shows mint when there is enough and sky when not.</param>
        /// <param name="height">Takes the place of the height that goes with its size.</param>
        public Gauge Gauge(
            string name, float x, float y, float width, string size = "M", string? color = null, bool hasFigures = true,
            float? height = null)
        {
            var high = height ?? size switch { "S" => 18, "M" => 22, "L" => 26, _ => 38 };
            var box = parent.Group(name, x, y, width, high);
            var back = box.Sprite("Back", "gauge_back_" + size, 0, 0, width, high);
            var letters = Style.Lined(MathF.Min(high * 0.7f, 22)) with { SmallestShare = 0.6f };
            var front = box.Sprite("Front", $"gauge_{color ?? "sky"}_{size}", -width / 2, 0, width, high);
            front.Pivot = new Vector2(0, 0.5f);
            return box.Attach(new Gauge
            {
                Bar = box.Attach(new ProgressBar { Front = front, FullWidth = width, LeastWidth = high }),
                Back = back,
                Front = front,
                Size = size,
                Color = color,
                Figures = hasFigures ? box.Label("Figures", 0, 0, width - 16, letters) : null,
            });
        }

        /// <summary>An amount beside its picture, such as the purse. x is the left edge; the picture hangs over it.</summary>
        public Label Chip(string name, float x, float y, float width, string icon, bool hasPlus = false)
        {
            var chip = parent.Sprite(name, "chip_night", x, y, width, 44);
            chip.Pivot = new Vector2(0, 0.5f);
            chip.Sprite("Icon", icon, 8, 1, 54, 54);
            if (hasPlus)
                chip.RoundButton("Plus", width - 20, 0, "small_mint", "sign_plus", 32);
            const float left = 42; // clear of the picture
            var right = width - (hasPlus ? 46 : 20);
            return chip.Label(
                "Amount", right, 0, right - left, Style.LabelLight with { SmallestShare = 0.68f }, "",
                TextAlign.Right);
        }

        /// <summary>A clock with the time left, at most two units of it. x is its middle.</summary>
        public Label Timer(string name, float x, float y, string color = "night", float mostWidth = 220)
        {
            // Some moments take more letters than others.
            var style = (color == "night" ? Style.Heavy(19, Color.White) : Style.Lined(19)) with { SmallestShare = 0.72f };
            var label = parent.Framed(name, x, y, 80, 36, "timer_" + color, mostWidth - 62, 62, style);
            var frame = (Widget)label.Parent!;
            label.LocalPosition = new Vector3(12, 0, 0);
            var clock = frame.Sprite("Clock", "sign_clock", 0, 0, 24, 24);
            frame.Get<Snug>()!.Changed = () => clock.LocalPosition = new Vector3(20 - frame.Width / 2, 0, 0);
            return label;
        }

        /// <summary>Marks of the pages of something that is leafed through.</summary>
        public Image[] PageMarks(string name, float x, float y, int pages)
        {
            var box = parent.Group(name, x, y);
            return [.. Enumerable.Range(0, pages).Select(page => box.Sprite($"{page}", "page_mark"))];
        }
    }

    extension(Image[] pageMarks)
    {
        /// <summary>Marks the open one of some pages. A single page needs no marks.</summary>
        public void ShowPage(int open, int pages)
        {
            for (var i = 0; i < pageMarks.Length; i++)
            {
                pageMarks[i].SetActive(i < pages && pages > 1);
                pageMarks[i].LocalPosition = new Vector3((i - (pages - 1) / 2f) * PageStep, 0, 0);
                pageMarks[i].SpriteName = i == open ? "page_mark_open" : "page_mark";
            }
        }
    }
}
