#include "input/gestures/PickUpSound.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "input/gestures/TouchController.h"
#include "input/gestures/TouchableObject.h"
#include "input/touch/TouchableComponent.h"

void PickUpSound::Describe(Engine::Class<PickUpSound>& type) {
    type.Field("sound", &PickUpSound::m_Sound).Needed();
}

void PickUpSound::OnStarted() {
    if (auto* handle = GetComponent<TouchableObject>()) handle->RegisterObserver(*this);
    if (auto* handle = GetComponent<TouchController>()) handle->RegisterObserver(*this);
}

void PickUpSound::OnNotify(ISubject&, const Engine::Value& args) {
    if (args == Engine::Value(TouchableComponent::TouchableComponentState::TouchBegan))
        AudioManager::Instance().PlaySFX(m_Sound);
}
