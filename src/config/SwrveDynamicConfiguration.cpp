/*
 * Adds a merge step after the filters and can offer the present content anew.
 */
#include "config/SwrveDynamicConfiguration.h"

#include "config/json/JSONFileExtensions.h"
#include "engine/data/Describe.h"

void SwrveDynamicConfiguration::Describe(Engine::Class<SwrveDynamicConfiguration>& type) {
    type.Base<FilterableConfiguration>();
}

void SwrveDynamicConfiguration::Preprocess(JSONFile& json) {
    FilterableConfiguration::Preprocess(json);
    json.UpdateFromSwrve(GetResourceVersion());
}

void SwrveDynamicConfiguration::OnSwrveResourcesUpdated() {
    // Reload takes ownership and its filters write into what they get, so it is given a copy.
    if (const JSONFile* content = Configuration()) Reload(JSONFileExtensions::Clone(*content));
}
