"""Basic functions for sounds, which are arrays of samples: (n,) for mono or (n, 2) for stereo."""
import numpy as np
from scipy.fft import next_fast_len

RATE = 44100

# Every sound sets a seed of its own, so that a change to one doesn't change the others.
chance = np.random.default_rng(0)


def reseed(seed):
    chance.bit_generator.state = np.random.PCG64(seed).state


def between(low, high):
    return chance.uniform(low, high)


def count(length):
    return int(round(length * RATE))


def times(length):
    return np.arange(count(length)) / RATE


def glide(start, end, length, bend=0.3):
    """Return a pitch that moves from start to end. bend: with a small value it arrives early, with 1 it takes the whole time."""
    way = 1 - np.exp(-times(length) / (length * bend * 0.4))
    return start * (end / start) ** (way / max(way[-1], 1e-9))


def tone(pitch, length, partials=(1.0,)):
    """Return harmonics of one pitch (a number or a curve), with the given strengths."""
    curve = np.broadcast_to(np.asarray(pitch, float), count(length))
    phase = 2 * np.pi * np.cumsum(curve) / RATE
    return sum(strength * np.sin((i + 1) * phase) for i, strength in enumerate(partials) if strength)


def noise(length, low=20, high=18000):
    return band(chance.standard_normal(count(length)), low, high)


def band(sound, low, high, circle=False):
    """Return the part of a sound between two frequencies."""
    return coloured(sound, lambda frequency: 1 / (1 + (low / frequency) ** 4) / (1 + (frequency / high) ** 4), circle)


def coloured(sound, gain, circle=False):
    """Change the strength of each frequency. With `circle`, a loop is filtered across its seam."""
    margin = count(0.1)
    size = next_fast_len(len(sound) + 2 * margin)
    padding = [(margin, size - margin - len(sound))] + [(0, 0)] * (sound.ndim - 1)
    spectrum = np.fft.rfft(np.pad(sound, padding, mode="wrap" if circle else "constant"), axis=0)
    strength = gain(np.fft.rfftfreq(size, 1 / RATE) + 1e-9)
    changed = np.fft.irfft(spectrum * (strength if sound.ndim == 1 else strength[:, None]), size, axis=0)
    return changed[margin:margin + len(sound)]


def sweep(length, start, end, width=0.5, peak=0.5):
    """Return a rush of air that moves from one frequency to another, and is loudest at `peak`."""
    steps = 12
    at = np.linspace(0, 1, count(length))
    out = np.zeros(len(at))
    for i in range(steps):
        middle = start * (end / start) ** (i / (steps - 1))
        weight = np.clip(1 - np.abs(at * (steps - 1) - i), 0, 1)
        out += weight * noise(length, middle * (1 - width / 2), middle * (1 + width))
    return out / (np.abs(out).max() + 1e-9) * swell(length, peak)


def decay(length, time, attack=0.001):
    t = times(length)
    return np.exp(-t / time) * np.minimum(t / attack, 1) * np.minimum((length - t) / 0.004, 1)


def swell(length, peak=0.5, power=2.0):
    """Return an envelope that rises to its peak (as a share of the length) and falls again."""
    at = np.linspace(0, 1, count(length))
    return np.where(at < peak, at / peak, (1 - at) / (1 - peak)) ** power


def stereo(sound, pan=0.0):
    """Place a mono sound between left (-1) and right (1)."""
    if sound.ndim == 2:
        return sound
    return np.stack([sound * np.sqrt((1 - pan) / 2), sound * np.sqrt((1 + pan) / 2)], 1) * np.sqrt(2)


def layer(*parts):
    """Mix (start in seconds, strength, sound) into one sound. It's mono unless a part is stereo."""
    wide = any(sound.ndim == 2 for _, _, sound in parts)
    length = max(count(at) + len(sound) for at, _, sound in parts)
    out = np.zeros((length, 2) if wide else length)
    for at, strength, sound in parts:
        start = count(at)
        out[start:start + len(sound)] += strength * (stereo(sound) if wide else sound)
    return out


def scatter(many, length, make, early=1.0, loud=(0.2, 0.8)):
    """Mix many small sounds at random times. make: creates each sound. early: above 1, more of them are near the start."""
    return layer(*((length * between(0, 1) ** early, between(*loud), make()) for _ in range(many)))


def on_circle(length, parts):
    """Mix like `layer`, but continue at the start what runs over the end. This gives a loop without a seam."""
    out = np.zeros((count(length), 2))
    for at, strength, sound in parts:
        place = (count(at) + np.arange(len(sound))) % len(out)
        np.add.at(out, place, strength * stereo(sound))
    return out


def room(sound, size=0.5, amount=0.12, bright=4500):
    """Add the echo of a room: noise that dies away, different in each ear."""
    tail = chance.standard_normal((count(size * 1.6), 2)) * np.exp(-times(size * 1.6) / (size / 4))[:, None]
    tail = band(tail, 250, bright) * np.minimum(times(size * 1.6) / 0.012, 1)[:, None]
    tail /= np.sqrt((tail ** 2).sum(0))
    dry = stereo(sound)
    wet = convolve(dry, tail)
    wet[:len(dry)] += dry / amount
    return wet * amount


def convolve(sound, tail):
    length = len(sound) + len(tail) - 1
    size = next_fast_len(length)
    return np.fft.irfft(np.fft.rfft(sound, size, axis=0) * np.fft.rfft(tail, size, axis=0), size, axis=0)[:length]


def drive(sound, amount):
    """Compress loud parts, which sounds warmer and thicker."""
    return np.tanh(sound / (np.abs(sound).max() + 1e-9) * amount)
