"""Player for tunes. fluidsynth plays each part alone. The parts are brought to their levels and mixed in one room."""
import tempfile
from pathlib import Path

import numpy as np
from scipy.ndimage import uniform_filter1d
from scipy.signal import welch

import loudness
import synth
from files import run
from midi import midi_file

FONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2"
CROSSING = 0.02  # seconds of the crossfade at the end of a loop
# Usual share of each octave in dB.
COLOURS = {63: -9, 125: -7, 250: -8, 500: -7, 1000: -8, 2000: -10, 4000: -14, 8000: -19, 16000: -28}


def perform(tune):
    """Return the finished sound of a tune. Of a loop, the second round is kept, because it contains the echoes of the first."""
    loops = tune.settings.get("once") != "yes"
    length = tune.beats * 60 / tune.number("tempo")
    tail = 0 if loops else tune.number("tail", 2.5)
    dry = np.zeros((synth.count(length + tail), 2))
    send = np.zeros_like(dry)
    for name, part in tune.band.items():
        notes = tune.notes(name)
        if not notes:
            continue
        sound = play_part(tune, part, notes, rounds=2 if loops else 1)
        sound = second_round(sound, length) if loops else fitted(sound, len(dry))
        sound = evened(sound, loops)
        sound = sound * gain_for(sound, part.level) * np.sqrt([1 - part.pan, 1 + part.pan])
        dry += sound
        send += sound * part.room
    return polished(dry + hall(send, loops), loops)


def play_part(tune, part, notes, rounds):
    with tempfile.TemporaryDirectory() as folder:
        midi, raw = Path(folder, "part.mid"), Path(folder, "part.raw")
        midi.write_bytes(midi_file(tune, part, notes, rounds))
        run("fluidsynth", "-ni", "-q", "-r", str(synth.RATE), "-g", "0.5", "-R", "0", "-C", "0",
            "-o", "synth.dynamic-sample-loading=1", "-O", "float", "-T", "raw", "-F", str(raw), FONT, str(midi))
        return np.fromfile(raw, "<f4").reshape(-1, 2).astype(float)


def evened(sound, loops):
    """Lower loud passages, because some notes of an instrument are recorded louder than others."""
    power = uniform_filter1d((sound ** 2).sum(1), synth.count(0.4), mode="wrap" if loops else "nearest")
    power = np.maximum(power, 1e-12)
    usual = power[power > power.mean() / 10].mean()
    return sound * (np.minimum(1, usual / power) ** 0.33)[:, None]


def gain_for(sound, target):
    """Return the gain that brings a sound to a level. Levels are relative to -20 dB, which leaves room for the other parts."""
    return 10 ** ((target - 20 - loudness.average(sound)) / 20)


def second_round(sound, length):
    start = synth.count(length)
    loop = fitted(sound[start:], start).copy()
    crossing = synth.count(CROSSING)
    fade = np.linspace(0, 1, crossing)[:, None]
    loop[-crossing:] = loop[-crossing:] * (1 - fade) + sound[start - crossing:start] * fade
    return loop


def fitted(sound, samples):
    return np.concatenate([sound[:samples], np.zeros((max(0, samples - len(sound)), 2))])


def hall(send, loops):
    """Return the echo of the room. In a loop, the echo of the end is heard at the start."""
    length = 1.4
    tail = synth.chance.standard_normal((synth.count(length), 2)) * np.exp(-synth.times(length) / 0.26)[:, None]
    tail = synth.band(tail, 350, 5200) * np.minimum(synth.times(length) / 0.02, 1)[:, None]
    wet = synth.convolve(send, tail / np.sqrt((tail ** 2).sum(0)))
    result = wet[:len(send)]
    if loops:
        result[:len(wet) - len(send)] += wet[len(send):]
    return result


def polished(sound, loops):
    """Remove frequencies that loudspeakers can't play, balance the others, and compress loud moments a little."""
    sound = synth.band(sound, 32, 17000, circle=loops)
    sound = synth.coloured(sound, balance(sound), circle=loops)
    pressed = np.tanh(sound / np.abs(sound).max())
    return pressed if loops else pressed * np.minimum(synth.times(len(sound) / synth.RATE)[::-1] / 1.2, 1)[:, None]


def balance(sound):
    """Return an equalizer that brings each octave half way to its usual share, by at most -3 or +5 dB."""
    frequency, power = welch(sound.sum(1), synth.RATE, nperseg=8192)
    gains = []
    for middle, share in COLOURS.items():
        octave = (frequency >= middle / 2 ** 0.5) & (frequency < middle * 2 ** 0.5)
        found = 10 * np.log10(power[octave].sum() / power.sum() + 1e-9)
        gains.append(np.clip((share - found) / 2, -3, 5))
    middles = np.log2(list(COLOURS))
    return lambda frequency: 10 ** (np.interp(np.log2(frequency), middles, gains) / 20)
