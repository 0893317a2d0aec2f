/*
 * Counts the launch, loads the configuration and makes the tray from its template, then hands the
 * screens' calls to the controller and the view that stand on the made object. The configuration
 * is loaded first because the view reads it back through this singleton when it starts. Each
 * answer of the server goes out again through one static event.
 */
#include "promo/crosspromo/CrossPromoDrawer.h"

#include "engine/data/Template.h"
#include "native/ZuvekInternetReachability.h"
#include "promo/crosspromo/CrossPromoUI.h"
#include "save/SaveManager.h"

#include <climits>

using namespace Engine;

void CrossPromoDrawer::Initialize() {
    SingletonComponent::Initialize();
    // A configuration found at the override path takes the place of a newly created one; either is
    // then loaded in the same way.
    m_Configuration = Resources::Load<CrossPromoConfiguration>(OVERRIDE_CONFIG_PATH);
    if (!m_Configuration) m_Configuration = DynamicConfiguration::Create<CrossPromoConfiguration>();
    m_Configuration->Load();
    m_Configuration->ServerResponseReceived.Add(this, &CrossPromoDrawer::OnConfigurationUpdated);
    if (const auto tray = Resources::Load<Template>("Templates/CrossPromoController")) {
        const SceneObject& object = tray->Make(&GetObject(), Keep::World);
        m_CrossPromoController = object.GetComponent<CrossPromoController>();
        m_CrossPromoUI = object.GetComponent<CrossPromoUI>();
        m_CrossPromoController->Init(*m_CrossPromoUI);
    }
    IncrementAndSaveCounter(LAUNCH_COUNT_KEY);
}

void CrossPromoDrawer::Enable(const std::string& location) {
    if (!m_Configuration->Enabled() || ShouldSkipLocation(location)) return Disable();
    m_CrossPromoController->Enable(location, *m_Configuration);
}

bool CrossPromoDrawer::ShouldSkipLocation(std::string_view locationName) const {
    const auto* location = m_Configuration->Locations().Find(locationName);
    // The running launch is already counted: with SkipUntilSessionCount at 3, launches 1 and 2 are
    // skipped and launch 3 isn't. A place that the configuration doesn't know isn't skipped here.
    return location && SaveManager::Instance().Load(LAUNCH_COUNT_KEY, 1) < (*location)->SkipUntilSessionCount();
}

bool CrossPromoDrawer::HasGamesFor(std::string_view locationName) const {
    const auto* location = m_Configuration->Locations().Find(locationName);
    return m_Configuration->Enabled() && location && (*location)->Enabled() &&
           !m_Configuration->AppDetails().IsEmpty() && m_CrossPromoController->MayGetContent() &&
           ZuvekInternetReachability::Instance().IsInternetReachable();
}

void CrossPromoDrawer::IncrementAndSaveCounter(std::string_view saveKey) {
    const int count = SaveManager::Instance().Load(saveKey, 0);
    // INT_MAX - 1 is the largest value saved; the next call starts again from 0, so the addition
    // can't overflow.
    SaveManager::Instance().Save(saveKey, count >= INT_MAX - 1 ? 0 : count + 1);
}

void CrossPromoDrawer::SetVisible(bool visible, bool instant) {
    m_CrossPromoUI->SetVisible(visible, instant);
}
bool CrossPromoDrawer::IsVisible() const {
    return m_CrossPromoUI->IsVisible();
}
Event<>& CrossPromoDrawer::TrayOpened() {
    return m_CrossPromoUI->TrayOpened;
}
Event<>& CrossPromoDrawer::TrayClosed() {
    return m_CrossPromoUI->TrayClosed;
}

Event<const CrossPromoConfiguration&>& CrossPromoDrawer::ConfigurationUpdated() {
    // Made at the first call, so a listener can join before there is a drawer.
    static Static<Event<const CrossPromoConfiguration&>> event;
    return *event;
}

void CrossPromoInitializer::InitializeModule() {
    CrossPromoDrawer::PrewarmInstance();
    OnSuccess();
}
