/*
 * Reads a tray from a recipe's XML, publishes it as the recipe service and builds the template
 * that it names. From then on the component listens to the tray and to the cranks, and writes what
 * happens on the label.
 */
#include "developer/TrayDemonstration.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/platform/Xml.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "input/gestures/CrankingBehaviour.h"
#include "input/trays/CustomTrayController.h"
#include "input/trays/TrayData.h"
#include "input/trays/TraySources.h"

namespace {

// The least a recipe can be: it owns the tray's data and answers that no step and no cut
// ingredients are found.
class DemonstrationRecipe : public Engine::Object, public ITrayRecipe {
public:
    explicit DemonstrationRecipe(const Engine::XmlElement& tray) : m_Tray(tray) {}
    const TrayData* GetCurrentTrayData() const override { return &m_Tray; }
    std::optional<Step> FindStep(std::string_view) const override { return std::nullopt; }
    std::optional<std::vector<std::string>> GetCutIngredients(std::string_view) const override { return std::nullopt; }

private:
    TrayData m_Tray;
};

} // namespace

void TrayDemonstration::Describe(Engine::Class<TrayDemonstration>& type) {
    type.Field("recipe", &TrayDemonstration::m_Recipe).Field("label", &TrayDemonstration::m_Label);
}

void TrayDemonstration::OnStarted() {
    const auto text = Engine::Resources::Load<Engine::TextResource>(m_Recipe);
    const auto document = text ? Engine::XmlDocument::Parse(text->GetText(), m_Recipe) : nullptr;
    // Text that is missing or can't be parsed ends the start here, before any recipe is published.
    if (!document) return;
    const auto recipe = std::make_shared<DemonstrationRecipe>(document->Root().Child("Step").Child("Tray"));
    // Published before the template is made, so that the tray's components can already find the
    // recipe as they come to life.
    CoreServices::Set<ITrayRecipe>(recipe);
    const auto tray = Engine::Resources::Load<Engine::Template>("Templates/GameScene/Tray/" +
                                                                recipe->GetCurrentTrayData()->TrayTemplateName());
    if (!tray) return;
    m_Tray = tray->Make(&GetObject()).GetComponent<CustomTrayController>();
    m_Tray->SetTrayListener(this);
    m_Tray->SetShouldRandomPulse(true);
    m_Tray->OpenTray();
    // Searched for after the tray is made, so that cranks which came with it are found too.
    for (auto* crank : Engine::Scenes::FindAll<CrankingBehaviour>())
        crank->RegisterObserver(*this);
}

void TrayDemonstration::OnDestroyed() {
    // The service isn't bound to this component's life, so the recipe would otherwise stay
    // published after the scene has gone.
    CoreServices::Set<ITrayRecipe>(nullptr);
}

void TrayDemonstration::Say(const std::string& text) {
    if (m_Label) m_Label->SetText(text);
}

void TrayDemonstration::OnItemTouchTap(ItemContainer& container) {
    Say(container.GetItemId() + " was tapped");
}

void TrayDemonstration::OnItemTouchDrop(ItemContainer& container) {
    Say(container.GetItemId() + " was dropped");
    // A copy is left under this object, and keeping its world placement holds it where it was
    // dropped. A container without an item only has its name told.
    if (container.GetItem()) container.GetItem()->Copy(&GetObject(), Engine::Keep::World);
}

void TrayDemonstration::OnNotify(ISubject& subject, const Engine::Value& args) {
    // The cast gives null for a subject of another kind, which is then passed over.
    const auto* crank = dynamic_cast<CrankingBehaviour*>(&subject);
    if (crank) Say("Cranked to " + Engine::Text::From(int(crank->CompletionRatio() * 100.0f)) + " %");
}
