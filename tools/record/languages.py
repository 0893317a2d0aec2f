"""What the bear needs to speak a language, besides how its words are read."""
from dataclasses import dataclass


@dataclass
class Language:
    # Said first and cut away again: alone, short words grow a tail. Each take has another one, and so another melody.
    lead_ins: list[str]
    # A voice of the model that speaks the language from birth, and how much of it is in the bear's.
    native: str = ""
    share: float = 0


LANGUAGES = {
    "en": Language(["Hello, my little friend!", "Now we can go on together.", "Here we go!"]),
    "de": Language(["Hallo, mein kleiner Freund!", "Jetzt können wir weitermachen.", "Los geht es!"], "ff_siwis", 0.5),
    "es": Language(["¡Hola, mi pequeño amigo!", "Ahora podemos seguir.", "¡Vamos allá!"], "em_alex", 0.3),
    "fr": Language(["Bonjour, mon petit ami !", "Maintenant on peut continuer.", "On y va !"], "ff_siwis", 0.6),
    "hi": Language(["नमस्ते, मेरे नन्हे दोस्त!", "अब हम आगे चलते हैं.", "चलो, चलें!"], "hm_psi", 0.5),
    "ja": Language(["こんにちは、ちいさなおともだち!", "さあ、つづきをしよう.", "はじめるよ!"], "jm_kumo", 0.5),
}
