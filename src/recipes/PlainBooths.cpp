#include "recipes/PlainBooths.h"

#include "audio/AudioManager.h"
#include "engine/scene/SceneObject.h"
#include "gameui/UIButton.h"
#include "recipes/RecipeManager.h"

void PlainBooths::OnStarted() {
    SubjectObserver::OnStarted();
    RecipeManager::Instance().Dispose();
    if (const auto audio = AudioManager::Instance()) audio->PlayBackgroundTheme("Music_MM_Music");
}

void PlainBooths::OnNotify(ISubject& subject, const Engine::Value& args) {
    const auto* button = dynamic_cast<UIButton*>(&subject);
    if (button && button->IsFired(subject, args)) RecipeManager::Instance().LoadRecipe(button->GetObject().GetName());
}
