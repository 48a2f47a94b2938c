"""Colours of the flat pictures. Each has a partner for its shaded side, which is deeper and closer to violet, not greyer."""
import colorsys

LIT = {
    "ink": "#262650",
    "night": "#3D3F7E",
    "tangerine": "#FF8A1F",
    "ember": "#E9622B",
    "rival": "#5A66F2",
    "rival_deep": "#3F45BE",
    "sun": "#FFCB2E",
    "coral": "#FF5468",
    "mint": "#1FC4A6",
    "sky": "#4FBDF0",
    "sky_low": "#D9F4EA",
    "grass": "#9AD653",
    "grass_deep": "#82C946",
    "leaf": "#3FA368",
    "wall": "#2E8060",
    "clay": "#DB9263",
    "clay_light": "#EFC08D",
    "wood": "#F0B35E",
    "wood_deep": "#C97F3B",
    "cream": "#FFF6E2",
    "white": "#FFFFFF",
    "stone": "#B7B8DE",
    "stone_deep": "#8F90C4",
    "blush": "#F79E86",
    "mouth": "#B5384A",
    "violet": "#8E5BE8",
    "gold": "#FFCB2E",
    "silver": "#D9DDF5",
    "bronze": "#E39A5C",
}

SHADED = {
    "ink": "#1A1A3C",
    "night": "#262560",
    "tangerine": "#E55A34",
    "ember": "#BC3B3F",
    "rival": "#2F31B8",
    "rival_deep": "#2B2C94",
    "sun": "#E59416",
    "coral": "#C2284F",
    "mint": "#038C95",
    "sky": "#2672B6",
    "grass": "#6DB84E",
    "grass_deep": "#5CA848",
    "leaf": "#2C7C66",
    "wall": "#225D58",
    "clay": "#B56E62",
    "clay_light": "#CF977C",
    "wood": "#B66E33",
    "cream": "#CFC6EA",
    "white": "#D3D3F2",
    "stone": "#8281A9",
    "blush": "#EC8072",
    "gold": "#E59416",
    "silver": "#9EA3D2",
    "bronze": "#B5624A",
}


def rgb(colour):
    """Return red, green and blue from 0 to 1, for a name of the palette, a "#RRGGBB" text or a tuple."""
    if not isinstance(colour, str):
        return tuple(colour[:3])
    digits = LIT.get(colour, colour).lstrip("#")
    return tuple(int(digits[i : i + 2], 16) / 255 for i in (0, 2, 4))


def shade(colour):
    """Return the partner for the side without light."""
    if colour in SHADED:
        return rgb(SHADED[colour])
    red, green, blue = rgb(colour)
    hue, saturation, value = colorsys.rgb_to_hsv(red, green, blue)
    if saturation < 0.16:
        return red * 0.80, green * 0.76, blue * 0.93
    towards_violet = ((0.72 - hue + 0.5) % 1 - 0.5) * 0.16
    hue = hue - 0.022 if hue < 0.17 or hue > 0.9 else hue + max(-0.045, min(0.045, towards_violet))
    return colorsys.hsv_to_rgb(hue % 1, min(1, saturation * 1.12 + 0.04), value * 0.76)


def mix(first, second, share):
    """Return a mixture of two colours. share: the part of the second one."""
    return tuple(a + (b - a) * share for a, b in zip(rgb(first), rgb(second)))


def light(colour, share=0.28):
    return mix(colour, "white", share)
