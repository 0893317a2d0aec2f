#pragma once
// What others need to know of the settings that the server can change. Served through CoreServices.

#include "engine/base/Event.h"

class ISettingsConfiguration {
public:
    virtual ~ISettingsConfiguration() = default;
    virtual bool ShowESRB() const = 0; // the tag with the age rating
    virtual Engine::Event<>& Updated() = 0;
};
