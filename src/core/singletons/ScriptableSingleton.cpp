/*
 * Checks a settings path and drops its leading slash; an empty one is logged and stays empty.
 */
#include "core/singletons/ScriptableSingleton.h"

#include "engine/base/Log.h"

ResourcePathAttribute::ResourcePathAttribute(std::string_view path) {
    if (path.empty())
        Engine::Log::Error("Invalid path (empty/null).");
    else
        m_Path = path.front() == '/' ? path.substr(1) : path;
}
