#include "config/ActiveItemManagerConfiguration.h"

#include "core/extensions/ArrayListExtensions.h"
#include "engine/data/Describe.h"

namespace {

std::vector<std::string> ReadNames(const JSONFile& json, const char* key) {
    const JsonValue* member = json.Values().Find(key);
    const auto* list = member ? member->Get<Engine::List>() : nullptr;
    return list ? ArrayListExtensions::ToList<std::string>(*list) : std::vector<std::string>();
}

} // namespace

void ActiveItemManagerConfiguration::Describe(Engine::Class<ActiveItemManagerConfiguration>& type) {
    type.Base<SwrveDynamicConfiguration>();
}

void ActiveItemManagerConfiguration::LoadFromJsonFile(const JSONFile& json) {
    m_ActiveItems = ReadNames(json, "ACTIVE");
    m_InactiveItems = ReadNames(json, "INACTIVE");
}
