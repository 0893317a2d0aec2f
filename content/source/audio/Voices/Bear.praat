# How the bear speaks. The synthesizer's man talks clearly, but evenly; here he gets a smaller body, a friendly height
# and a storyteller's melody: by the mood of the sentence, and by the way it ends.
form One sentence
    sentence from
    sentence to
    word mood
    sentence text
endform

# The middle of the voice in Hertz, how far it moves around that (1: as the synthesizer does), and its slowness.
if mood$ = "calm"
    height = 132
    range = 1.5
    slowness = 1
elsif mood$ = "happy"
    height = 150
    range = 1.7
    slowness = 1
elsif mood$ = "proud"
    height = 162
    range = 1.9
    slowness = 1.03
elsif mood$ = "sad"
    height = 116
    range = 1.3
    slowness = 1.08
else
    exitScript: "the bear knows the moods calm, happy, proud and sad, but not """, mood$, """."
endif

# In semitones: the jump near the beginning, how far the voice sinks until the end, and how high the end rises.
jump = 0
sink = 2
rise = 0
if endsWith (text$, "!")
    jump = 3
elsif endsWith (text$, "?")
    sink = 1
    rise = 6
    if index_regex (text$, "^(And )?(Who|What|Which|Where|How|who|what|how) ")
        jump = 2
        rise = 2.5
    endif
endif
# No two sentences begin at quite the same height.
sway = (length (text$) mod 5 - 2) * 0.6

# A smaller body sounds higher in all its resonances: he is played faster, and stretched to the old length below.
body = 1.05
voice = Read from file: from$
frequency = Get sampling frequency
Override sampling frequency: frequency * body
beginning = Get start time
end = Get end time
speech = To Manipulation: 0.005, 60 * body, 220 * body
melody = Extract pitch tier
points = Get number of points
if points > 2
    logarithms = 0
    for i to points
        value = Get value at index: i
        logarithms += ln (value) / points
    endfor
    middle = exp (logarithms)
    first = Get time from index: 1
    last = Get time from index: points
    Formula: "12 * range * log2 (self / middle) + sink / 2 - sink * (x - first) / (last - first)"
    Formula: "self + sway + jump * exp (- (((x - first) / (last - first) - 0.25) / 0.25) ^ 2)"
    if rise > 0
        # A question's end goes its own way up, whatever the synthesizer does there.
        Formula: "self + (rise - self) * min (1, 1.5 * max (0, 1 - (last - x) / 0.3))"
    endif
    # Far from the middle the steps get smaller, so that he neither squeaks nor growls.
    Formula: "height * 2 ^ (11 * tanh (self / 11) / 12)"
    selectObject: speech, melody
    Replace pitch tier
endif
length = Create DurationTier: "length", beginning, end
Add point: beginning, body * slowness
selectObject: speech, length
Replace duration tier
selectObject: speech
Get resynthesis (overlap-add)
Save as WAV file: to$
