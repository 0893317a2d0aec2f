/*
 * Reads the notice's settings and links from a JSON table into plain fields, giving each missing
 * setting a default: the ESRB logo and a link's age gate are on, the other flags off.
 */
#include "toolkit/prompts/LegalPopupConfiguration.h"

#include "core/extensions/HashtableExtensions.h"

using Read = HashtableExtensions;

void LegalPopupConfiguration::LoadFromJsonFile(const JSONFile& json) {
    const Engine::Table& values = json.Values();
    // An empty table leaves the earlier values and links as they were.
    if (values.IsEmpty()) return;
    m_Enabled = Read::GetValue(values, "Enabled", false);
    m_TitleKey = Read::GetValue(values, "TitleKey", "");
    m_MessageKey = Read::GetValue(values, "MessageKey", "");
    m_ShowESRB = Read::GetValue(values, "ShowESRB", true);
    m_ShowCloseButton = Read::GetValue(values, "ShowCloseButton", false);
    m_InternalForceShow = Read::GetValue(values, "InternalForceShow", false);
    // Loading can happen more than once; without this the links would pile up.
    m_Links.clear();
    // A missing list counts as empty, and an element that is no table is skipped without losing
    // the rest.
    for (const JsonValue& element : json.GetObjectValue("Links", {}).Or(Engine::List()))
        if (const auto* link = element.Get<Engine::Table>())
            m_Links.push_back({Read::GetValue(*link, "Text", ""),
                               LocalizedUrl(Read::GetValue(*link, "URL", Engine::Table())),
                               Read::GetValue(*link, "UseAgeGate", true)});
}
