/*
 * Keeps the place and size that the button has when it is created, so that a later Init() can undo
 * moves and scaling before it shows or hides the button.
 */
#include "audio/films/NativeMoviePlayerSkipButton.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

void NativeMoviePlayerSkipButton::OnCreated() {
    UIButton::OnCreated();
    m_DefaultLocalPosition = GetTransform().GetLocalPosition();
    m_DefaultLocalScale = GetTransform().GetLocalScale();
}

void NativeMoviePlayerSkipButton::Init(bool isButtonVisible) {
    GetTransform().SetLocalPosition(m_DefaultLocalPosition);
    GetTransform().SetLocalScale(m_DefaultLocalScale);
    GetObject().SetActive(isButtonVisible);
}
