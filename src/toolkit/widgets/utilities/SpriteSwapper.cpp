/*
 * Keeps an index into a list of sprites and shows the one it points to.
 */
#include "toolkit/widgets/utilities/SpriteSwapper.h"

#include "engine/canvas/ImageGraphic.h"
#include "engine/canvas/Sprite.h"
#include "engine/data/Describe.h"

void SpriteSwapper::Describe(Engine::Class<SpriteSwapper>& type) {
    type.Field("image", &SpriteSwapper::m_Image).Field("sprites", &SpriteSwapper::m_Sprites);
    type.Field("index", &SpriteSwapper::m_Index);
}

void SpriteSwapper::Step(int by) {
    if (m_Sprites.empty()) return;
    // The modulo wraps at both ends: with four sprites, a step back from 0 gives 3.
    m_Index = Modulo(m_Index + by, int(m_Sprites.size()));
    UpdateImage();
}

void SpriteSwapper::UpdateImage() {
    // A negative index turns into a huge size_t and fails the same range check.
    if (m_Image && size_t(m_Index) < m_Sprites.size() && m_Sprites[m_Index]) m_Image->SetSprite(m_Sprites[m_Index]);
}
