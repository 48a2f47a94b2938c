using System.Numerics;
using Engine;

/// <summary>Creates switches, tabs, text fields and similar controls.</summary>
public static class FormControlExtensions
{
    const float OpenTabHeight = 82, OpenTabY = 35;

    const float SlideTime = 0.12f;

    extension(SceneObject parent)
    {
        public Toggle Switch(string name, float x, float y)
        {
            var button = parent.ClickArea(name, x, y, 92, 40);
            button.Touch.Margin = 15;
            var back = button.Sprite("Back", "toggle_off", 0, 0, 92, 40);
            var toggle = button.Attach(new Toggle());
            button.Attach(
                new SwitchAnimation { Toggle = toggle, Back = back, Ball = button.Sprite("Ball", "knob_ball", 0, 0, 44, 44) });
            return toggle;
        }

        /// <summary>Adds a bar with two to four short options, of which one is selected.</summary>
        public RadioButtonGroup OptionBar(string name, float x, float y, float width, params SysMessageType[] texts)
        {
            var box = parent.Group(name, x, y, width, 60);
            box.Sprite("Back", "choice_back", 0, 0, width, 60);
            var step = width / texts.Length;
            var mark = box.Sprite("Mark", "choice_on", 0, 2, step - 6, 56);
            var choices = new Button[texts.Length];
            var labels = new Label[texts.Length];
            for (var i = 0; i < texts.Length; i++)
            {
                choices[i] = box.ClickArea($"{i}", PlaceOf(i), 0, step, 60);
                choices[i].Touch.Margin = 5;
                labels[i] = choices[i].Label("Word", 0, 0, step - 26, Style.Bold(20, Color.White), texts[i]);
            }
            return box.Attach(new RadioButtonGroup { Buttons = choices, Highlight = Show });

            float PlaceOf(int i) => (i + 0.5f) * step - width / 2;

            void Show(int chosen, bool atOnce)
            {
                mark.MoveTo(PlaceOf(chosen), 2, atOnce ? 0 : SlideTime).With(Ease.QuadOut).RealTime();
                for (var i = 0; i < labels.Length; i++)
                    labels[i].Style = i == chosen ? Style.Outlined(20) : Style.Bold(20, Color.White);
            }
        }

        /// <summary>Adds tabs to the upper edge of a panel. Add the panel first, so that it doesn't cover the tabs.</summary>
        public RadioButtonGroup Tabs(string name, float x, float y, float width, params SysMessageType[] texts)
        {
            var box = parent.Group(name, x, y, width, 0);
            var step = width / texts.Length;
            var tabs = new Button[texts.Length];
            var faces = new Image[texts.Length];
            var labels = new Label[texts.Length];
            for (var i = 0; i < texts.Length; i++)
            {
                tabs[i] = box.ClickArea($"{i}", (i + 0.5f) * step - width / 2, 30, step, 64);
                faces[i] = tabs[i].Sprite("Face", "tab_closed", 0, 0, step - 10, 64);
                labels[i] = tabs[i].Label("Word", 0, 0, step - 24, Style.LabelLight, texts[i], lines: 2);
            }
            return box.Attach(new RadioButtonGroup { Buttons = tabs, Highlight = Show });

            void Show(int chosen, bool atOnce)
            {
                for (var i = 0; i < tabs.Length; i++)
                {
                    var isOpen = i == chosen;
                    tabs[i].ShowTab(faces[i], isOpen, step, atOnce ? 0 : SlideTime);
                    labels[i].Style = isOpen ? Style.Label : Style.LabelLight;
                }
            }
        }

        public TextInput TextField(string name, float x, float y, float width, int maxLength)
        {
            var box = parent.Group(name, x, y, width, 62);
            var back = box.Sprite("Back", "field", 0, 0, width, 62);
            box.Attach(new Touchable());
            var caret = box.Sprite("Caret", "white", 0, -2, 4, 32);
            caret.Color = Palette.Tangerine;
            caret.Pivot = new Vector2(0, 0.5f);
            var textStyle = Style.Bold(23, Palette.Ink) with { IsCapitals = false };
            var count = box.Label("Count", width / 2 - 18, -2, 70, Style.Bold(16, Palette.StoneShade), "", TextAlign.Right);
            var textLabel = box.Label("Text", 22 - width / 2, -2, width - 120, textStyle, "", TextAlign.Left);
            TextInput? input = null;
            return input = box.Attach(new TextInput
            {
                Label = textLabel,
                CaretMark = caret,
                ComposedMark = Underline("Composed", 2, Palette.StoneShade),
                SelectionMark = Underline("Chosen", 4, Palette.Tangerine),
                MaxLength = maxLength,
                ActiveChanged = active => back.SpriteName = active ? "field_active" : "field",
                Changed = text =>
                {
                    count.Text = $"{new System.Globalization.StringInfo(text).LengthInTextElements}/{maxLength}";
                    textLabel.Style = textStyle with { Color = input!.CanPrint(text) ? Palette.Ink : Palette.CoralShade };
                },
            });

            Image Underline(string part, float height, Color color)
            {
                var line = box.Sprite(part, "white", 0, -20, 0, height);
                line.Color = color;
                line.Pivot = new Vector2(0, 0.5f);
                return line;
            }
        }
    }

    extension(Button tab)
    {
        /// <summary>Shows a tab as open or closed. An open tab is higher and joined to its panel.</summary>
        /// <param name="step">The distance between two tabs.</param>
        public void ShowTab(Image face, bool isOpen, float step, float seconds)
        {
            face.SpriteName = isOpen ? "tab_open" : "tab_closed";
            face.Size = new Vector2(step - (isOpen ? 4 : 6), isOpen ? OpenTabHeight : 58);
            face.LocalPosition = new Vector3(0, isOpen ? 0 : 3, 0);
            tab.MoveTo(tab.LocalPosition.X, isOpen ? OpenTabY : 30, seconds).RealTime();
        }
    }
}
