/*
 * Tells the engine's data system under which names the server's host and port are stored.
 */
#include "save/clock/TimeServerSettings.h"

#include "engine/data/Describe.h"

void TimeServerSettings::Describe(Engine::Class<TimeServerSettings>& type) {
    type.Base<Engine::Asset>()
        .Field("hostName", &TimeServerSettings::m_HostName)
        .Field("port", &TimeServerSettings::m_Port);
}
