#pragma once
// Mixed into the signatures of the player's save files. Never change them: a save is only read back with the texts
// that wrote it, so any change takes every child's progress away.

namespace SigningTexts {
constexpr const char* Prefix = "q7RvT2mKx9LdW4hZ";
constexpr const char* Suffix = "N5cYb8JfG3sPu6Ae";
} // namespace SigningTexts
