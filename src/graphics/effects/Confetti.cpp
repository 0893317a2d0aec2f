/*
 * Registers the field that says whether a piece turns while it falls.
 */
#include "graphics/effects/Confetti.h"

#include "engine/data/Describe.h"

void Confetti::Describe(Engine::Class<Confetti>& type) {
    type.Field("useRotation", &Confetti::m_UseRotation);
}
