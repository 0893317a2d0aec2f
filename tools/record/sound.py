"""From what the model says to a clip: the words alone, as loud as in all other clips."""
import numpy as np
import pyloudnorm
import soundfile
from scipy.ndimage import maximum_filter1d, uniform_filter1d
from scipy.signal import resample_poly

RATE = 24000  # the model's
BLOCK = 240  # samples over which loudness is looked at
CLIP_RATE = 44100  # the game's
LOUDNESS = -16  # LUFS: he stands out over music and effects
PEAK = 0.84

AIRY = "szʃʒʧʤtkpfθhxçɕʨʦʈʰʲɨ"  # speech sounds that are made of air
BURSTS = "bdɡ"  # and those that only begin with it


def loudness_of(sound):
    blocks = sound[: len(sound) // BLOCK * BLOCK].reshape(-1, BLOCK)
    return 10 * np.log10((blocks**2).mean(1) + 1e-12)


def trim(sound, first, last):
    """Leaves the words. Around them the model may breathe, and beside a sound without air that is heard as an s."""
    voice = without_air(sound)
    begins_airy, ends_airy = first in AIRY + BURSTS, last in AIRY
    start = loud_part(sound, 32)[0] if begins_airy else loud_part(voice, 24)[0]
    end = loud_part(sound, 32)[1] if ends_airy else loud_part(voice, 24)[1]
    air = np.ones(len(sound))
    air[:start] = begins_airy
    air[end:] = ends_airy
    air = np.convolve(air, np.ones(BLOCK) / BLOCK, "same")
    sound = (voice + air * (sound - voice))[max(0, start - int(0.06 * RATE)) : end + int(0.1 * RATE)]
    rise, fall = int(0.02 * RATE), int(0.1 * RATE)
    sound[:rise] *= np.linspace(0, 1, rise)
    sound[-fall:] *= np.cos(np.linspace(0, np.pi / 2, fall)) ** 2
    return sound


def loud_part(sound, decibels):
    """From where to where it is at most so much quieter than its loud moments."""
    loudness = loudness_of(sound)
    loud = np.flatnonzero(loudness > np.percentile(loudness, 95) - decibels)
    return loud[0] * BLOCK, (loud[-1] + 1) * BLOCK


def without_air(sound):
    """The voice itself, below 1.5 kHz."""
    spectrum = np.fft.rfft(sound)
    frequencies = np.fft.rfftfreq(len(sound), 1 / RATE)
    return np.fft.irfft(spectrum * np.clip((2000 - frequencies) / 1000, 0, 1), len(sound))


def master(sound):
    """At the game's rate, and as loud as all other clips."""
    sound = resample_poly(sound, CLIP_RATE // 300, RATE // 300)
    meter = pyloudnorm.Meter(CLIP_RATE)
    for _ in range(4):  # what the limiter took away is given back
        some_seconds = np.tile(sound, 1 + 3 * CLIP_RATE // len(sound))
        sound = limit(sound * 10 ** ((LOUDNESS - meter.integrated_loudness(some_seconds)) / 20))
    return sound


def limit(sound):
    """Turns the moments around a peak down, so that nothing is cut off."""
    reach = CLIP_RATE // 100
    peaks = maximum_filter1d(np.abs(sound), 2 * reach + 1)
    return sound * uniform_filter1d(PEAK / np.maximum(peaks, PEAK), reach)


def write_clip(path, sound, title):
    """The title tells what is said. The file appears whole or not at all."""
    path.parent.mkdir(parents=True, exist_ok=True)
    part = path.with_suffix(".part")
    form = {"format": "OGG", "subtype": "VORBIS", "compression_level": 0.7}
    with soundfile.SoundFile(part, "w", CLIP_RATE, 1, **form) as clip:
        clip.title = title
        clip.write(master(sound))
    part.replace(path)


def title_of(path):
    """What a clip says; None if there is none, or a damaged one."""
    try:
        with soundfile.SoundFile(path) as clip:
            return clip.title
    except soundfile.LibsndfileError:
        return None
