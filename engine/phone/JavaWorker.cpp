/*
 * Keeps the workers by class name and runs the calls that JavaTarget passes to them. Define,
 * Extend and Get share one table, which is filled by RegisterWorkers when it is first used. A call
 * ends in a Value or a JavaError; messages to the game are queued and look for their receiver only
 * on delivery.
 */
#include "engine/phone/JavaWorker.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Threads.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

#include <map>

namespace Engine {

namespace {
struct Workers {
    std::map<std::string, std::unique_ptr<JavaWorker>, std::less<>> byName;
    bool areListed = false;
};
Static<Workers> s_Workers;

Workers& AllWorkers() {
    if (!s_Workers->areListed) {
        // Set before the call, because RegisterWorkers leads to Define, which comes back here and
        // would otherwise start the listing again without end.
        s_Workers->areListed = true;
        RegisterWorkers();
    }
    return *s_Workers;
}
} // namespace

JavaWorker& JavaWorker::Define(std::string_view className) {
    auto worker = std::make_unique<JavaWorker>();
    worker->m_Name = className;
    // An earlier worker of this name is destroyed here. Classes and objects hold plain pointers to
    // their worker, so replace one only before any of them exist.
    auto& place = AllWorkers().byName[std::string(className)];
    place = std::move(worker);
    return *place;
}

JavaWorker& JavaWorker::Extend(std::string_view className) {
    return const_cast<JavaWorker&>(Get(className));
}

const JavaWorker& JavaWorker::Get(std::string_view className) {
    auto& byName = AllWorkers().byName;
    auto found = byName.find(className);
    if (found == byName.end()) throw JavaError(Text::Format("The phone has no class '{0}'.", className));
    return *found->second;
}

void JavaWorker::SendMessage(std::string object, std::string method, std::string text) {
    Jobs::OnMainThread([object = std::move(object), method = std::move(method), text = std::move(text)] {
        if (SceneObject* receiver = Scenes::FindObject(object))
            receiver->SendMessage(method, text);
        else
            Log::Warning("The phone's message '{0}' found no active object '{1}'.", method, object);
    });
}

JavaObject JavaWorker::MakeObject(std::shared_ptr<void> self) const {
    JavaObject object;
    object.m_Worker = this;
    object.m_Self = std::move(self);
    return object;
}

Value JavaWorker::Invoke(void* self, std::string_view name, const List& arguments) const {
    try {
        // An object's own methods come first, so one of them hides a static method of the same
        // name.
        if (self)
            if (const auto* method = m_Methods.Find(name)) return (*method)(self, arguments);
        if (const Call* method = m_Statics.Find(name)) return (*method)(arguments);
    } catch (const JavaError& error) {
        throw JavaError(Text::Format("'{0}' of the phone's class '{1}': {2}", name, m_Name, error.what()));
    }
    throw JavaError(Text::Format("The phone's class '{0}' has no '{1}'.", m_Name, name));
}

} // namespace Engine
