"""Colours of the models. Each has a partner for its unlit side: darker, more saturated, and closer to red or violet."""
import colorsys

NAMED = {
    'ink': '262650', 'night': '3D3F7E', 'tangerine': 'FF8A1F', 'ember': 'E9622B', 'rival': '5A66F2', 'rival dark': '3F45BE',
    'sun': 'FFCB2E', 'gold': 'FFCC30', 'coral': 'FF5468', 'mint': '1FC4A6', 'sky': '4FBDF0', 'cream': 'FFF6E2', 'white': 'FFFFFF',
    'stone': 'B7B8DE', 'stone dark': '8F90C4', 'wood': 'F0B35E', 'wood dark': 'C97F3B',
    'grass': '9AD653', 'grass dark': '82C946', 'leaf': '3FA368', 'leaf dark': '2E8060',
    'clay': 'DB9263', 'clay light': 'EFC08D', 'clay scuff': 'E6B27F',
    'fair skin': 'F7C59F', 'tan skin': 'D99A6C', 'dark skin': '9A6242',
    'violet': '8E5BE8', 'pale violet': 'CDB6F6', 'blush': 'F79E86', 'mouth': 'B5384A', 'teal eye': '2FD0D8', 'pale mint': 'B9F6F0',
    'chestnut': '94452F', 'copper': 'C8683A', 'leather': 'FFF7E4',
    'near hill': '7CC79A', 'far hill': '9AD3D6',
}

PARTNERS = {
    '262650': '1A1A3C', '3D3F7E': '262560', 'FF8A1F': 'E55A34', 'E9622B': 'BC3B3F', '5A66F2': '2F31B8', 'FFCB2E': 'C27B08',
    'FF5468': 'C2284F', '1FC4A6': '038C95', '4FBDF0': '2672B6', '9AD653': '6DB84E', '82C946': '5CA848', '2E8060': '225D58',
    '3FA368': '2C7C66', 'DB9263': 'B56E62', 'EFC08D': 'CF977C', 'B7B8DE': '8281A9', 'FFF6E2': 'CFC6EA', 'FFFFFF': 'D3D3F2',
    'F0B35E': 'B66E33', 'F7C59F': 'EC9A78', 'D99A6C': 'B86F55', '9A6242': '71402F', 'F79E86': 'EC8072', '94452F': '642A38',
    'C9820A': '94520F', 'CA6A3B': '963F34', '8C412C': '652E34', 'E2582E': 'B2363C', 'FFE58A': 'DDA040', '7CC79A': '63AE9A', '9AD3D6': '86C0D0',
    'C97452': '9A5650', 'DB9668': 'B27260', 'E8B24A': 'C98B3E', 'CB8358': 'A46656', 'E6B27F': 'C48B74',
    'FFF7E4': 'EDE2E6', 'DCA36C': 'B57C60', 'EEC688': 'CB9C78', 'E0B372': 'BE8C6C',
    'FFCC30': 'E8A02C',                          # like 'sun', but with a shade that isn't brown
    '6CB63C': '4A9846', '7CBF43': '56A24A', '5DB653': '3F9654', '70C058': '4BA058',
}


def hex_of(colour):
    """Return the hex digits of a colour, given by its name or as hex digits."""
    return NAMED.get(colour, colour).upper()


def rgb(colour):
    digits = hex_of(colour)
    return tuple(int(digits[i:i + 2], 16) / 255 for i in (0, 2, 4))


def unlit(colour):
    """Return the partner of a colour, from the table or computed in the same way."""
    known = PARTNERS.get(hex_of(colour))
    if known:
        return rgb(known)
    red, green, blue = rgb(colour)
    hue, saturation, value = colorsys.rgb_to_hsv(red, green, blue)
    if saturation < .16:
        return red * .80, green * .76, blue * .93
    towards_violet = (.72 - hue + .5) % 1 - .5
    hue += max(-.045, min(.045, towards_violet * .16))
    if hue < .17 or hue > .9:
        hue -= .022
    return colorsys.hsv_to_rgb(hue % 1, min(1, saturation * 1.12 + .04), value * .76)


def deeper(colour, share=.5):
    """Return a colour between the given one and its unlit partner, as six hex digits.

    It's used for lines on a surface of the given colour. Its own partner is registered too, so that lines are also visible out of
    the sun.
    """
    digits = lambda values: ''.join(f'{round(max(0, v) * 255):02X}' for v in values)
    lit, dark = rgb(colour), unlit(colour)
    new = [a + (b - a) * share for a, b in zip(lit, dark)]
    PARTNERS.setdefault(digits(new), digits(d - (a - b) * .6 for a, b, d in zip(lit, new, dark)))
    return digits(new)


def mixed(a, b, share=.5):
    return ''.join(f'{round((x + (y - x) * share) * 255):02X}' for x, y in zip(rgb(a), rgb(b)))
