using Engine;

/// <summary>Creates the game's buttons. The touch area of a small button is larger than its picture.</summary>
public static class ButtonExtensions
{
    const float MinTouchSize = 70, Outline = 4;

    extension(SceneObject parent)
    {
        /// <param name="width">The width, or 0 for the default width of a button of this <paramref name="size"/>.</param>
        public Button Button(
            string name, float x, float y, ButtonLook look, SysMessageType text = SysMessageType.None,
            ButtonSize size = ButtonSize.M, float width = 0)
        {
            var (defaultWidth, height, depth) = size switch
            {
                ButtonSize.L => (300, 96, 8),
                ButtonSize.M => (240, 72, 6),
                _ => (168, 58, 4),
            };
            if (width == 0)
                width = defaultWidth;
            var button = CreateButton(parent, name, x, y, width, height, GetSpriteName(look, size), $"button_over_{size}", depth);
            button.Touch.Margin = MathF.Max(button.Touch.Margin, depth + Outline);
            var content = button.Get<ButtonFeedback>()!.Content;
            var caption = content.Label("Caption", 0, 0, width - height * 0.5f, GetTextStyle(look, size), text, lines: 2);
            button.Attach(new ButtonCaption { Label = caption, Look = look, Size = size });
            return button;
        }

        /// <summary>Adds a round button with an icon.</summary>
        /// <param name="color">The end of the name of the button's sprite. For example, "sun" stands for "round_sun".</param>
        public Button RoundButton(
            string name, float x, float y, string color, string sign, float size = 60, float signShare = 0.53f)
        {
            var button = CreateButton(parent, name, x, y, size, size, "round_" + color, "round_over", 3);
            var picture = button.Get<ButtonFeedback>()!.Content.Sprite("Sign", sign, 0, 0, size * signShare, size * signShare);
            if (color is "sun" or "stone" or "cream")
                picture.Color = Palette.Ink;
            return button;
        }

        /// <summary>Adds a button without a caption, such as a card.</summary>
        public Button TileButton(string name, float x, float y, float width, float height, string sprite) =>
            CreateButton(parent, name, x, y, width, height, sprite, "button_over_M", 3);

        /// <summary>Adds an invisible button. It has no animation, only a sound.</summary>
        public Button ClickArea(string name, float x, float y, float width, float height)
        {
            var button = parent.AddChild(new Button(name, x, y, width, height));
            button.Accepted = () =>
            {
                if (button.Clicked is not null)
                    AudioManager.Instance.PlaySFX(MenuSounds.Click);
            };
            return button;
        }
    }

    extension(Button button)
    {
        public ButtonFeedback Face => button.Get<ButtonFeedback>()!;
        public Label Caption => button.Get<ButtonCaption>()!.Label;

        public Widget Content => button.Face.Content;

        public void SetLook(ButtonLook look) => button.Get<ButtonCaption>()!.ApplyLook(button, look);

        public bool IsMain => button.Get<ButtonCaption>() is { Look: ButtonLook.Main };

        public bool IsConfirm => button.Get<ButtonCaption>() is { Look: ButtonLook.Confirm };

        public void SetWidth(float width)
        {
            var change = width - button.Width;
            if (change == 0)
                return;
            foreach (var part in button.Children.Prepend(button).OfType<Widget>())
                part.Width += change;
            foreach (var line in button.Content.Children.OfType<Widget>())
                line.Width += change;
        }

        /// <summary>Disables or enables the button. A disabled button is grey and shakes when it is clicked.</summary>
        public void SetUnavailable(bool off)
        {
            if (button.IsUnavailable == off)
                return; // the button already has this state, and updating its sprite would show a pressed button as released
            button.IsUnavailable = off;
            if (button.Get<ButtonCaption>() is { } caption)
                caption.ApplyLook(button, caption.Look);
            else
                button.IsGrey = off;
        }
    }

    internal static string GetSpriteName(ButtonLook look, ButtonSize size) =>
        $"button_{look.ToString().ToLowerInvariant()}_{size}";

    public static TextStyle GetTextStyle(ButtonLook look, ButtonSize size) => (look, size) switch
    {
        (ButtonLook.Plain, ButtonSize.L) => Style.ButtonDarkLarge,
        (ButtonLook.Plain, ButtonSize.M) => Style.ButtonDarkMedium,
        (ButtonLook.Plain, _) => Style.ButtonDarkSmall,
        (_, ButtonSize.L) => Style.ButtonLarge,
        (_, ButtonSize.M) => Style.ButtonMedium,
        _ => Style.ButtonSmall,
    };

    static Button CreateButton(
        SceneObject parent, string name, float x, float y, float width, float height, string sprite, string light, float depth)
    {
        var button = parent.AddChild(new Button(name, x, y, width, height));
        button.Touch.Margin = MathF.Max(0, (MinTouchSize - MathF.Min(width, height)) / 2);
        button.Attach(new ButtonFeedback
        {
            Button = button,
            Picture = button.Sprite("Face", sprite, 0, 0, width, height),
            Light = button.Sprite("Light", light, 0, 0, width, height),
            Content = button.Group("Content", 0, 0, width, height),
            Depth = depth,
            Sprite = sprite,
        });
        return button;
    }
}

/// <summary>The caption of a button. Its text style depends on the look of the button.</summary>
sealed class ButtonCaption : Component
{
    public required Label Label { get; init; }
    public required ButtonLook Look { get; set; }
    public required ButtonSize Size { get; init; }

    public Label? Price { get; set; }

    /// <summary>Changes the look of the button, but not the size of its text.</summary>
    public void ApplyLook(Button button, ButtonLook look)
    {
        Look = look;
        button.Face.Sprite = button.IsUnavailable ? $"button_off_{Size}" : ButtonExtensions.GetSpriteName(look, Size);
        var (style, current) = (ButtonExtensions.GetTextStyle(button.IsUnavailable ? ButtonLook.Plain : look, Size), Label.Style);
        Label.Style = style with { Size = current.Size, MinScale = current.MinScale };
        if (Price is not null)
            Price.Style = Label.Style;
    }
}
